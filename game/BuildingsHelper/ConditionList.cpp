/*
 * Builds the rows for the conditions and rewards of a next level and keeps them current. A
 * Condition carries functions instead of fixed figures: `held` reads the player's data anew at
 * each refresh, and `way.go` leads to where more can be had. The add functions create rows in the
 * column and keep pointers to those that change later, so these rows must stay in the column while
 * the list is in use. Until refresh has run, the condition rows have no text and no mark.
 */
#include "game/BuildingsHelper/ConditionList.h"

#include "engine/Layout.h"
#include "game/CommonItem/CommonUseResPanel.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/Frame/Effects.h"
#include "game/Core/Numbers.h"
#include "game/Data/BlockStateData/TimedJob.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/BuildingResDataHelper.h"
#include "game/Data/CommaderData.h"
#include "game/Data/UserData.h"
#include "game/GameLayer/TimeList.h"
#include "game/MainScene/MainScene.h"
#include "rules/Buildings.h"

using engine::Button, engine::Label, engine::Node;

namespace {

constexpr engine::Color enough{65, 48, 14}, lacking{157, 33, 33};
// ofResource uses one index for this array and for the player's amounts, so the order must agree
// with both, and the index must lie between 0 and 5.
constexpr const char* resources[] = {"gold", "food", "wood", "oil", "steel", "cash"};  // by RES_NUM

void mark(Node& row, const std::string& text, bool met) {
    row.get("ifOkSprite").setVisible(met);
    row.get("ifNoSprite").setVisible(!met);
    row.get("getResBtn").setVisible(!met);
    row.get<Label>("unitLabel").setText(text);
    setTextColor(row.get<Label>("unitLabel"), met ? enough : lacking);
}

// Returns a hint if production cannot reach `num`, as it stops when the storage is full. Items can add more.
std::string limitOf(int resource, int64_t num) {
    int producer = BuildingResDataHelper::getProducer(resource);
    double capacity = BuildingResDataHelper::getCapacity(producer);
    // Reaching the capacity exactly is enough: with a capacity of 40,000, a need of 40,000 gives
    // no hint, but 40,001 does.
    if (double(num) <= capacity) return "";
    std::string name = GetLanByKey(rules::buildingList.at(producer).buildingName);
    // Without any capacity there is no limit to quote, so the hint says that nothing is produced
    // yet.
    if (capacity <= 0) return GetLanByKey("尚无产量(%s)", name);
    return GetLanByKey("储量达到%s后停产(%s)", numberAddThousandSeparator(capacity), name);
}

void visit(int kind) {
    CCPanelManager::clearup();
    // A slot id of 0 means that the city has no building of this kind.
    if (int posId = BuildingDataHelper::getMaxBuildPosId(kind)) MainScene::buildById(kind, posId);
    else commonDialog2(GetLanByKey("提示"), GetLanByKey("城市中无指定建筑,你可以点击空余地块建造该建筑."));
}

}  // namespace

ConditionList::Condition ConditionList::ofResource(int resource, int64_t num) {
    auto [name, icon] = UserData::getResNameAndIcon(resources[resource]);
    Way way{GetLanByKey("获取资源"), [resource] { CommonUseResPanel::open(resource); }};
    auto hint = [resource](int64_t num) { return limitOf(resource, num); };
    return {name, icon, num, [resource] { return UserData::getNumByResIndex(resource); }, way, hint};
}

// One building of the kind at the required level is enough, since the highest level is compared.
// There is no hint, so a lacking building shows only its counts.
ConditionList::Condition ConditionList::ofBuilding(int kind, int level) {
    Way way{GetLanByKey("查看建筑"), [kind] { visit(kind); }};
    auto held = [kind] { return BuildingDataHelper::getMaxBuildLv(kind); };
    return {GetLanByKey(rules::buildingList.at(kind).buildingName), "commonIcon_building.png", level, held, way};
}

void ConditionList::addTitle(const std::string& text) {
    column.add(engine::Layout::load("upgradeUnit.lyt", column.size()))->get<Label>("sectionLabel").setText(text);
}

Node& ConditionList::addRow(const std::string& icon, const Way& way) {
    Node& row = *column.add(engine::Layout::load("upgradeTitle.lyt", column.size()));
    // The row is named after its icon without the extension: "commonIcon_power.png" gives
    // "commonIcon_power".
    row.setName(icon.substr(0, icon.rfind('.')));
    row.get<engine::Sprite>("unitSprite").setPicture(icon);
    // Reward rows never pass through mark, so they stay without button and signs. For conditions,
    // mark decides at each refresh.
    for (const char* hidden : {"getResBtn", "ifOkSprite", "ifNoSprite"}) row.get(hidden).setVisible(false);
    row.get<Button>("getResBtn").setText(way.text);
    row.get<Button>("getResBtn").onClick(way.go);
    return row;
}

void ConditionList::addQueue(const std::string& icon, int job, std::function<std::string()> state) {
    Node& row = addRow(icon, {GetLanByKey("加速"), [job] { TimeList::openSpeedUp(job); }});
    // There is room for one queue row: a second call would replace this function, and the first
    // row would no longer be updated.
    showQueue = [&row, job, state = std::move(state)] { mark(row, state(), !AnyJob::running(job)); };
}

void ConditionList::add(Condition condition) {
    Node& row = addRow(condition.icon, condition.way);
    // The condition is moved only after addRow has read its icon and way.
    conditions.emplace_back(std::move(condition), &row);
}

void ConditionList::addRewards(int64_t commanderExp, int64_t power) {
    auto add = [this](const char* icon, const std::string& name, int64_t amount) {
        Node& row = addRow(icon);
        row.get<Label>("unitLabel").setText(name + " " + gained(double(amount)));
        return &row;
    };
    addTitle(GetLanByKey("升级奖励"));
    // Amounts of 0 get no row. This row alone is remembered, because refresh shows or hides it by
    // the commander's state.
    if (commanderExp) experience = add("commonIcon_commanderExp.png", GetLanByKey("经验"), commanderExp);
    if (power) add("commonIcon_power.png", GetLanByKey("发展分数"), power);
}

bool ConditionList::refresh() {
    if (showQueue) showQueue();
    if (experience) experience->setVisible(rules::canLearn(CommaderData::getHeroState()));
    bool allMet = true;
    // The loop runs to the end even after a lacking condition, since every row needs its text.
    for (auto& [condition, row] : conditions) {
        int64_t held = condition.held();
        std::string counts = numberAddThousandSeparator(double(held)) + "/" + numberAddThousandSeparator(double(condition.num));
        std::string hint = held < condition.num && condition.hint ? condition.hint(condition.num) : "";
        // Holding 12,000 of 50,000 shows "12,000/50,000" as lacking, with the hint on a second
        // line if there is one.
        mark(*row, captioned(condition.name, counts) + (hint.empty() ? "" : "\n" + hint), held >= condition.num);
        allMet = allMet && held >= condition.num;
    }
    return allMet;
}
