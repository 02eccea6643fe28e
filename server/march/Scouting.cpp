// Reports of scouts. They contain all findings; the client shows only those that the level of the research reveals.
#include <algorithm>

#include "rules/Commander.h"
#include "server/Alliance.h"
#include "server/Buffs.h"
#include "server/Deeds.h"
#include "server/Kingdom.h"
#include "server/Map.h"
#include "server/Stocks.h"
#include "server/march/Garrison.h"
#include "server/march/Json.h"
#include "server/march/Rally.h"
#include "server/march/Reports.h"

namespace server {

using namespace rules;
using report::Json;

namespace {

constexpr int FAKED = 2;  // factor for the troops in a report if their owner has the buff `fake`

// Looks at no times: a bought buff counts for as long as it is in the player's list.
bool runs(const Player& player, int buffId) {
    return std::ranges::any_of(player.game().shop_buffers(),
                               [buffId](auto& bought) { return buffList.at(bought.buffer_list_id()).buffTypeId == buffId; });
}

// Multiplies before counting, so that total and list agree: 100 units with `times` 2 appear as 200
// in both. Entries of 0 or less are dropped first.
void addUnits(Json& report, const char* total, const char* list, std::vector<Amount> units, int times = 1) {
    std::erase_if(units, [](const Amount& unit) { return unit.num <= 0; });
    for (Amount& unit : units) unit.num *= times;
    report[total] = countUnits(units);
    report[list] = report::counts(units);
}

// Only the target's own troops are inflated by the buff. Traps, rally troops and reinforcements go
// through addUnits directly and keep their true numbers.
void addOwnTroops(Json& report, const Player& target, std::vector<Amount> troops) {
    addUnits(report, "troopsNum", "troops", std::move(troops), runs(target, BuffDescIdConfig::fake) ? FAKED : 1);
}

void addGarrison(Json& report, const Garrison& garrison) {
    addUnits(report, "reinforceTroopsNum", "allReinforceTroops", sumTroops(garrison.stationed));
    // Set to an array before the loop, so that the report has an empty list when nobody is
    // stationed. There is one entry for each leg.
    Json& players = report["reinforcePlayers"] = Json::array();
    for (const Leg& leg : garrison.stationed)
        players.push_back(
            {{"playerId", leg.user_id()}, {"name", leg.player_info().name()}, {"iconId", leg.player_info().icon_id()}});
}

Json findingsInCity(const World& world, const Player& target) {
    const auto& game = target.game();
    Json report{{"targetPlayerInfo", report::player(target, game.hero_syns().hero_state() == HERO_IN_HOME)},
                {"resources", report::counts(amountsOf(stockOf(game.user_info())))},
                {"buffers", Json::array()}};
    // Gold is added separately under id 0, and unlike the amounts from amountsOf it is listed even
    // when it is 0.
    report["resources"].push_back({{"id", 0}, {"num", game.user_info().gold()}});
    for (const auto& bought : game.shop_buffers())
        report["buffers"].push_back({{"listId", bought.buffer_list_id()}, {"startTime", bought.start_time()}});
    for (const auto& building : game.buildings())
        report["buildings"].push_back({{"configId", building.config_id()}, {"level", building.level()}});

    std::vector<Amount> troops, traps;
    for (const auto& troop : game.user_info().troops()) troops.push_back({troop.troop_type(), troop.troop_num()});
    for (const auto& trap : game.user_info().traps()) traps.push_back({trap.trap_type(), trap.trap_num()});
    std::vector<Leg> rally = rallyLegs(world, idOf(target));
    // Keeps only the legs that are waiting in the rally; those with another march type, such as
    // troops still on their way to it or already off to the target, are not in the city. Without a
    // rally the list is empty and the total 0.
    std::erase_if(rally, [](const Leg& leg) { return leg.march_type() != MARCH_ENCAMP_RALLY; });
    addOwnTroops(report, target, troops);
    addUnits(report, "trapsNum", "traps", traps);
    addUnits(report, "rallyTroopsNum", "rallyTroops", sumTroops(rally));
    addGarrison(report, Garrison::ofCity(world, target));
    return report;
}

// A camp is a single leg, so its troops and whether a commander is with them are all there is to
// find.
Json findingsOnTile(const Player& target, const Leg& camp) {
    Json report{{"targetPlayerInfo", report::player(target, hasCommander(camp))}};
    addOwnTroops(report, target, getTroops(camp));
    return report;
}

// Sends the mails about one scout, to its owner and to the target.
struct Errand {
    // Both members are references, so an Errand may not outlive the leg it was made for.
    World& world;
    const Leg& scout;

    // The name comes from the leg itself and not from a lookup, so this works even when the target
    // has left the tile. tellTarget likewise takes the scout's name from the leg.
    void tellScout(int kind) const {
        sendMail(world, scout.user_id(), kind, MailParameters{scout.target_player_info().name()}.at(scout.dest()));
    }
    void tellTarget(int64_t userId, int kind) const {
        sendMail(world, userId, kind, MailParameters{scout.player_info().name()}.at(scout.dest()));
    }
    // Adds what all successful reports share. The level is that of the scout's owner at the time
    // of the report, and only success counts as a deed.
    void succeed(int kind, Json findings) const {
        Player& player = upToDate(world, scout.user_id());
        findings["position"] = report::position(scout.dest());
        findings["scoutLevel"] = techLevel(player, SCOUT_TECH);
        report::send(world, scout.user_id(), kind, findings);
        tellDeed(world, player, {Deed::scouted});
    }
};

void scoutHeadquarters(const World& world, const Errand& errand) {
    int area = errand.scout.dest().d();
    Headquarters headquarters = headquartersOf(world, area);
    int64_t allianceId = allianceOf(*world.findPlayer(errand.scout.user_id()));
    // Must come before the comparison of alliances below, which makes sense only for a scout whose
    // owner is in an alliance. Membership is judged now, not when the scout was sent.
    if (!allianceId) return errand.tellScout(MailKind::scoutAllianceChanged);
    if (headquarters.phase == KingDomState::TRUCE) return errand.tellScout(MailKind::scoutHeadquartersInTruce);
    if (headquarters.allianceId == allianceId) return errand.tellScout(MailKind::scoutOwnHeadquarters);
    // Without a king there is nobody to describe in the findings or to notify, and the lookup of
    // the king below needs a valid id.
    if (!headquarters.kingId) return errand.tellScout(MailKind::headquartersEmpty);

    Garrison garrison = Garrison::ofHeadquarters(world, area);
    // The king counts as present only if one of the king's own legs in the garrison has the
    // commander with it.
    bool kingIsThere = std::ranges::any_of(
        garrison.stationed, [&](const Leg& leg) { return leg.user_id() == headquarters.kingId && hasCommander(leg); });
    Json findings{{"targetPlayerInfo", report::player(*world.findPlayer(headquarters.kingId), kingIsThere)}};
    addGarrison(findings, garrison);
    errand.succeed(MailKind::tileScouted, findings);
    errand.tellTarget(headquarters.kingId, MailKind::myHeadquartersScouted);
}

}  // namespace

void reportScouting(World& world, const Leg& scout) {
    Errand errand{world, scout};
    if (isToHeadquarters(scout)) return scoutHeadquarters(world, errand);
    TileContent content = contentAt(world, scout.dest());
    // The tile may have changed hands while the scout was on its way. Its owner must still be the
    // player the scout was sent against, or the report would be about somebody else.
    if (content.userId != scout.target_user_id()) return errand.tellScout(MailKind::scoutTargetGone);
    // Brought up to date first, because the shield, the buffs and the findings are all read from
    // this player.
    const Player& target = upToDate(world, content.userId);
    bool city = content.kind == TileContent::city;
    if (areAllies(target, *world.findPlayer(scout.user_id()))) return errand.tellScout(MailKind::scoutTargetAllied);
    // A shield covers only the city, while antiScout also covers camps. The shield is tested
    // first, so a city with both sends the mails about the truce. A target that has become an
    // ally, above, is told nothing.
    if (city && hasShield(target)) {
        errand.tellScout(MailKind::scoutTargetInTruce);
        errand.tellTarget(content.userId, MailKind::truceRepelledScouts);
    } else if (runs(target, BuffDescIdConfig::antiScout)) {
        errand.tellScout(MailKind::scoutsRepelled);
        errand.tellTarget(content.userId, MailKind::repelledScouts);
    } else if (city) {
        errand.succeed(MailKind::cityScouted, findingsInCity(world, target));
        errand.tellTarget(content.userId, MailKind::myCityScouted);
    } else {
        errand.succeed(MailKind::tileScouted, findingsOnTile(target, findLeg(world, content.marchId).value()));
        errand.tellTarget(content.userId, MailKind::myTileScouted);
    }
}

}  // namespace server
