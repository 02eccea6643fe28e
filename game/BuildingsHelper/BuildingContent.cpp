#include "game/BuildingsHelper/BuildingContent.h"

#include <algorithm>

#include "engine/ScrollView.h"
#include "game/BuildingsHelper/BuildingsConfigController.h"
#include "game/CommonItem/CommonUseResPanel.h"
#include "game/CommonItem/ItemPrompts.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/Frame/CommonDescPanel.h"
#include "game/Core/Frame/Effects.h"
#include "game/Core/Numbers.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/UserData.h"
#include "game/GameLayer/TimeList.h"
#include "game/MainScene/MainScene.h"
#include "proto/building.pb.h"
#include "rules/Items.h"

using engine::Button, engine::Label, engine::Node;
using rules::BuildCondition;

namespace {

constexpr engine::Color enough{65, 48, 14}, lacking{157, 33, 33};
constexpr const char* resources[] = {"gold", "food", "wood", "oil", "steel", "cash"};  // by RES_NUM

struct Need {
    std::string name, icon;
};
Need describe(const BuildCondition& condition) {
    if (condition.sort == BuildCondition::item) {
        const auto& item = rules::itemConfig.at(condition.id);
        return {GetLanByKey(item.itemName), item.itemIcon};
    }
    if (condition.sort == BuildCondition::building)
        return {GetLanByKey(rules::buildingList.at(condition.id).buildingName), "commonIcon_building.png"};
    auto resource = UserData::getResNameAndIcon(resources[condition.id]);
    return {resource.name, resource.icon};
}

void mark(Node& row, bool met) {
    row.find("ifOkSprite")->setVisible(met);
    row.find("ifNoSprite")->setVisible(!met);
    setTextColor(*row.find<Label>("unitLabel"), met ? enough : lacking);
}

void offer(Node& row, const char* text, std::function<void()> action) {
    auto& button = *row.find<Button>("getResBtn");
    button.setText(GetLanByKey(text));
    button.onClick(std::move(action));
    button.setVisible(true);
}

void visit(int kind) {
    CCPanelManager::clearup();
    if (int posId = BuildingDataHelper::getMaxBuildPosId(kind)) MainScene::buildById(kind, posId);
    else commonDialog2(GetLanByKey("提示"), GetLanByKey("城市中无指定建筑,你可以点击空余地块建造该建筑."));
}

}  // namespace

void BuildingContent::setup() {
    load("buildingContent.lyt");
    list = &node("list").inside();
    addTitle("升级条件");
    queue = &addRow("commonIcon_building.png");
    offer(*queue, "加速", [] { TimeList::openSpeedUp(rules::BlockStateConfig::BUILD); });
    auto conditions = rules::getBuildUpCondition(kind, level + 1);
    for (auto condition = conditions.rbegin(); condition != conditions.rend(); ++condition) addCondition(*condition);

    addTitle("升级奖励");
    const auto* row = rules::getBuildingInfoByLevel(kind, level + 1);
    addReward("commonIcon_commanderExp.png", "经验", row ? row->commanderExp : 0);
    addReward("commonIcon_power.png", "发展分数", row ? row->power : 0);

    list->add(engine::Layout::load("commonPanelMoreInfor.lyt", list->size()));
    node<Button>("upgradeCenterBtn").onClick([this] { CommonDescPanel::openBuilding(kind, level); });
    timers.every(1, [this] { refresh(); });
    pushes.on(CALLBACK_TYPE::TIMELIST_INFO, [this] { refresh(); });
    refresh();
}

void BuildingContent::addTitle(const char* text) {
    auto title = engine::Layout::load("upgradeUnit.lyt", list->size());
    title->find<Label>("sectionLabel")->setText(GetLanByKey(text));
    list->add(title);
}

Node& BuildingContent::addRow(const std::string& icon) {
    auto row = engine::Layout::load("upgradeTitle.lyt", list->size());
    row->find<engine::Sprite>("unitSprite")->setPicture(icon);
    for (const char* hidden : {"getResBtn", "ifOkSprite", "ifNoSprite"}) row->find(hidden)->setVisible(false);
    return *list->add(row);
}

void BuildingContent::addCondition(const BuildCondition& condition) {
    Node& row = addRow(describe(condition).icon);
    rows.push_back({condition, &row});
    if (BuildingsConfigController::getHeld(condition) >= condition.num) return;
    int id = condition.id;
    if (condition.sort == BuildCondition::building) offer(row, "查看建筑", [id] { visit(id); });
    if (condition.sort == BuildCondition::item)
        offer(row, "获取道具", [condition] { CommonUseSpePanel::open(condition.id, condition.num); });
    if (condition.sort == BuildCondition::resource) offer(row, "获取资源", [id] { CommonUseResPanel::open(id); });
}

void BuildingContent::addReward(const char* icon, const char* name, int64_t amount) {
    if (amount)
        addRow(icon).find<Label>("unitLabel")->setText(GetLanByKey(name) + " : +" + numberAddThousandSeparator(double(amount)));
}

void BuildingContent::refresh() {
    showQueue();
    for (auto& [condition, row] : rows) {
        int64_t held = BuildingsConfigController::getHeld(condition);
        bool met = held >= condition.num;
        mark(*row, met);
        if (met) row->find("getResBtn")->setVisible(false);
        row->find<Label>("unitLabel")
            ->setText(describe(condition).name + ": " + numberAddThousandSeparator(double(held)) + "/" +
                      numberAddThousandSeparator(double(condition.num)));
    }
}

void BuildingContent::showQueue() {
    const auto* job = BuildingState.getInfo();
    std::string text = GetLanByKey("建筑队列空闲");
    if (job) {
        const char* words[] = {"未知", "正在建造", "正在升级", "正在拆除"};
        const auto* building = BuildingDataHelper::getBuildingDataByBuildId(job->building_id());
        text = (building ? GetLanByKey(rules::buildingList.at(building->config_id()).buildingName) + ": " : "") +
               GetLanByKey(words[std::clamp(job->state(), 0, 3)]);
    }
    queue->find<Label>("unitLabel")->setText(text);
    queue->find("getResBtn")->setVisible(job);
    mark(*queue, !job);
}
