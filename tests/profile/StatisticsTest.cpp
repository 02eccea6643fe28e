// How battles change statistics and rankings.
#include "proto/requests/Profile.h"
#include "rules/Statistics.h"
#include "server/Statistics.h"
#include "tests/march/WarFixture.h"

using Statistics = WarFixture;

// Follows one attack through the counters of both players and then through the ranking of
// alliances. What one side destroys, the other must lose: both have 200 traps in their counts.
TEST_F(Statistics, CountABattleForBothSidesAndRankTheWinners) {
    ASSERT_EQ(send(LIND, march(rules::MARCH_ATTACK, city(OSKAR), {{1, 6000}, {5, 1500}})), 0);
    arrive(LIND);
    // The rows with 0 matter as well: an attack by a single player is no war, and the loser must
    // not get a victory.
    const std::tuple<int64_t, const char*, int64_t> counts[] = {
        {LIND, "ATTACK_WIN_COUNT", 1}, {LIND, "DESTROYED_STRONGHOLD_COUNT", 1}, {LIND, "DESTROYED_TRAPS_COUNT", 200},
        {LIND, "WAR_WIN_COUNT", 0},    {OSKAR, "DEFEND_LOST_COUNT", 1},         {OSKAR, "LOSE_TRAPS_COUNT", 200},
        {OSKAR, "BATTLE_WIN_COUNT", 0}};
    for (auto [userId, property, count] : counts)
        EXPECT_EQ(server::statisticOf(*world->findPlayer(userId), property), count) << property;

    msg::QueryLeaderBoardReq req;
    req.set_type(rules::RANKED_ALLIANCES);
    req.set_property("BATTLE_WIN_COUNT");
    // Nadia took no part in the battle and still gets rank 0, because alliances are ranked here
    // and not players. An alliance without a victory has no rank.
    EXPECT_EQ(act(*world, NADIA, msg::REQUEST_LEADER_BOARD, req).rank(), 0);
    EXPECT_EQ(act(*world, VIKTOR, msg::REQUEST_LEADER_BOARD, req).rank(), rules::UNRANKED);
}

TEST_F(Statistics, CountARallyAsOneBattleOfItsAlliance) {
    // Returns the points of all lines of a board, so a comparison with a list of one number also
    // shows that no other alliance is on it.
    auto points = [this](const char* property) {
        std::vector<int64_t> points;
        msg::QueryLeaderBoardReq req;
        req.set_type(rules::RANKED_ALLIANCES);
        req.set_property(property);
        auto board = act(*world, LIND, msg::REQUEST_LEADER_BOARD, req);
        for (const auto& line : board.leader_boards()) points.push_back(line.point());
        return points;
    };
    // Puts a second player on the defending side before the rally sets out.
    ASSERT_EQ(send(VIKTOR, march(rules::MARCH_REINFORCE, city(OSKAR), {{1, 10}})), 0);
    ASSERT_EQ(send(LIND, march(rules::MARCH_ENCAMP_RALLY, city(OSKAR), {{1, 6000}, {5, 1500}})), 0);
    ASSERT_EQ(send(NADIA, joining(LIND, {{1, 8000}})), 0);
    ASSERT_EQ(send(INES, joining(LIND, {{1, 8000}})), 0);
    world->advance(1000);
    // Each of the three attackers gets the victory in full.
    for (int64_t userId : {LIND, NADIA, INES}) EXPECT_EQ(server::statisticOf(*world->findPlayer(userId), "WAR_WIN_COUNT"), 1);
    // On the boards the same rally counts 1 and not 3, although three members took part. The
    // defeat of the defenders, who are two, also counts once.
    for (auto property : {"WAR_WIN_COUNT", "BATTLE_WIN_COUNT", "DESTROYED_STRONGHOLD_COUNT", "BATTLE_LOST_COUNT"})
        EXPECT_EQ(points(property), std::vector<int64_t>{1}) << property;
}
