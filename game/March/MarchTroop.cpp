/*
 * Applies the server's updates to the record of a march, keeps its figure on the map in step, and
 * moves troops, cargo and commander between city and march. `depart` and `arrive` book them
 * through `syncResData` with opposite signs. Neither remembers that it has run, so a second call
 * for the same leg would book everything twice.
 */
#include "game/March/MarchTroop.h"

#include "game/Core/CCTranslater.h"
#include "game/Core/System.h"
#include "game/Data/CommaderData.h"
#include "game/Data/EquipMaterialGemHelper.h"
#include "game/Data/TroopTrapData.h"
#include "game/Data/UserAllianceData.h"
#include "game/Data/UserData.h"
#include "game/Map/GameMapScene.h"
#include "game/March/MarchFigure.h"
#include "rules/Marches.h"
#include "rules/Numbers.h"

using namespace rules;

namespace {

void increaseGoods(const msg::MarchGoodsInfo& goods, int sign, void (*increase)(int id, int64_t by)) {
    // The ids and the numbers are parallel lists. The shorter one sets the limit, so an id without
    // a number is skipped.
    for (int i = 0; i < std::min(goods.ids_size(), goods.num_size()); ++i) increase(goods.ids(i), sign * int64_t(goods.num(i)));
}

}  // namespace

MarchTroop::MarchTroop(const msg::MarchInfo& record) : record(record) {}
// Defined here because `unique_ptr` needs the complete `MarchFigure` to delete it, and the header
// only declares that class.
MarchTroop::~MarchTroop() = default;

bool MarchTroop::isMine() const { return record.user_id() == UserData::getUserId(); }
bool MarchTroop::isInitiator() const { return record.rally_user_id() == UserData::getUserId(); }

std::string MarchTroop::getTitle() const {
    return GetLanByKey(isBack() ? localTroopDesc.at(marchType()).actionBack : expedition.at(marchType()).expeditionNote);
}

std::string MarchTroop::getOwnerName() const {
    if (isMine()) return getAbbr(UserAllianceData::getUserAlliAbbr()) + UserData::getUserName();
    return getAbbr(record.player_info().alliance_abbr()) + record.player_info().name();
}

std::optional<TimeLeft> MarchTroop::getLeftTime() const {
    auto end = getEndTime(record);
    if (!end) return {};
    double left = std::max(0., double(*end) - System::getEpochTime()), duration = double(getDuration(record));
    // With 30 seconds left of 120, the fraction is 0.25. It stays between 0 and 1 even if the end
    // lies further away than the duration, and a duration of 0 gives 0 instead of a division by
    // zero.
    return TimeLeft{MathCeil(left), duration > 0 ? std::min(1., left / duration) : 0};
}

int64_t MarchTroop::getTroopNumber() const { return rules::getTroopNumber(record); }

// A march without an end time stays valid. One that ends at this very moment does not.
bool MarchTroop::isValid() const {
    auto end = getEndTime(record);
    return !end || double(*end) > System::getEpochTime();
}

bool MarchTroop::canRecall() const {
    if (isBack() || marchType() == MARCH_RALLY) return false;
    // A march that belongs to a rally can be recalled only by the leader, not by the members who
    // joined.
    return !isOfRally(marchType()) || isInitiator();
}

bool MarchTroop::canSpeedUp() const { return isWalking() && (marchType() != MARCH_RALLY_OCCUPY || isBack()); }

// --- updates from the server

void MarchTroop::reset(const msg::MarchInfo& newer) {
    // Compared at the end, so that an update without news does not replace the figure.
    std::string before = record.SerializeAsString();
    if (newer.is_back() && !isBack()) {  // the way home may have the same id, but has its own speed and cargo
        record.clear_speed_up();
        record.clear_multiply();
        record.clear_resource_info();
        record.clear_material_info();
        record.clear_gem_info();
    }
    // `MergeFrom` appends to repeated fields, also inside nested messages: a list of 2 merged with
    // a new list of 2 would hold 4. Clearing the fields that `newer` has makes it replace them,
    // while the others keep their values.
    std::vector<const google::protobuf::FieldDescriptor*> present;
    newer.GetReflection()->ListFields(newer, &present);
    for (const auto* field : present) record.GetReflection()->ClearField(&record, field);
    record.MergeFrom(newer);
    if (record.SerializeAsString() != before) redraw();
}

void MarchTroop::speedUpTime(int64_t speedUp, double multiply, int64_t startTime) {
    record.set_speed_up(speedUp);
    record.set_multiply(multiply);
    record.set_start_time(startTime);
    redraw();
}

// Changes a copy of the troops and writes it back. A kind that the march does not have is ignored,
// not added.
void MarchTroop::inceaseTroopNum(int troopType, int64_t by) {
    auto troops = getTroops(record);
    for (Amount& troop : troops)
        if (troop.id == troopType) troop.num = addAmounts(troop.num, by);
    setTroops(*record.mutable_troop_info(), troops);
}

void MarchTroop::setKingdomTitleId(int id) {
    record.mutable_player_info()->set_kingdom_title_id(id);
    redraw();
}

void MarchTroop::setAlliance(const msg::UserAllianceInfo& alliance) {
    auto& owner = *record.mutable_player_info();
    if (owner.alliance_id() == alliance.id()) return;
    owner.set_alliance_id(alliance.id());
    owner.set_alliance_abbr(alliance.abbr());
    redraw();
}

// --- troops and goods of the city

// Deducts nothing for a rally's army, which left the city before, or a transport, whose load is paid when it is sent.
void MarchTroop::depart() const {
    if (!isMine() || isBack()) return;
    switch (marchType()) {
        case MARCH_ENCAMP_RALLY:
            // A player who does not lead the rally has nothing deducted for this type. The leader
            // goes on to the deduction below.
            if (!isInitiator()) break;
            [[fallthrough]];
        case MARCH_OCCUPY:
        case MARCH_REINFORCE:
        case MARCH_MONSTER_ATTACK:
        case MARCH_RALLY:
        case MARCH_ATTACK:
            syncResData(-1);
    }
}

void MarchTroop::arrive() const {
    if (!isMine()) return;
    // A release brings home the commander alone. Otherwise only the end of the way back adds to
    // the city; reaching the target adds nothing.
    if (marchType() == MARCH_RELEASE) CommaderData::setHeroState(HERO_IN_HOME);
    else if (isWalking() && isBack()) syncResData(1);
}

// With `sign` -1 the city loses what the record holds, with 1 it gains it. The record is read at
// the time of the call: if 500 troops left and updates have lowered the number to 420, then 420
// come home.
void MarchTroop::syncResData(int sign) const {
    // A captive or dead commander keeps that state.
    bool withCommander = record.troop_info().hero_id() > 0 && rules::canLearn(CommaderData::getHeroState());
    if (withCommander) CommaderData::setHeroState(sign > 0 ? HERO_IN_HOME : HERO_MARCH);
    for (auto [kind, num] : getTroops(record)) TroopTrapData::increaseTroopInfo(kind, sign * num, true);
    for (auto [resource, num] : getCargo(record)) UserData::increaseResource(resource, sign * double(num));
    increaseGoods(record.material_info(), sign, EquipMaterialGemHelper::increaseMaterials);
    increaseGoods(record.gem_info(), sign, EquipMaterialGemHelper::increaseGems);
}

// --- on the map

void MarchTroop::start() {
    // `drawn` may still be empty afterwards, if the area is not shown, so its users check it
    // first.
    if (!drawn || !drawn->stands()) drawn = MarchFigure::make(*this);
}

void MarchTroop::stop() { drawn.reset(); }

void MarchTroop::redraw() {
    // Must be read before `stop`, which destroys the figure and its mark with it. The new figure
    // is then marked again.
    bool followed = drawn && drawn->isFollowed();
    stop();
    start();
    if (drawn && followed) drawn->setSingleModel(true);
}

void MarchTroop::setupCamera() const { GameMapScene::show(getCurCoord(record, System::getEpochTime())); }
