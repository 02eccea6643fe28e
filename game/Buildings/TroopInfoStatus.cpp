/*
 * Fills a dialog with one kind of unit and carries out its dismissal. The texts, stars and buff
 * lines are written once in `setup`, while `refresh` rereads the count and fits the picker and the
 * button to it. A tap on the button passes the picked number to `askToDismiss`, which asks the
 * player first and only then sends the request through `TroopRequest`. `building` decides where
 * the count comes from, which words appear and which request is sent.
 */
#include "game/Buildings/TroopInfoStatus.h"

#include "engine/AmountPicker.h"
#include "game/Buffer/BuffDataHelper.h"
#include "game/Buildings/TroopRequest.h"
#include "game/Buildings/UnitBoard.h"
#include "game/Common/StatLines.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Numbers.h"
#include "game/Data/HospitalDataHelper.h"
#include "game/Data/TroopTrapData.h"

using engine::Label, rules::BUILDING_ID_HOSPITAL, rules::BUILDING_ID_WALL;

namespace {

// Attack and health are divided by these, and fractions are dropped: an attack of 35 gives 3
// stars, and a health of 90 gives none.
constexpr int STARS = 4, ATTACK_OF_A_STAR = 10, HEALTH_OF_A_STAR = 100;

// A rating above STARS lights all four stars, and one of zero or less leaves them all dark.
void showStars(engine::Node& rating, int stars) {
    for (int star = 1; star <= STARS; ++star)
        rating.get<engine::Sprite>("star" + std::to_string(star))
            .setPicture(star <= stars ? "common_star.png" : "common_star_off.png");
}

}  // namespace

void TroopInfoStatusPanel::setup() {
    load("barrackTipPanel.lyt");
    const rules::UnitKind& unit = TroopTrapData::getUnitKind(type, building);
    showFigures(unit);
    for (const auto& [id, section] : rules::troopAndTrapBuffTab)
        if (section.troopType == unit.troopType)
            addStatLines(node("scrollviewNode").inside(), GetLanByKey(section.tabName),
                         getStatLines(rules::troopAndTrapBuffInfor, id, BuffDataHelper::getBuffText));

    if (building == BUILDING_ID_WALL) node<engine::Button>("dismissBtn").setText(GetLanByKey("解散城防"));
    // The picker is read at the tap, so the question is about the number shown then and not the
    // one at setup.
    node<engine::Button>("dismissBtn").onClick([this] { askToDismiss(node<engine::AmountPicker>("amount").value()); });
}

// Updates the number: an attack may kill units while the dialog is open.
void TroopInfoStatusPanel::refresh() {
    int64_t now = owned();
    node<Label>("troopOwnedLabel").setText(numberAddThousandSeparator(double(now)));
    // The range starts at 0, so the player can tap the button with nothing picked; `askToDismiss`
    // answers that case.
    node<engine::AmountPicker>("amount").setRange(0, now);
    node<engine::Button>("dismissBtn").setEnabled(now > 0);
}

// Returns how many of these units the player can dismiss. Wounded ones that are selected for repair do not count.
int64_t TroopInfoStatusPanel::owned() const {
    if (building == BUILDING_ID_WALL) return TroopTrapData::getTrapNumByType(type);
    if (building != BUILDING_ID_HOSPITAL) return TroopTrapData::getOwnTroopNum(type);
    for (const auto& row : HospitalDataHelper::getWounded())
        if (row.troopType == type) return row.woundedNum;
    // A kind without a row has no wounded units, and this 0 also disables the button in `refresh`.
    return 0;
}

void TroopInfoStatusPanel::showFigures(const rules::UnitKind& unit) {
    auto show = [this](const char* label, int64_t number) {
        node<Label>(label).setText(numberAddThousandSeparator(double(number)));
    };
    node<Label>("tipTitleLabel").setText(GetLanByKey(unit.troopName));
    showUnit(node("troopIcon"), unit);
    show("upkeepLabel", unit.upkeep);
    show("powerLabel", unit.power);
    show("troopLoadLabel", unit.load);
    showStars(node("attack"), unit.attack / ATTACK_OF_A_STAR);
    // Defense and speed are already counted in stars, so unlike attack and health they are not
    // divided.
    showStars(node("defense"), unit.defense);
    showStars(node("health"), unit.health / HEALTH_OF_A_STAR);
    showStars(node("speed"), unit.speedStar);
}

void TroopInfoStatusPanel::askToDismiss(int64_t num) {
    std::string title = GetLanByKey("提示");
    if (num == 0)
        return commonDialog2(title, building == BUILDING_ID_HOSPITAL ? GetLanByKey("最少摧毁一个") : GetLanByKey("最少解散一个"));
    std::string question = building == BUILDING_ID_WALL ? GetLanByKey("你是否确认摧毁当前城防,城防摧毁后无法恢复")
                                                        : GetLanByKey("你是否确认摧毁当前部队,部队摧毁后无法恢复");
    // Both callbacks use `this` and run later, one after the player confirms and one after the
    // request, so each is wrapped in `whileOpen`.
    auto done = whileOpen([this] { close(); });
    commonDialog(title, question, whileOpen([this, num, done] { TroopRequest::dismiss(building, type, num, done); }));
}
