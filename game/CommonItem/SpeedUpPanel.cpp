#include "game/CommonItem/SpeedUpPanel.h"

#include <algorithm>

#include "engine/TableView.h"
#include "game/CommonItem/RechargeTip.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Numbers.h"
#include "game/Data/BlockStateData/JobRequests.h"
#include "game/Data/BlockStateData/TimedJob.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/ItemData.h"
#include "game/Data/UserData.h"
#include "game/GameLayer/TimeItem.h"
#include "rules/Constants.h"
#include "rules/Items.h"

using engine::Button, engine::Label;

namespace {

// Those that he owns first, then those that are sold to a city like his.
std::vector<rules::SpeedUpPrice> offers() {
    std::vector<rules::SpeedUpPrice> all;
    for (auto& [row, item] : rules::speedUp) {
        int from = rules::itemConfig.at(item.speedUpItem).sellLevel;
        if (ItemData::getItemNumber(item.speedUpItem) || (from && from <= BuildingDataHelper::getCCLevel())) all.push_back(item);
    }
    std::stable_partition(all.begin(), all.end(), [](auto& item) { return ItemData::getItemNumber(item.speedUpItem) > 0; });
    return all;
}

}  // namespace

SpeedUpPanel::SpeedUpPanel(int kind) : CommonTopPanel("SpeedUpPanel", GetLanByKey("加速道具")), kind(kind) {}

void SpeedUpPanel::open(int kind) {
    if (AnyJob::running(kind)) UIViewLayer::open<SpeedUpPanel>(kind);
}

void SpeedUpPanel::setup() {
    load("speedUpPanel.lyt");
    node<Button>("finishBtn").onClick([this] { finish(); });
    pushes.on(CALLBACK_TYPE::TIMELIST_INFO, [this] { showTime(); });
    timers.every(1, [this] { showTime(); });
    node<engine::TableView>("list").setRows(0, [this](engine::Node& cell, int row) { show(cell, items[size_t(row)]); });
    refreshItems();
    showTime();
}

void SpeedUpPanel::closed() {
    if (takeBack) takeBack();
}

void SpeedUpPanel::showTime() {
    AnyJob* job = AnyJob::running(kind);
    if (!job) return close();
    for (const TimeItem& item : getJobItems())
        if (item.job == kind) node<Label>("nameLabel").setText(item.name);
    auto left = job->getLeftTime();
    node<Label>("timeLabel").setText(CCTimeDate::secondToString(double(left.seconds)));
    node<engine::Progress>("progressBar").setValue(float(1 - left.share));
    node<Label>("priceLabel").setText(numberAddThousandSeparator(double(rules::upgradeTimeToGold(left.seconds))));
}

// The list stays where the player has scrolled it: he may use one after another.
void SpeedUpPanel::refreshItems() {
    items = offers();
    node<engine::TableView>("list").reload(int(items.size()));
}

void SpeedUpPanel::show(engine::Node& cell, const rules::SpeedUpPrice& offer) {
    const auto& [itemId, time, gold] = offer;
    const auto& item = rules::itemConfig.at(itemId);
    int64_t owned = ItemData::getItemNumber(itemId);
    cell.find<engine::Sprite>("icon")->setPicture(item.itemIcon);
    cell.find("countPlate")->setVisible(false);
    cell.find<Label>("nameLabel")->setText(GetLanByKey(item.itemName));
    cell.find<Label>("ownLabel")->setText(GetLanByKey("当前拥有:") + numberAddThousandSeparator(double(owned)));
    auto& button = *cell.find<Button>("useBtn");
    cell.find("priceNode")->setVisible(!owned);
    cell.find<Label>("priceLabel")->setText(numberAddThousandSeparator(gold));
    button.setPicture(owned ? "btn_green_256_90.png" : "btn_yellow_256_90.png", true);
    button.setText(owned ? GetLanByKey("使用") : "");
    button.onClick([this, itemId = itemId, price = owned ? 0 : int64_t(gold)] { use(itemId, price); });
}

void SpeedUpPanel::use(int itemId, int64_t price) {
    if (price > UserData::getGold()) return openRechargeTip();
    auto pay = [itemId, price] {
        price ? UserData::increaseGold(-price) : ItemData::increaseItem(itemId, -1);
        AudioProxy::playEffect(AudioConfig::speedUp);
    };
    JobRequests::speedUp(kind, itemId, pay, whileOpen([this] { refreshItems(); }));
}

void SpeedUpPanel::finish() {
    AnyJob* job = AnyJob::running(kind);
    if (!job) return;
    int64_t price = rules::upgradeTimeToGold(job->getLeftTime().seconds);
    if (price > UserData::getGold()) return openRechargeTip();
    takeBack = commonDialog(GetLanByKey("提示"), GetLanByKey("您确认花费%d黄金立即完成么?", price),
                            whileOpen([this] { JobRequests::finishForGold(kind); }));
}
