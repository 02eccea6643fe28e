/*
 * Lets the player choose troops and commander for a march, and sends it. `open` checks whether the
 * march is allowed, and `refresh` then adapts the panel to changes in alliance, rally, troops and
 * commander. Each choice goes through `choose`, which keeps the sum within `getMaxLead`, and
 * `updateLoadAndLead` then recalculates the numbers shown. `confirm` asks about doubtful marches
 * before `dispatchTroop` sends the request; if the server finds the rally or garrison full,
 * `wasTooMany` lowers the limit and the panel stays open for another try.
 */
#include "game/March/MarchPanel.h"

#include <algorithm>
#include <ranges>

#include "engine/AmountPicker.h"
#include "engine/TableView.h"
#include "game/Buffer/BuffDataHelper.h"
#include "game/Buildings/UnitBoard.h"
#include "game/Commader/CommaderHelper.h"
#include "game/Common/StatLines.h"
#include "game/CommonItem/ItemPrompts.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Numbers.h"
#include "game/Core/SetHelper.h"
#include "game/Core/System.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/CommaderData.h"
#include "game/Data/RallyDataHelper.h"
#include "game/Data/TroopTrapData.h"
#include "game/Data/UserData.h"
#include "game/GameLayer/GameLayerPanel.h"
#include "game/KingDom/KingDomHelper.h"
#include "game/MainScene/MainScene.h"
#include "game/March/MarchHelper.h"
#include "game/March/MarchTroopManager.h"
#include "game/NewbieGuide/GuideController.h"
#include "game/Request/Notify/ReinforceTip.h"
#include "game/Request/RequestHelper.h"
#include "proto/hero.pb.h"
#include "proto/requests/March.h"
#include "rules/IconNames.h"
#include "rules/MapConfig.h"
#include "rules/Marches.h"
#include "rules/Numbers.h"
#include "rules/Results.h"

using engine::Button, engine::Label, engine::Sprite;
using namespace rules;

namespace {

constexpr float STAYS_HOME_OPACITY = .5f;

const char* captionOf(int marchType) {
    if (marchType == MARCH_ENCAMP_RALLY) return "集结";
    return marchType == MARCH_REINFORCE ? "增援" : "出征";
}

void continueGuide() { GuideController::continueGuideWhen(MAP_GUIDE_ID, MAP_END_GUIDE_ID); }

}  // namespace

MarchPanel::MarchPanel(int marchType, const MarchTarget& target, MarchExtras extras)
    : CommonTopPanel("MarchPanel", GetLanByKey(captionOf(marchType)), 0),
      marchType(marchType),
      target(target),
      dest(target.place.point()),
      extras(std::move(extras)) {}

void MarchPanel::open(int marchType, const MarchTarget& target, MarchExtras extras) {
    msg::Point dest = target.place.point();
    if (!MarchTroopManager::isCanMarch(dest, marchType)) return;
    // The warning about the slow zone appears only if the panel did open, and on top of it.
    if (UIViewLayer::open<MarchPanel>(marchType, target, std::move(extras)) && MarchHelper::crossesForbiddenZone(dest))
        commonDialog2(GetLanByKey("提示"), GetLanByKey("本次行军会穿过军事禁区,穿过军事禁区时部队行军速度将大幅降低!"));
}

void MarchPanel::setup() {
    load("marchPanel.lyt");
    node<Label>("marchDescLabel").setText(GetLanByKey(captionOf(marchType)));
    node<Button>("marchSprite").onClick([this] { confirm(); });
    node<Button>("maxTroopBtn").onClick([this] {
        doChooseMaxTroop();
        continueGuide();
    });
    node<Button>("trainBtn").onClick([this] { goTraining(); });
    node<Button>("addBuffSprite").onClick([this] {
        MarchBuffPanel::open(whileOpen([this] {
            // Troops that the player picked by hand are left alone; only a maximal or empty choice
            // is filled up again.
            if (choseMax || !total()) doChooseMaxTroop();  // a new buff may allow more
        }));
    });
    node("loadNode").setVisible(extras.needLoad > 0);
    setupCommander();
}

// Follows what happens meanwhile: troops and commander may come home or be lost, the player may leave the alliance, and the rally
// may end.
void MarchPanel::refresh() {
    if (needsAlliance() && !AllianceDataHelper::haveJoinedAlliance()) return close();
    if (extras.rallyId && !followRally()) return close();
    followTroops();
    // Set up again only if the reason has changed, because `setupCommander` also takes back the
    // player's choice to send the commander.
    if (whyNoCommander() != staysHome) setupCommander();
    node<Label>("headNameLabel").setText(leveled(CommaderData::info().hero_name(), CommaderData::getLevel()));
    updateLoadAndLead();
}

bool MarchPanel::needsAlliance() const {
    return isOfRally(marchType) || isReinforcement(marchType) || target.kind == MarchTarget::headquarters;
}

// Updates the space that is left in the rally. Returns false, and tells the player, if it can no longer be joined.
bool MarchPanel::followRally() {
    const Rallies& rallies = RallyDataHelper::rallies();
    const msg::RallyRecord* rally = rallies.getRallyDataById(extras.rallyId);
    if (refuseIf(!rally, "该集结已经不存在,不能继续派兵")) return false;
    // Replaces the limit at each refresh, as other players join or leave the rally; `getMaxLead`
    // reads it.
    extras.maxNum = rallies.getRallyCapacityById(extras.rallyId);
    bool waits = rally->rally_info().march_type() == MARCH_ENCAMP_RALLY;
    if (!waits) commonDialog2(GetLanByKey("提示"), GetLanByKey("集结部队已出发"));
    return waits;
}

// Brings rows and list in line with the troops at home. `rows` is sorted by `marchSquence`, so the
// place of a row in it is also its index in the list; both must be changed together, or later
// inserts and removals hit the wrong cell.
void MarchPanel::followTroops() {
    auto& list = node<engine::TableView>("troopScrollview");
    for (const auto& [kind, unit] : troopConfig) {
        int64_t atHome = TroopTrapData::getOwnTroopNum(kind);
        auto found = rows.find(unit.marchSquence);
        if (found == rows.end() && atHome > 0) {
            found = rows.insert({unit.marchSquence, {kind, 0, 0, nullptr}}).first;
            // The cell keeps a reference to its row, so `rows` must be a container that does not
            // move its elements when others are added or removed.
            list.insert(int(std::distance(rows.begin(), found)), makeCell(found->second));
        }
        if (found == rows.end()) continue;
        found->second.atHome = atHome;
        found->second.cell->get<engine::AmountPicker>("amount").setRange(0, atHome);
        if (atHome > 0) continue;
        // The index comes from the iterator, so the list has to be changed before the row is
        // erased.
        list.eraseRows(int(std::distance(rows.begin(), found)));
        rows.erase(found);
    }
    // Needed even if no row was added or removed: fewer troops at home or a lower limit can make
    // the present choice too large.
    stayWithinRoom();
    node("noTroopNode").setVisible(rows.empty());
    node<Button>("maxTroopBtn").setEnabled(!rows.empty());
}

engine::Ref<engine::Node> MarchPanel::makeCell(Row& row) {
    auto cell = engine::Layout::load("marchPanelScrollview.lyt", node("troopScrollview").size());
    const UnitKind& kind = troopConfig.at(row.kind);
    showUnit(cell->get("troopIcon"), kind);
    cell->get<Label>("troopNameLabel").setText(GetLanByKey(kind.troopName));
    cell->get<Label>("typeDescLabel").setText(GetLanByKey(kind.typeDesc));
    cell->get<engine::AmountPicker>("amount").onChange([this, &row](int64_t num) {
        // A choice by hand ends the maximal choice, so that a new buff does not overwrite it.
        choseMax = false;
        choose(row, num);
        updateLoadAndLead();
    });
    row.cell = cell.get();
    return cell;
}

// Returns the untranslated reason why the commander cannot go, or nullptr. The commander's own
// state comes before the rules of the march type. Reinforcements go without a commander, except
// those of the king to the headquarters of the own kingdom.
const char* MarchPanel::whyNoCommander() const {
    if (CommaderData::heroIsMarch()) return "你的指挥官已在其他部队中,当前无法选择";
    if (CommaderData::heroIsCaught()) return "你的指挥官已被俘虏,请返回指挥官界面查看详情";
    if (CommaderData::heroIsKilled()) return "你的指挥官已经死亡,请返回指挥官界面查看详情";
    if (marchType == MARCH_RALLY) return "参与集结无法派遣指挥官";
    bool kingToHeadquarters = getIsKingDom(dest.x(), dest.y()) && KingDomHelper::isYourselfKing(dest.d());
    return marchType == MARCH_REINFORCE && !kingToHeadquarters ? "增援不能派遣指挥官" : nullptr;
}

void MarchPanel::setupCommander() {
    // `staysHome` remembers the reason shown, so that `refresh` can notice a change.
    const char* why = staysHome = whyNoCommander();
    auto& portrait = node<Sprite>("heroPhotoSprite");
    portrait.setPicture(CommaderHelper::largeAvatar(CommaderData::getHeroId()));
    portrait.setVisible(!CommaderData::heroIsKilled());
    node<Label>("commanderInactiveLabel").setText(why ? GetLanByKey(why) : "");
    auto& toggle = node<Button>("commanderActiveNode");
    toggle.setVisible(!why);
    toggle.onClick([this] {
        takeCommander(!withCommander);
        if (withCommander) continueGuide();
    });
    // The commander stays home until the player decides otherwise. This also clears an earlier
    // choice that is no longer possible.
    takeCommander(false);
}

void MarchPanel::takeCommander(bool yes) {
    withCommander = yes;
    node("heroPhotoSprite").setOpacity(yes ? 1 : STAYS_HOME_OPACITY);
    node<Sprite>("headChoosenIconSprite").setPicture(yes ? "common_check_on.png" : "common_check_off.png");
    // The commander changes the buffs for load and speed, so both numbers must be calculated
    // again.
    updateLoadAndLead();
}

void MarchPanel::goTraining() {
    // A position of 0 means that there is no such building; the player then goes home only after
    // agreeing in the dialog.
    int posId = BuildingDataHelper::getMaxBuildPosId(BUILDING_ID_ARMS_FACTORY);
    auto goHome = whileOpen([this, posId] {
        close();
        if (!CCSceneManager::getIsMainScene()) GameLayerPanel::switchToMainScene(true);
        if (posId) MainScene::buildById(BUILDING_ID_ARMS_FACTORY, posId);
    });
    if (posId) goHome();
    else commonDialog(GetLanByKey("提示"), GetLanByKey("您还没有兵工厂,返回家园开始建造!"), goHome);
}

// --- choosing troops

int64_t MarchPanel::getMaxLead() const {
    int64_t size = MathFloor(BuildingDataHelper::getMaxSendTroopNum());
    // If the player can send 5000 and the rally has space for 3200, the limit is 3200. Without a
    // `maxNum`, only the first number counts.
    return std::min(size, extras.maxNum.value_or(size));
}

std::vector<Amount> MarchPanel::chosen() const {
    std::vector<Amount> troops;
    for (const auto& [place, row] : rows)
        if (row.chosen > 0) troops.push_back({row.kind, row.chosen});
    return troops;
}

int64_t MarchPanel::total() const {
    int64_t sum = 0;
    for (const auto& [place, row] : rows) sum += row.chosen;
    return sum;
}

// Sets a row to `num`, cut to the troops at home and to the space that the other rows leave. With
// a limit of 1000 and 900 chosen, 200 of them here, the room is 1000 - (900 - 200) = 300, so a
// wish for 500 becomes 300. If the others alone exceed the limit, the room is 0 and not negative.
void MarchPanel::choose(Row& row, int64_t num) {
    int64_t room = std::max<int64_t>(0, getMaxLead() - (total() - row.chosen));
    row.chosen = std::min({num, row.atHome, room});
    auto& amount = row.cell->get<engine::AmountPicker>("amount");
    // Corrects the picker if the wish was cut; it already shows the right number otherwise.
    if (amount.value() != row.chosen) amount.setValue(row.chosen);
    showStatValue(row.cell->get<Label>("atHomeLabel"), numberAddThousandSeparator(double(row.atHome - row.chosen)));
}

// Leaves out the last troops of the list if there is less space now: a buff may have ended, or others may have filled the rally.
void MarchPanel::stayWithinRoom() {
    // Going backwards makes the last rows give way first. With 800 and 500 chosen and a limit of
    // 1000, the second row is cut to 200, and the first then keeps its 800.
    for (auto& [place, row] : rows | std::views::reverse) choose(row, row.chosen);
}

void MarchPanel::doChooseMaxTroop() {
    choseMax = true;
    // All rows must be emptied before the first is filled, or old choices further down would take
    // its space. Filling goes in list order: with a limit of 1000, rows of 700 and 600 give 700
    // and 300.
    for (auto& [place, row] : rows) choose(row, 0);
    for (auto& [place, row] : rows) choose(row, row.atHome);
    updateLoadAndLead();
}

// How much of the resource the troops can carry.
int64_t MarchPanel::getLoad() const {
    // `needLoad` is the load that one unit of the resource takes: a capacity of 1050 at 100 each
    // carries 10. If it is 0, the march carries no resource and nothing is divided.
    return extras.needLoad ? getMaxLoaded(chosen(), BuffDataHelper::getTroopLoadBuff(withCommander)) / extras.needLoad : 0;
}

void MarchPanel::updateLoadAndLead() {
    auto troops = chosen();
    // Without troops there is no march to time, so 0 is shown, and the button below is disabled.
    int64_t time = troops.empty() ? 0 : MarchHelper::getMarchTime(dest, marchType, troops, withCommander);
    node<Label>("troopLoadLabel").setText(numberAddThousandSeparator(double(getLoad())));
    node<Label>("troopLeadLabel")
        .setText(numberAddThousandSeparator(double(total())) + "/" + numberAddThousandSeparator(double(getMaxLead())));
    node<Label>("marchTimeLabel").setText(CCTimeDate::secondToString(double(time)));
    node<Button>("marchSprite").setEnabled(!troops.empty());
}

// --- sending

// Whether the rally will have left when the troops arrive. Some rallies wait without a time limit.
bool MarchPanel::comesTooLate() const {
    const msg::RallyRecord* rally = RallyDataHelper::rallies().getRallyDataById(extras.rallyId);
    if (!rally || std::ranges::any_of(rally->rally_marches(), &msg::MarchInfo::rally_waiting)) return false;
    const auto& head = rally->rally_info();
    // At 1000, a march of 120 seconds arrives at 1120; a rally that began at 900 and lasts 200 has
    // left at 1100. Arriving at the very second of departure counts as too late.
    return System::getEpochTime() + double(MarchHelper::getMarchTime(dest, marchType, chosen(), withCommander)) >=
           double(head.start_time() + head.duration());
}

void MarchPanel::confirm() {
    // The limit can have dropped since the troops were chosen, so it is checked once more.
    if (total() > getMaxLead()) {
        close();
        return commonDialog2(GetLanByKey("提示"), GetLanByKey("您出征的士兵数量超过上限,请重新选择出征!"));
    }
    bool forgotten = !withCommander && !whyNoCommander() && marchType != MARCH_REINFORCE;
    auto ask = [this](const char* why) {
        commonDialog(GetLanByKey("提示"), GetLanByKey(why), whileOpen([this] { dispatchTroop(); }));
    };
    // At most one question is asked, the first that applies; agreeing sends the march without the
    // others.
    if (comesTooLate()) ask("您的部队到达时集结部队已经出发,确认继续出征?");
    else if (extras.needLoad && !getLoad()) ask("这些部队太少,什么也运不回来,确认继续出征?");
    else if (forgotten && SetHelper::isNoCommonderOn()) ask("该支部队没有指挥官,确认继续出征");
    else dispatchTroop();
}

void MarchPanel::dispatchTroop() {
    msg::DispatchTroopReq req;
    req.set_march_type(marchType);
    // Rally time and id are set only if they are not 0, so other marches leave these fields out.
    if (extras.rallyTime) req.set_rally_time(extras.rallyTime);
    if (extras.rallyId) req.set_rally_id(extras.rallyId);
    auto& troops = *req.mutable_troop_info();
    troops.set_user_id(UserData::getUserId());
    setTroops(troops, chosen());
    if (withCommander) troops.set_hero_id(CommaderData::getHeroId());

    // Holds copies instead of `this`, so that it does not depend on the panel still being open.
    auto applyCosts = [marchType = marchType, extras = extras, headquarters = target.kind == MarchTarget::headquarters] {
        if (marchType == MARCH_REINFORCE) ReinforceTip::sendReinforceMem(extras.reinforcePlayerName, headquarters);
        if (marchType == MARCH_MONSTER_ATTACK) UserData::increaseEnergy(-extras.energy);
        continueGuide();
    };
    // Returning true means that the panel has dealt with the error. `isValid` must come first,
    // since `wasTooMany` uses the panel.
    auto refused = [this, isOpen = whileOpen([] {})](int result) { return isOpen.isValid() && wasTooMany(result); };
    MarchTroopManager::dispatchTroop(target, req, applyCosts, whileOpen([this] { close(); }), refused);
}

// Handles the errors about a full rally or garrison: tells the player, and reduces the troops to any space that is left. Returns
// false for other errors.
bool MarchPanel::wasTooMany(int result) {
    // The space in a rally is known here, but that of a garrison has to be requested. In that case
    // true is returned before the answer arrives, and `tellRoom` follows later.
    if (result == rallyFull) {
        tellRoom(RallyDataHelper::rallies().getRallyCapacityById(extras.rallyId));
        return true;
    }
    if (result != garrisonFull && result != headquartersFull) return false;
    msg::QueryReinforceCapacityReq req;
    req.set_wonder(target.kind == MarchTarget::headquarters);
    if (!req.wonder()) req.set_user_id(target.holder);
    auto tell = [this](const msg::QueryReinforceCapacityResp& garrison) {
        // A capacity of 5000 with 4200 troops inside leaves room for 800.
        tellRoom(garrison.reinforce_capacity() - garrison.reinforce_count());
    };
    RequestHelper::sendRequest(msg::REQUEST_QUERY_REINFORCE_MAXNUM, req, {.onView = whileOpen(tell)});
    return true;
}

// Tells the player how many troops still fit. With room for 800, a choice of 1000 is cut to 800,
// but a choice of 500 is refused: the number of troops cannot have been the obstacle.
void MarchPanel::tellRoom(int64_t room) {
    bool rally = marchType == MARCH_RALLY, noPlace = room >= total();  // the troops would fit, but not another player
    if (refuseIf(room <= 0, rally ? "达到集结士兵上限,不能继续派兵" : "增援部队数量超过上限") ||
        refuseIf(noPlace, rally ? "达到集结玩家上限,不能继续派兵" : "增援部队数量超过上限"))
        return;
    // The new limit must be stored first, because `stayWithinRoom` cuts the rows to what
    // `getMaxLead` returns.
    extras.maxNum = room;
    stayWithinRoom();
    updateLoadAndLead();
    commonDialog2(GetLanByKey("提示"), GetLanByKey("现在只能再容纳%s名士兵.", numberAddThousandSeparator(double(room))));
}
