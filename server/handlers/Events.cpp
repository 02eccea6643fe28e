// Requests about events: which ones there are, the player's standing in one, and the results of the last one.
#include <algorithm>

#include "proto/common.pb.h"
#include "proto/requests/Event.h"
#include "rules/Kingdoms.h"
#include "server/Alliance.h"
#include "server/Handler.h"
#include "server/Players.h"
#include "server/events/Runs.h"

namespace server::events {

using rules::EntrantKind;

namespace {

// Applies to each board separately, so an answer holds up to 10 players and 10 alliances.
constexpr size_t PLACES_TOLD = 10;

void write(msg::EventWindow* told, const EventWindow& window) {
    told->set_event_id(window.eventId);
    told->set_start_time(window.startTime);
    told->set_end_time(window.endTime);
}

// Relies on the event kinds being numbered without gaps, from KINGDOM_EVENT to HELL_EVENT. It must
// be asked before a client's number is cast to EventKind.
bool isKind(int number) { return number >= KINGDOM_EVENT && number <= HELL_EVENT; }

// An unknown kingdom gets an empty name, so callers can pass an id without checking it.
std::string nameOfKingdom(int kingdom) {
    const auto* nation = rules::nationConfig.find(kingdom);
    return nation ? nation->nationNameEn : "";
}

int list(World& world, Player& player, const msg::CommonReq&, msg::GetEventListResp& resp) {
    auto tell = [&](EventKind kind, msg::EventWindow* now, msg::EventWindow* next) {
        // One lookup yields both the current and the next window, so the two are taken at the same
        // moment and cannot contradict each other.
        EventsAround events = eventsAround(kind, kingdomOf(player), world.now());
        write(now, events.now);
        write(next, events.next);
    };
    tell(KINGDOM_EVENT, resp.mutable_kingdom_event(), resp.mutable_next_kingdom_event());
    tell(ALLIANCE_EVENT, resp.mutable_alliance_event(), resp.mutable_next_alliance_event());
    tell(SOLO_EVENT, resp.mutable_solo_event(), resp.mutable_next_solo_event());
    tell(HELL_EVENT, resp.mutable_hell_event(), resp.mutable_next_hell_event());
    resp.set_enemy_kingdom_id(enemyOf(kingdomOf(player)));
    return done;
}

// Returns the points that a member has scored for an alliance. Data of earlier versions has only the total.
int64_t contributionOf(const state::Entrant& member, int64_t allianceId) {
    // Three cases: with a total of 300 and entries of 200 for alliance 7 and 100 for alliance 9,
    // alliance 7 gets 200 and alliance 8 gets 0. Only when there are no entries at all does the
    // total of 300 count.
    const auto& contributed = member.contributed();
    auto found = contributed.find(allianceId);
    if (found != contributed.end()) return found->second;
    return contributed.empty() ? member.points() : 0;
}

// Reports on the current event only. The player's own entry and that of the alliance come from the
// same run, so both belong to one event.
int standing(World& world, Player& player, const msg::GetEventReq& req, msg::GetEventResp& resp) {
    if (!isKind(req.event_type())) return badRequest;
    auto kind = EventKind(req.event_type());
    EventWindow now = eventsAround(kind, kingdomOf(player), world.now()).now;
    const auto& run = runOf(world, kind, now);
    auto own = standingOf(world, run, EntrantKind::solo, player),
         alliance = standingOf(world, run, EntrantKind::alliance, player);
    resp.set_self_level(own.level());
    resp.set_self_points(own.points());
    resp.set_self_alliance_level(alliance.level());
    resp.set_self_alliance_points(alliance.points());
    for (const Player* member : membersOf(world, allianceOf(player))) {
        auto& told = *resp.add_alliance_members();
        told.set_user_name(nameOf(*member));
        // The alliance id is passed along so that points which a member scored for a former
        // alliance do not appear here.
        told.set_points(contributionOf(standingOf(world, run, EntrantKind::solo, *member), allianceOf(player)));
    }
    resp.set_enemy_kingdom_id(enemyOf(kingdomOf(player)));
    // Reads the id back from the answer, so it must follow the line that sets it.
    resp.set_enemy_kindom_name(nameOfKingdom(resp.enemy_kingdom_id()));
    return done;
}

// Sums the points of the run's players by kingdom and names two kingdoms, the winner first. Others
// that took part are added up but not told.
void rankKingdoms(const state::EventRun& run, int own, msg::GetEventHistoryResp& resp) {
    std::map<int, int64_t> points;
    for (const auto& entrant : run.players()) points[entrant.kingdom()] += entrant.points();
    int enemy = enemyOf(own);
    // A kingdom without entrants counts as 0, because the map creates the missing entry. Only a
    // strictly higher sum swaps the two: 800 against 500 puts the enemy first, while 500 against
    // 500 leaves the player's kingdom in front.
    if (points[enemy] > points[own]) std::swap(own, enemy);
    for (int kingdom : {own, enemy}) resp.add_kingdom_rank()->set_kingdom_name(nameOfKingdom(kingdom));
}

// Returns the current name and tag; the saved ones if the player or the alliance is gone.
std::pair<std::string, std::string> nameAndTag(const World& world, EntrantKind entrants, const state::Entrant& entrant) {
    // The kind decides where the id is looked up, so the id of an alliance is never taken for that
    // of a player. If the lookup finds nothing, control falls through to the saved names.
    if (const Player* player = entrants == EntrantKind::solo ? world.findPlayer(entrant.id()) : nullptr)
        return {nameOf(*player), player->game().user_info().user_alliance_info().abbr()};
    if (const auto alliance = entrants == EntrantKind::alliance ? world.find<state::Alliance>(entrant.id()) : nullptr)
        return {alliance->info().name(), alliance->info().abbr()};
    return {entrant.name(), entrant.abbr()};
}

// Returns the best players and alliances of the last event, or nothing if nobody has scored.
int history(World& world, Player& player, const msg::GetEventHistoryReq& req, msg::GetEventHistoryResp& resp) {
    if (!isKind(req.event_type())) return badRequest;
    auto kind = EventKind(req.event_type());
    int kingdom = kingdomOf(player);
    EventWindow last = eventsAround(kind, kingdom, world.now()).last;
    const auto& run = runOf(world, kind, last);
    // A run without an event id ends here, before anything is written, so the client gets a
    // successful but empty answer.
    if (!run.event_id()) return done;

    auto best = [&](EntrantKind entrants) {
        auto board = boardOf(run, entrants, kingdom);
        // The minimum keeps resize from growing the board: 25 entries become 10, but 3 stay 3.
        // Growing would append null pointers, which the loops below would dereference.
        board.resize(std::min(board.size(), PLACES_TOLD));
        return board;
    };
    write(resp.mutable_event_info(), last);
    // No rank number is sent; the order of the entries is the ranking, so it must stay as boardOf
    // returns it.
    for (const auto* entrant : best(EntrantKind::solo)) {
        auto& place = *resp.add_user_rank();
        auto [name, tag] = nameAndTag(world, EntrantKind::solo, *entrant);
        place.set_user_name(name);
        place.set_alliance_abbr(tag);
        place.set_kingdom_name(nameOfKingdom(entrant->kingdom()));
    }
    for (const auto* entrant : best(EntrantKind::alliance)) {
        auto& place = *resp.add_alliance_rank();
        auto [name, tag] = nameAndTag(world, EntrantKind::alliance, *entrant);
        place.set_alliance_name(name);
        place.set_alliance_abbr(tag);
        place.set_kingdom_name(nameOfKingdom(entrant->kingdom()));
    }
    // Only this kind of event compares kingdoms; for the others the list of kingdoms stays empty.
    if (kind == KINGDOM_EVENT) rankKingdoms(run, kingdom, resp);
    return done;
}

// These objects tie each request id to its function; a new request about events needs an entry
// here.
const Handler answers[] = {
    {msg::REQUEST_EVENT_LIST, list}, {msg::REQUEST_EVENT, standing}, {msg::REQUEST_EVENT_HISTORY, history}};

}  // namespace

}  // namespace server::events
