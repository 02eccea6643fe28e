/*
 * Fails with each difference between the client's data and a fresh full sync of the server's
 * player.
 */
#include "tests/GameTest.h"

#include "tools/pilot/ConsistencyCheck.h"

void GameTest::expectClientMatchesServer(const server::Player& player) {
    auto state = server::fullSyncOf(world, *world.editPlayer(player.game().user_info().id()));
    for (const std::string& difference : ConsistencyCheck::differences(state)) complaints.add(difference);
    EXPECT_EQ(complaints.take(), "");
}
