// Checks whether the player can send a march, move the city or use a truce, as far as the client knows. The server decides.
#include "game/Buffer/ShopBuffHelper.h"
#include "game/Buildings/TechHelper.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/RallyDataHelper.h"
#include "game/Data/UserData.h"
#include "game/March/MarchHelper.h"
#include "game/March/MarchTroopManager.h"
#include "proto/building.pb.h"
#include "rules/Buildings.h"
#include "rules/Constants.h"
#include "rules/MapConfig.h"
#include "rules/Marches.h"

using namespace rules;

namespace MarchTroopManager {

namespace {

// Opens a dialog with `why` and returns false, so that a check can read `condition ||
// refuse(...)`. The title is translated here, but `why` must come translated.
bool refuse(const std::string& why, const char* title = "提示") {
    commonDialog2(GetLanByKey(title), why);
    return false;
}

// Returns the first reason against a truce as an untranslated key, which `isCanToAvoidWar`
// translates, or nullptr if nothing stands against it.
const char* objectionToTruce() {
    if (isInForbidden(UserData::getUserPosition())) return "你的城市当前位于军事禁区内,无法开启休战协议";
    if (Hooks::prisoners() > 0) return "监狱中关押着其他玩家的指挥官,无法开启休战协议";
    for (const MarchTroop* march : MyTroops()) {
        // A march on its way home is no obstacle, whatever its type.
        if (march->isBack()) continue;
        int type = march->marchType();
        if (type == MARCH_SCOUT) return "你正在侦查其他玩家,无法开启休战协议";
        if (type == MARCH_ATTACK) return "你正在攻击其他玩家,无法开启休战协议";
        if (isOfRally(type)) return "你正在参与联盟战,无法开启休战协议";
        if (isReinforcement(type)) return "你正在增援联盟盟友,无法开启休战协议";
    }
    return nullptr;
}

}  // namespace

std::string getMarchDesc(int marchType) {
    const Expedition* row = expedition.find(marchType);
    return row ? GetLanByKey(row->expeditionNote) : GetLanByKey("未知战斗类型");
}

// Without a `marchType`, the message names the action by a general word instead of the march's
// description.
bool isEffectiveServer(int area, std::optional<int> marchType) {
    return area == UserData::getUserPosition().d() ||
           refuse(GetLanByKey("无法%s,你可以在国战期间迁城后行动.", marchType ? getMarchDesc(*marchType) : GetLanByKey("操作")));
}

// Compares the player's marches with two limits: the slots there are now and the most there can
// be. With 3 marches in 3 slots and a `getMarchSlot` of 5, the player is advised to upgrade; with
// 5 in 5 slots, only told that the limit is reached.
bool isLessThanMaxSlots() {
    int slots = BuildingDataHelper::getBattleTroopNum();
    if (int(MyTroops().size()) < slots) return true;
    if (slots >= MarchHelper::getMarchSlot()) return refuse(GetLanByKey("行军栏位已达上限,无法派遣更多部队"));
    return refuse(GetLanByKey("当前行军栏位为%s,请升级指挥中心增加出征栏!", slots));
}

bool isLessThanMaxDistance(const msg::Point& dest) {
    return MarchRoute(UserData::getUserPosition(), dest).getMarchDistance() <= constant(Constant::marchDistance) ||
           refuse(GetLanByKey("距离太远,无法完成出征."));
}

bool isCanMarch(const msg::Point& dest, int marchType) {
    // The chain stops at the first failure, so at most one of these checks shows its dialog.
    return isEffectiveServer(dest.d(), marchType) && isLessThanMaxDistance(dest) && isLessThanMaxSlots();
}

bool isCanRally() {
    if (!BuildingDataHelper::getMaxBuildLv(BUILDING_ID_CONCACT_CENTER)) return refuse(GetLanByKey("建造联络中心才能发起集结"));
    const auto* job = BuildingState.getInfo();
    // Only a demolition at the position of the highest building of this kind counts; one elsewhere
    // does not block the rally.
    bool demolished = job && job->state() == BUILD_STATUS::BUILDING_DECONSTRUCT &&
                      job->pos_id() == BuildingDataHelper::getMaxBuildPosId(BUILDING_ID_CONCACT_CENTER);
    if (demolished) return refuse(GetLanByKey("联络中心正在拆除不能发起集结"));
    int64_t me = UserData::getUserId();
    return !refuseIf(RallyDataHelper::rallies().getRallyDataById(me) || MyRallyTroopByRallyUserId(me),
                     "已经发起集结,不能同时发起2个");
}

bool isCanResourceHelp(const msg::Point& dest) { return isCanMarch(dest, MARCH_RESOURCE_HELP); }
bool isCanScout(const msg::Point& dest) {
    return isEffectiveServer(dest.d(), MARCH_SCOUT) && isLessThanMaxDistance(dest) && TechHelper::isUnlockTech(SCOUT_TECH) &&
           isLessThanMaxSlots();
}

bool isCanToAvoidWar() {
    const char* objection = objectionToTruce();
    return !objection || refuse(GetLanByKey(objection), "休战协议");
}

bool isCanTeleport() {
    // Any walking march blocks the move, but a rally that still waits does so only for the player
    // who called it.
    for (const MarchTroop* march : MyTroops())
        if (refuseIf(march->isWalking(), "当前有部队处于行军中,无法迁城") ||
            refuseIf(march->isEncampRally() && march->isInitiator(), "当前有部队处于集结等待,无法迁城"))
            return false;
    return true;
}

bool isShield() { return ShopBuffHelper::hasShieldBuff(); }
bool isInForbidden(const msg::Point& point) { return MAP_RECT_BIG.contains(point.x(), point.y()); }

// Runs `go` at once if there is no shield, otherwise only after the player agrees to the warning.
// `mayGo` is asked before the dialog and again on agreement, because marches may have changed
// while the dialog was open.
void whenShieldMayEnd(const char* warning, std::function<bool()> mayGo, std::function<void()> go) {
    if (!mayGo()) return;
    if (!isShield()) return go();
    auto agreed = [mayGo = std::move(mayGo), go = std::move(go)] {
        if (mayGo()) go();
    };
    commonDialog(GetLanByKey("提示"), GetLanByKey(warning), Expiring(isShield, agreed));
}

}  // namespace MarchTroopManager
