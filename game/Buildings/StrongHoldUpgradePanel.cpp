#include "game/Buildings/StrongHoldUpgradePanel.h"

#include "engine/Action.h"
#include "engine/Layout.h"
#include "game/Buildings/UnLockPanel.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/Numbers.h"
#include "game/Data/Hooks.h"
#include "game/Data/UserData.h"
#include "game/MainScene/MainScene.h"
#include "game/NewbieGuide/GuideController.h"
#include "rules/CityTables.h"
#include "rules/Items.h"

using engine::Label;

namespace {

void levelUp(int level) {
    MainScene::updateFloorVisible();
    if (GuideController::isGuide()) return;
    CCDialogManager::clearup();
    UIViewLayer::open<StrongHoldUpgradePanel>(level);
}

std::string amountText(double amount) { return "+" + numberAddThousandSeparator(amount); }

}  // namespace

void StrongHoldUpgradePanel::start() { Hooks::cityLevelUp = levelUp; }

void StrongHoldUpgradePanel::setup() {
    load("upgradeCityPanel.lyt");
    node<Label>("cityLevelLabel").setText(std::to_string(level));
    const auto& reward = rules::cityUpgradeReward.at(level);
    addTitle("奖励道具");
    for (const auto& item : reward.itemReward) {
        const auto& row = rules::itemConfig.at(item.id);
        addRow(row.itemIcon, GetLanByKey(row.itemName), amountText(double(item.num)));
    }
    addTitle("解锁建筑");
    if (reward.building)
        addRow("commonIcon_building.png", GetLanByKey(rules::buildingList.at(reward.building).buildingName), GetLanByKey("解锁"));
    else
        addRow("", GetLanByKey("无"), "");
    addTitle("奖励资源");
    const char* names[] = {"food", "wood", "oil", "steel", "cash"};
    for (int i = 0; i < 5; ++i) {
        auto [name, icon] = UserData::getResNameAndIcon(names[i]);
        addRow(icon, name, amountText(reward.resReward[rules::RES_NUM::food + i]));
    }

    auto turn = [] { return engine::rotateBy(2, 180); };
    node("upgradeLightF").run(engine::repeat(turn));
    for (const char* button : {"okBtn", "closeBtn"})
        node<engine::Button>(button).onClick([this] {
            close();
            UnLockPanel::open(level);
        });
}

void StrongHoldUpgradePanel::addTitle(const char* text) {
    auto& list = node("upgradeCityNode").inside();
    auto title = engine::Layout::load("upgradeCityUnit1.lyt", list.size());
    title->find<Label>("titleLabel")->setText(GetLanByKey(text));
    list.add(title);
}

void StrongHoldUpgradePanel::addRow(const std::string& icon, const std::string& name, const std::string& amount) {
    auto& list = node("upgradeCityNode").inside();
    auto row = engine::Layout::load("upgradeCityUnit2.lyt", list.size());
    row->find("itemIconSprite")->setVisible(!icon.empty());
    if (!icon.empty()) row->find<engine::Sprite>("itemIconSprite")->setPicture(icon);
    row->find<Label>("itemNameLabel")->setText(name);
    row->find<Label>("itemRewardAmountLabel")->setText(amount);
    list.add(row);
}
