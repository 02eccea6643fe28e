// The rankings of a kingdom, and the statistics and ranks of one player or alliance. Those with 0 points are not ranked.
#include <algorithm>

#include "proto/requests/Alliance.h"
#include "proto/requests/Profile.h"
#include "rules/Statistics.h"
#include "server/Alliance.h"
#include "server/Handler.h"
#include "server/Players.h"
#include "server/Profile.h"
#include "server/Statistics.h"

namespace server::rankings {

namespace {

constexpr size_t PLACES_TOLD = 100;

// `id` is a player's or an alliance's, depending on the type that `rank` was given.
struct Entry {
    int64_t id, point;
};
using Ranking = std::vector<Entry>;

// Computes a ranking afresh from all players, with nothing kept between calls. Types other than
// RANKED_ALLIANCES are ranked as players, so requests check theirs with `isType` first.
Ranking rank(const World& world, int kingdom, int type, const std::string& property) {
    std::map<int64_t, int64_t> points;
    if (type == rules::RANKED_ALLIANCES)
        for (auto [id, alliance] : world.each<state::Alliance>())
            if (alliance->kingdom() == kingdom) points[id] = statisticOf(world, id, property);
    // An alliance's points are its own statistic plus its members' shares: 50 of its own with
    // shares of 30 and 20 make 100. Players without an alliance have id 0 and are skipped.
    for (const auto& [id, player] : world.all()) {
        bool forAlliance = type == rules::RANKED_ALLIANCES;
        int64_t counted = forAlliance ? allianceOf(player) : id;
        if (counted && kingdomOf(player) == kingdom)
            points[counted] += forAlliance ? shareOf(player, property) : statisticOf(player, property);
    }
    Ranking ranking;
    for (auto [id, point] : points)
        if (point > 0) ranking.push_back({id, point});
    // The map yields ids in rising order and the sort is stable, so equal points go by id: with 40
    // points each, 7 comes before 9. Places thus stay the same from call to call.
    std::ranges::stable_sort(ranking, std::greater(), &Entry::point);
    return ranking;
}

// Counts from 0, so a place is also an index into the ranking. Check for UNRANKED before using it
// that way.
int placeOf(const Ranking& ranking, int64_t id) {
    auto found = std::ranges::find(ranking, id, &Entry::id);
    return found == ranking.end() ? rules::UNRANKED : int(found - ranking.begin());
}

// The type must be the one the ranking was made with, as it decides whether the id is looked up as
// an alliance or a player.
void describe(const World& world, int type, const Entry& entry, msg::LeaderBoardInfo& line) {
    line.set_point(entry.point);
    if (type == rules::RANKED_ALLIANCES) {
        const auto& alliance = world.find<state::Alliance>(entry.id)->info();
        line.set_name(alliance.name());
        line.set_alliance_abbr(alliance.abbr());
    } else {
        writeName(world, entry.id, line);
    }
}

// Takes any repeated field whose entries have a property and a point. For the leaderboards,
// `point` carries a place instead of a score.
void add(auto* statistics, const std::string& property, int64_t point) {
    auto& entry = *statistics->Add();
    entry.set_property(property);
    entry.set_point(point);
}

bool isType(int type) { return type == rules::RANKED_PLAYERS || type == rules::RANKED_ALLIANCES; }

int summary(World& world, Player& player, const msg::QueryLeaderBoardSummaryReq& req, msg::QueryLeaderBoardSummaryResp& resp) {
    if (!isType(req.type())) return badRequest;
    for (const auto& [row, kind] : rules::rankingsOf(req.type())) {
        Ranking ranking = rank(world, kingdomOf(player), req.type(), kind.property);
        // Leaves out rankings that have no one in them, as `front` below needs an entry.
        if (ranking.empty()) continue;
        auto& first = *resp.add_summaries();
        first.set_property(kind.property);
        describe(world, req.type(), ranking.front(), *first.mutable_leader_board_info());
    }
    return done;
}

int board(World& world, Player& player, const msg::QueryLeaderBoardReq& req, msg::QueryLeaderBoardResp& resp) {
    if (!isType(req.type())) return badRequest;
    Ranking ranking = rank(world, kingdomOf(player), req.type(), req.property());
    // Looks up the place before the list is cut, so a player at place 150 still learns it. For
    // alliances, it is the place of the player's own.
    resp.set_rank(placeOf(ranking, req.type() == rules::RANKED_ALLIANCES ? allianceOf(player) : idOf(player)));
    // The minimum keeps `resize` from growing a short list: 40 entries stay 40, instead of gaining
    // 60 empty ones.
    ranking.resize(std::min(ranking.size(), PLACES_TOLD));
    for (const Entry& entry : ranking) describe(world, req.type(), entry, *resp.add_leader_boards());
    return done;
}

int ofPlayer(World& world, Player&, const msg::QueryUserStatusReq& req, msg::QueryUserStatusResp& resp) {
    const Player* player = world.findPlayer(req.user_id());
    if (!player) return noSuchPlayer;
    // Statistics of 0 are left out, while the rankings below are listed even if the player is
    // unranked.
    for (const auto& section : rules::profileStatistics)
        for (const auto& [row, kind] : section)
            if (int64_t point = statisticOf(*player, kind.property)) add(resp.mutable_statistics(), kind.property, point);
    for (const auto& [row, kind] : rules::personalRankings)
        add(resp.mutable_leaderboardes(), kind.property,
            placeOf(rank(world, kingdomOf(*player), rules::RANKED_PLAYERS, kind.property), idOf(*player)));
    return done;
}

int ofAlliance(World& world, Player& player, const msg::QueryAllianceStatusReq& req, msg::QueryAllianceStatusResp& resp) {
    const auto alliance = world.find<state::Alliance>(req.alliance_id());
    if (!alliance) return noSuchAlliance;
    // Profiles are made for the asking player, so only allies may see who is online.
    for (const Player* member : membersOf(world, req.alliance_id())) *resp.add_users() = profileOf(world, *member, player);
    for (const auto& [row, kind] : rules::allianceRankings) {
        Ranking ranking = rank(world, alliance->kingdom(), rules::RANKED_ALLIANCES, kind.property);
        int place = placeOf(ranking, req.alliance_id());
        add(resp.mutable_leaderboardes(), kind.property, place);
        // Takes the points from the same ranking as the place, so the two agree. An unranked
        // alliance has no entry to read.
        if (place != rules::UNRANKED) add(resp.mutable_statistics(), kind.property, ranking[size_t(place)].point);
    }
    return done;
}

const Handler answers[] = {{msg::REQUEST_LEADER_BOARD_SUMMARY, summary},
                           {msg::REQUEST_LEADER_BOARD, board},
                           {msg::REQUEST_QUERY_USER_STATUS, ofPlayer},
                           {msg::REQUEST_QUERY_ALLI_STATS, ofAlliance}};

}  // namespace

}  // namespace server::rankings
