// What players ask about marches: to send, hurry and recall them, and who stands in a garrison.
#include <algorithm>

#include "proto/requests/March.h"
#include "rules/Items.h"
#include "rules/Marches.h"
#include "rules/Numbers.h"
#include "server/Alliance.h"
#include "server/Answer.h"
#include "server/Items.h"
#include "server/Kingdom.h"
#include "server/Map.h"
#include "server/march/Garrison.h"
#include "server/march/News.h"
#include "server/march/Refusals.h"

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

    // The figure keeps its place and moves faster from there.
    double left = double(*rules::getEndTime(*leg)) - world.now();
    int64_t saved = rules::MathCeil(left * item.share());
    double pace = leg->has_multiply() ? leg->multiply() : 1;
    leg->set_speed_up(leg->speed_up() + saved);
    leg->set_multiply(left > double(saved) ? pace * (left - double(saved)) / left : pace);
    keepLeg(world, *leg);
    tellFaster(world, *leg);
    resp.set_speed_up(leg->speed_up());
    resp.set_multiply(leg->multiply());
    resp.set_start_time(leg->start_time());
    return done;
}

// One that is gone is no error: the map is about to say so.
int summarize(World& world, Player&, const msg::GetMarchSummaryInfoReq& req, msg::GetMarchSummaryInfoResp& resp) {
    for (Leg& leg : legsInSight(world)) {
        const Player* owner = world.look(leg.user_id());
        if (!owner || leg.march_id() != req.march_id()) continue;
        *leg.mutable_player_info() = playerInfo(world, *owner);
        *resp.mutable_march() = std::move(leg);
    }
    return done;
}

// --- garrisons, which only friends may count

bool holdsHeadquarters(const World& world, const Player& player) {
    return allianceOf(player) && allianceOf(player) == headquartersOf(world, cityOf(player).d).allianceId;
}

int listGarrison(World& world, Player& player, const msg::QueryReinforceReq& req, msg::QueryReinforceResp& resp) {
    if (req.wonder() && !holdsHeadquarters(world, player)) return done;
    Garrison garrison = req.wonder() ? Garrison::ofHeadquarters(world, cityOf(player).d) : Garrison::ofCity(world, player);
    for (Leg& leg : garrison.all()) {
        *leg.mutable_player_info() = playerInfo(world, *world.look(leg.user_id()));
        leg.clear_dest();                                  // who asks knows the place
        leg.mutable_player_info()->clear_alliance_info();  // a march names his alliance and rank in plain fields
        if (!req.wonder()) {
            leg.clear_march_type();  // an embassy goes by the time, and has only allies
            leg.mutable_player_info()->clear_alliance_abbr();
        }
        *resp.add_reinforces() = std::move(leg);
    }
    return done;
}

int countGarrison(World& world, Player& player, const msg::QueryReinforceCapacityReq& req,
                  msg::QueryReinforceCapacityResp& resp) {
    const Player* host = world.look(req.user_id());
    if (!req.wonder() && !(host && (host == &player || areAllies(player, *host)))) return alliesChanged;
    Garrison garrison = req.wonder() ? Garrison::ofHeadquarters(world, cityOf(player).d) : Garrison::ofCity(world, *host);
    // In a truce not even its holders may send troops there, and choosing them would be for nothing.
    if (req.wonder() && !(garrison.allianceId && garrison.allianceId == allianceOf(player))) return cannotReinforceHeadquarters;
    resp.set_reinforce_capacity(garrison.capacity);
    resp.set_reinforce_count(countTroops(garrison.all()));
    return done;
}

// The king is the host at the headquarters. Who has left meanwhile needs no sending.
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

const Answer answers[] = {
    {msg::REQUEST_MATCH_ATTACK_ID, send},          {msg::REQUEST_MATCH_RECALL_ID, callBack},
    {msg::REQUEST_MATCH_SPEEDUP_ID, speedUp},      {msg::REQUEST_GET_MARCH_SUMMARY_INFO, summarize},
    {msg::REQUEST_QUERY_REIINFORCE, listGarrison}, {msg::REQUEST_QUERY_REINFORCE_MAXNUM, countGarrison},
    {msg::REQUEST_REINFORCE_END_BACK, sendHome},
};

}  // namespace

}  // namespace server::march
