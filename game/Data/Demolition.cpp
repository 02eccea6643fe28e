// Finds what prevents a demolition at the moment. The objections are in the order in which the player should deal with them; the
// first one is shown.
#include "game/Core/CCTranslater.h"
#include "game/Core/System.h"
#include "game/Data/AltarData.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/Hooks.h"
#include "game/Data/HospitalDataHelper.h"
#include "game/Data/RadarDataHelper.h"
#include "game/Data/RallyDataHelper.h"
#include "game/Data/ReinForceDataHelper.h"
#include "game/Data/TroopTrapData.h"
#include "game/Data/UserData.h"

using namespace rules;

namespace {

// These objections apply only to the last factory; with two or more, one can be demolished even
// while troops are trained or exist.
bool lastFactory() { return BuildingDataHelper::getBuildingNum(BUILDING_ID_ARMS_FACTORY) <= 1; }

// `holds` is a plain function pointer, so its lambda can't capture anything. It reads the state
// when it is called, which lets the table itself stay constant. `text` is the key for the
// translation.
struct Objection {
    int kind;
    bool (*holds)();
    const char* text;
};
// A kind may have several rows, and their order is the order of the messages. If the last factory
// has troops both at home and away, the player is first told to dismiss those at home and, once
// that is done, to recall the others. A kind without a row meets no objection.
const Objection objections[] = {
    {BUILDING_ID_FORGE, [] { return CraftEquipmentState.isRunning(); }, "当前正在打造装备,不能拆除建筑."},
    {BUILDING_ID_ARMS_FACTORY, [] { return lastFactory() && TrainingState.isRunning(); }, "当前正在生产部队,不能拆除建筑."},
    {BUILDING_ID_ARMS_FACTORY, [] { return lastFactory() && TroopTrapData::getHomeTroopNum() > 0; },
     "请先解散所有的部队,再拆除建筑."},
    {BUILDING_ID_ARMS_FACTORY, [] { return lastFactory() && !Hooks::myTroops().empty(); }, "请先召回所有的部队,再拆除建筑."},
    {BUILDING_ID_HOSPITAL, [] { return HealingState.isRunning(); }, "当前正在维修部队,不能拆除建筑."},
    {BUILDING_ID_HOSPITAL, [] { return HospitalDataHelper::getWoundedNum() > 0; }, "维修中心有受损部队,不能拆除建筑."},
    {BUILDING_ID_TECHNOLOGY, [] { return ResearchState.isRunning(); }, "当前正在研究科技,不能拆除建筑."},
    {BUILDING_ID_PRISON, [] { return Hooks::prisoners() > 0; }, "监狱中有其他玩家指挥官时不能拆除建筑."},
    {BUILDING_ID_EMBASSY, [] { return ReinForceDataHelper::hasReinforceTroop(); }, "有部队在您家增援,不能拆除建筑."},
    {BUILDING_ID_CONCACT_CENTER, [] { return RallyDataHelper::rallies().all().contains(UserData::getUserId()); },
     "您发起了集结,不能拆除建筑."},
    {BUILDING_ID_MONUMENT, [] { return double(AltarData::getStartTime() + AltarData::getDuration()) > System::getEpochTime(); },
     "激活纪念碑增益时不能拆除建筑."},
    {BUILDING_ID_RADAR, [] { return !RadarDataHelper::getRadarlist().empty(); }, "雷达侦察中不能拆除建筑."},
};

}  // namespace

std::string BuildingDataHelper::canDestruct(int kind) {
    // The kind is compared first, so conditions of other buildings aren't evaluated, and the
    // search stops at the first objection that holds.
    for (const Objection& objection : objections)
        if (objection.kind == kind && objection.holds()) return GetLanByKey(objection.text);
    return "";
}
