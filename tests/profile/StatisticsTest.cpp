// What a battle adds to statistics and rankings.
#include "proto/requests/Profile.h"
#include "rules/Statistics.h"
#include "server/Statistics.h"
#include "tests/march/Front.h"

using Statistics = Front;

TEST_F(Statistics, ABattleCountsForBothSidesAndRanksTheWinnersAlliance) {
    ASSERT_EQ(send(LIND, march(rules::MARCH_ATTACK, city(OSKAR), {{1, 6000}, {5, 1500}})), 0);
    arrive(LIND);
    const std::tuple<int64_t, const char*, int64_t> counts[] = {
        {LIND, "ATTACK_WIN_COUNT", 1}, {LIND, "DESTROYED_STRONGHOLD_COUNT", 1}, {LIND, "DESTROYED_TRAPS_COUNT", 200},
        {LIND, "WAR_WIN_COUNT", 0},    {OSKAR, "DEFEND_LOST_COUNT", 1},         {OSKAR, "LOSE_TRAPS_COUNT", 200},
        {OSKAR, "BATTLE_WIN_COUNT", 0}};
    for (auto [userId, property, count] : counts)
        EXPECT_EQ(server::statisticOf(*world->look(userId), property), count) << property;

    msg::QueryLeaderBoardReq req;
    req.set_type(rules::RANKED_ALLIANCES);
    req.set_property("BATTLE_WIN_COUNT");
    EXPECT_EQ(act(*world, NADIA, msg::REQUEST_LEADER_BOARD, req).rank(), 0);
    EXPECT_EQ(act(*world, VIKTOR, msg::REQUEST_LEADER_BOARD, req).rank(), rules::UNRANKED);
}
