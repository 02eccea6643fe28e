/*
 * Tells the player about a new city level and remembers for each user which level has been dealt
 * with. Two ways lead to tell: levelUp, hooked in by start, for a level reached during play, and
 * missed, which compares the loaded level with the saved one. The saved level moves on when the
 * player taps a button of the dialog, or without a dialog in the tutorial. A dialog that other
 * code closes therefore leaves its level unread.
 */
#include "game/Buildings/StrongHoldUpgradePanel.h"

#include "engine/Action.h"
#include "engine/Layout.h"
#include "game/Buildings/UnLockPanel.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/Numbers.h"
#include "game/Core/ScheduleController.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/Hooks.h"
#include "game/Data/LoadFunction.h"
#include "game/Data/UserData.h"
#include "game/MainScene/MainScene.h"
#include "game/NewbieGuide/GuideController.h"
#include "platform/KeyValueStore.h"
#include "rules/CityTables.h"
#include "rules/Items.h"

using engine::Label;
namespace KeyValueStore = platform::KeyValueStore;

namespace {

// Returns the key of the saved city level up to which no dialog is due.
std::string levelRead() { return "cityLevelRead" + std::to_string(UserData::getUserId()); }

// Stored as a double because missed reads it back with getReal.
void setRead(int level) {
    KeyValueStore::set(levelRead(), double(level));
    KeyValueStore::flush();
}

// In the tutorial the level is saved at once, so its dialog does not turn up later. Otherwise a
// former dialog gives way to the new one: if level 5 comes while the dialog of level 4 is open,
// only that of level 5 remains, and closing the former one here neither saves its level nor opens
// UnLockPanel.
void tell(int level) {
    if (GuideController::isGuide()) return setRead(level);
    if (level >= 3 && level <= 5) CCDialogManager::clearup();  // these levels unlock features, and UnLockPanel needs the screen
    if (Screen* former = Screen::named("StrongHoldUpgradePanel")) former->close();
    UIViewLayer::open<StrongHoldUpgradePanel>(level);
}

void levelUp(int level) {
    MainScene::updateFloorVisible();
    tell(level);
}

const LoadFunction missed{LoadFunction::CITY_LEVEL,
                          [](auto&) {
                              int level = BuildingDataHelper::getCCLevel();
                              // A user without a saved level starts from the present one;
                              // otherwise an old city would be congratulated on a level reached
                              // long ago.
                              if (!KeyValueStore::has(levelRead())) return setRead(level);
                              // With 4 saved and the city at 6, one dialog opens, for level 6.
                              // With 6 saved, nothing happens.
                              if (KeyValueStore::getReal(levelRead()) < level) tell(level);
                          },
                          true};

}  // namespace

void StrongHoldUpgradePanel::start() { Hooks::cityLevelUp = levelUp; }

void StrongHoldUpgradePanel::setup() {
    load("upgradeCityPanel.lyt");
    node<Label>("cityLevelLabel").setText(std::to_string(level));
    const auto& reward = rules::cityUpgradeReward.at(level);
    addTitle("奖励道具");
    for (const auto& item : reward.itemReward) {
        const auto& row = rules::itemConfig.at(item.id);
        addRow(row.itemIcon, GetLanByKey(row.itemName), gained(double(item.num)));
    }
    addTitle("解锁建筑");
    // Building 0 means that the level unlocks none, and a row without an icon says so.
    if (reward.building)
        addRow("commonIcon_building.png", GetLanByKey(rules::buildingList.at(reward.building).buildingName), GetLanByKey("解锁"));
    else addRow("", GetLanByKey("无"), "");
    addTitle("奖励资源");
    auto& stocks = add("upgradeCityStocks.lyt");
    // The layout's boxes carry no resource of their own: the first child gets the amount of food,
    // the next one that of the following resource. Their order must match RES_NUM.
    int resource = rules::RES_NUM::food;
    for (auto& stock : stocks.children()) stock->get<Label>("amount").setText(gained(reward.resReward[resource++]));

    auto turn = [] { return engine::rotateBy(2, 180); };
    node("upgradeLightF").run(engine::repeat(turn));
    for (const char* button : {"okBtn", "closeBtn"})
        node<engine::Button>(button).onClick([this] {
            close();
            // The delayed call below has its own copy of the level because it runs when the dialog
            // is gone.
            setRead(level);
            // Waits until this dialog has shrunk away.
            ScheduleController::schedule(0, .25, 1, [level = level](double, double, int) { UnLockPanel::open(level); });
        });
}

engine::Node& StrongHoldUpgradePanel::add(const char* layout) {
    auto& list = node("upgradeCityNode");
    return *list.add(engine::Layout::load(layout, list.size()));
}

void StrongHoldUpgradePanel::addTitle(const char* text) {
    add("upgradeCityUnit1.lyt").get<Label>("titleLabel").setText(GetLanByKey(text));
}

void StrongHoldUpgradePanel::addRow(const std::string& icon, const std::string& name, const std::string& amount) {
    auto& row = add("upgradeCityUnit2.lyt");
    // The sprite is hidden as well as left unset, so that a row without an icon doesn't show the
    // layout's picture.
    row.get("itemIconSprite").setVisible(!icon.empty());
    if (!icon.empty()) row.get<engine::Sprite>("itemIconSprite").setPicture(icon);
    row.get<Label>("itemNameLabel").setText(name);
    row.get<Label>("itemRewardAmountLabel").setText(amount);
}
