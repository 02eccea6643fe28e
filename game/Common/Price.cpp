/*
 * Compares prices with what the player has at that moment, and fills buttons and cost rows
 * accordingly. Purchases started through `offer` pass `ensureGold` before the caller's function
 * runs.
 */
#include "game/Common/Price.h"

#include "game/CommonItem/RechargeTip.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Data/ItemData.h"
#include "game/Data/UserData.h"
#include "rules/Items.h"

using engine::Label;

bool ensureGold(int64_t price) {
    // A function rather than a value, so that the tip and the return below can read the balance
    // anew.
    auto lacksGold = [price] { return price > UserData::getGold(); };
    if (lacksGold()) openRechargeTip(lacksGold);
    return !lacksGold();
}

// An owned item ends the test before any price is looked up.
bool ensureItem(int itemId) { return ItemData::getItemNumber(itemId) > 0 || ensureGold(rules::getItem(itemId).price); }

std::string priceText(int64_t gold) { return gold ? numberAddThousandSeparator(double(gold)) : GetLanByKey("免费"); }

void showPrice(engine::Button& button, int64_t price) {
    auto& caption = button.get<Label>("captionLabel");
    caption.setVisible(!caption.text().empty());
    button.get<Label>("priceLabel").setText(numberAddThousandSeparator(double(price)));
}

void offer(engine::Button& button, int64_t gold, std::function<void()> buy) {
    showPrice(button, gold);
    button.onClick([gold, buy = std::move(buy)] {
        // Tested at the tap, since the balance may have changed after the button was filled.
        if (ensureGold(gold)) buy();
    });
}

bool showCosts(engine::Node& row, const rules::Resources& cost) {
    constexpr engine::Color ink{65, 48, 14}, red{179, 48, 31};
    bool paid = true;
    for (int code = rules::RES_NUM::food; code <= rules::RES_NUM::cash; ++code) {
        // Ignores fractions of a unit: with 100 in stock, a cost of 100.5 is payable and 101 is
        // not.
        bool lacks = cost[code] >= double(UserData::getNumByResIndex(code) + 1);
        auto& label = row.get<Label>("costLabel" + std::to_string(code));
        auto style = label.style();
        style.color = lacks ? red : ink;
        label.setStyle(style);
        label.setText(getDisplay(cost[code]));
        paid = paid && !lacks;
    }
    return paid;
}
