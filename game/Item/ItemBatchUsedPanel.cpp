/*
 * Lets the player pick a number of one item and shows what that number yields in total. Callers
 * can ask isOffered() first; setup() then limits the choice with mostOf() and sends one request
 * for the chosen number.
 */
#include "game/Item/ItemBatchUsedPanel.h"

#include <algorithm>

#include "engine/AmountPicker.h"
#include "game/Common/Goods.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Data/ItemData.h"
#include "game/Data/UserVip.h"
#include "rules/Items.h"

using engine::Label;

namespace {

constexpr int SMALLEST_STOCK = 10;  // the smallest stock for which the dialog opens; also the number it suggests

// Returns the highest number to offer. VIP points beyond their maximum would be lost.
int64_t mostOf(int itemId) {
    const auto& item = rules::getItem(itemId);
    int64_t most = std::min(item.mostAtOnce(), ItemData::getItemNumber(itemId));
    if (item.kind != rules::Item::Kind::addVipPoints) return most;
    int64_t missing = UserData::getSVipMaxPoint().last - UserData::getVipPoints();
    // Rounds up, so that the last item may fill the rest: with 250 points missing and 100 per
    // item, (250 + 99) / 100 gives 3. With nothing missing the result is 0, which is raised to 1.
    // `most` must be at least 1 here, which isOffered() ensures.
    return std::clamp<int64_t>((missing + item.amount() - 1) / item.amount(), 1, most);
}

}  // namespace

bool ItemBatchUsedPanel::isOffered(int itemId) {
    return rules::getItem(itemId).mostAtOnce() > 1 && ItemData::getItemNumber(itemId) >= SMALLEST_STOCK;
}

void ItemBatchUsedPanel::setup() {
    load("itemBatchUsedPanel.lyt");
    const auto& item = rules::getItem(itemId);
    showItem(node("item"), itemId);
    node<Label>("nameLabel").setText(GetLanByKey(item.itemName));

    auto& count = node<engine::AmountPicker>("batchAmount");
    auto showSum = [this, each = item.amount()](int64_t chosen) {
        node<Label>("sumLabel").setText(gained(double(each * chosen)));
    };
    count.setRange(1, mostOf(itemId));
    count.setValue(SMALLEST_STOCK);
    count.onChange(showSum);
    // Reads the number back from the picker, as mostOf() can be lower than the suggested one.
    showSum(count.value());

    node<engine::Button>("batchUseBtn").onClick([this, &count] {
        // Holds its own copy of `used`, so the caller is informed even if the dialog is gone by
        // then. Only closing depends on the dialog.
        auto done = [used = used, leave = whileOpen([this] { close(); })] {
            used();
            leave();
        };
        ItemRequest::UseOneMoreItem(itemId, int(count.value()), atAnyTime(done));
    });
}
