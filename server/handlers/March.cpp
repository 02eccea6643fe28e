// Requests about marches and garrisons.
#include <algorithm>
#include <cstdio>
#include <map>

#include "proto/requests/March.h"
#include "rules/Items.h"
#include "rules/Marches.h"
#include "rules/Numbers.h"
#include "server/Alliance.h"
#include "server/Control.h"
#include "server/Handler.h"
#include "server/Items.h"
#include "server/Kingdom.h"
#include "server/Map.h"
#include "server/march/Garrison.h"
#include "server/march/News.h"

namespace server::march {

namespace {

int send(World& world, Player& player, const msg::DispatchTroopReq& req, msg::MarchTroopResp& resp) {
    return dispatch(world, player, req, resp.mutable_march_info());
}

int callBack(World& world, Player& player, const msg::RecallTroopReq& req, msg::MarchTroopResp&) {
    return recall(world, player, req.march_id());
}

int speedUp(World& world, Player& player, const msg::SpeedUpMarchReq& req, msg::SpeedUpMarchResp& resp) {
    std::optional<Leg> leg = findLeg(world, req.march_id());
    if (!leg || leg->user_id() != idOf(player)) return noSuchMarch;
    bool inArmy = leg->march_type() == rules::MARCH_RALLY_OCCUPY && !leg->is_back();
    if (!rules::isWalking(leg->march_type()) || inArmy) return cannotSpeedUp;
    const rules::Item& item = rules::getItem(req.item_id());
    if (item.kind != rules::Item::Kind::marchSpeedUp) return badRequest;
    if (int why = spendItem(player, req.item_id())) return why;

    // On the map, the march stays where it is now, and moves faster from there.
    double left = double(*rules::getEndTime(*leg)) - world.now();
    int64_t saved = rules::MathCeil(left * item.share());
    double pace = leg->has_multiply() ? leg->multiply() : 1;
    leg->set_speed_up(leg->speed_up() + saved);
    leg->set_multiply(left > double(saved) ? pace * (left - double(saved)) / left : pace);
    keepLeg(world, *leg);
    tellChange(world, *leg);
    resp.set_speed_up(leg->speed_up());
    resp.set_multiply(leg->multiply());
    resp.set_start_time(leg->start_time());
    return done;
}

// Returns a march. It is no error if it has ended: a push tells the client.
int summarize(World& world, Player&, const msg::GetMarchSummaryInfoReq& req, msg::GetMarchSummaryInfoResp& resp) {
    for (Leg& leg : legsInSight(world))
        if (leg.march_id() == req.march_id()) *resp.mutable_march() = std::move(leg);
    return done;
}

// --- garrisons, which only allies can see

bool holdsHeadquarters(const World& world, const Player& player) {
    return allianceOf(player) && allianceOf(player) == headquartersOf(world, cityOf(player).d).allianceId;
}

int listGarrison(World& world, Player& player, const msg::QueryReinforceReq& req, msg::QueryReinforceResp& resp) {
    if (req.wonder() && !holdsHeadquarters(world, player)) return done;
    Garrison garrison = req.wonder() ? Garrison::ofHeadquarters(world, cityOf(player).d) : Garrison::ofCity(world, player);
    for (Leg& leg : garrison.all()) {
        *leg.mutable_player_info() = playerInfo(world, *world.findPlayer(leg.user_id()));
        leg.clear_dest();                                  // the client knows the place
        leg.mutable_player_info()->clear_alliance_info();  // clients read a march's flat fields, such as `alliance_id`
        if (!req.wonder()) {
            // The embassy distinguishes marches by their times, and shows only allies.
            leg.clear_march_type();
            leg.mutable_player_info()->clear_alliance_abbr();
        }
        *resp.add_reinforces() = std::move(leg);
    }
    return done;
}

int countGarrison(World& world, Player& player, const msg::QueryReinforceCapacityReq& req,
                  msg::QueryReinforceCapacityResp& resp) {
    const Player* host = world.findPlayer(req.user_id());
    if (!req.wonder() && !(host && (host == &player || areAllies(player, *host)))) return alliesChanged;
    Garrison garrison = req.wonder() ? Garrison::ofHeadquarters(world, cityOf(player).d) : Garrison::ofCity(world, *host);
    // During a truce, not even the holders can reinforce the headquarters. Refuses before the player chooses troops.
    if (req.wonder() && !(garrison.allianceId && garrison.allianceId == allianceOf(player))) return cannotReinforceHeadquarters;
    resp.set_reinforce_capacity(garrison.capacity);
    resp.set_reinforce_count(countTroops(garrison.all()));
    return done;
}

// Sends reinforcements home, by order of their owner or their host, which is the king at the headquarters. Those that have
// already left are skipped.
int sendHome(World& world, Player& player, const msg::SendReinforceHomeReq& req, msg::CommonResp&) {
    for (int64_t marchId : req.marches()) {
        std::optional<Leg> leg = findLeg(world, marchId);
        if (!leg) continue;
        int64_t host = isToHeadquarters(*leg) ? headquartersOf(world, leg->dest().d()).kingId : leg->target_user_id();
        bool may = host == idOf(player) || leg->user_id() == idOf(player);
        if (leg->march_type() != rules::MARCH_ENCAMP_REINFORCE || !may) return noSuchMarch;
        goHome(world, *leg);
    }
    return done;
}

const Handler answers[] = {
    {msg::REQUEST_MATCH_ATTACK_ID, send},          {msg::REQUEST_MATCH_RECALL_ID, callBack},
    {msg::REQUEST_MATCH_SPEEDUP_ID, speedUp},      {msg::REQUEST_GET_MARCH_SUMMARY_INFO, summarize},
    {msg::REQUEST_QUERY_REIINFORCE, listGarrison}, {msg::REQUEST_QUERY_REINFORCE_MAXNUM, countGarrison},
    {msg::REQUEST_REINFORCE_END_BACK, sendHome},
};

// --- for scenarios: march PLAYER KIND X Y [UNIT:COUNT]... [commander]; for a transport, UNIT is a resource

constexpr int RALLY_TIME = 300;  // seconds
const std::map<std::string, rules::MarchType> kindsByName{
    {"occupy", rules::MARCH_OCCUPY},       {"transport", rules::MARCH_RESOURCE_HELP}, {"scout", rules::MARCH_SCOUT},
    {"reinforce", rules::MARCH_REINFORCE}, {"attack", rules::MARCH_ATTACK},           {"rally", rules::MARCH_ENCAMP_RALLY},
    {"join", rules::MARCH_RALLY}};

std::string march(World& world, std::istream& words) {
    int64_t userId = 0;
    std::string kind;
    Place place;
    words >> userId >> kind >> place.x >> place.y;
    const Player* player = world.findPlayer(userId);
    if (!words || !player || !kindsByName.contains(kind)) return "expected a player, a kind and a place";
    place.d = cityOf(*player).d;
    msg::DispatchTroopReq req;
    req.set_march_type(kindsByName.at(kind));
    *req.mutable_dest() = place.point();
    if (TileContent content = contentAt(world, place); content.kind == TileContent::city) req.set_target_id(content.userId);
    if (kind == "rally") req.set_rally_time(RALLY_TIME);
    if (kind == "join") req.set_rally_id(req.target_id());  // the rally of the city's owner
    for (std::string word; words >> word;) {
        int unit = 0;
        long count = 0;
        if (word == "commander") {
            req.mutable_troop_info()->set_hero_id(player->game().hero_syns().hero_id());
        } else if (std::sscanf(word.c_str(), "%d:%ld", &unit, &count) != 2) {
            return "unknown word " + word;
        } else if (kind == "transport") {
            req.mutable_resource_info()->add_resource_type(unit);
            req.mutable_resource_info()->add_resource_num(count);
        } else {
            req.mutable_troop_info()->add_troop_types(unit);
            req.mutable_troop_info()->add_troops_num(count);
        }
    }
    int result = act(world, userId, msg::REQUEST_MATCH_ATTACK_ID.id, req.SerializeAsString()).result;
    return result == done ? "" : "is refused with " + std::to_string(result);
}
const Command command{"march", march};

}  // namespace

}  // namespace server::march
