// How the client applies pushes about the player, allies and enemies.
#include "game/Data/CommaderData.h"
#include "game/Data/HospitalDataHelper.h"
#include "game/Data/NotifyModifyNum.h"
#include "game/Data/RadarDataHelper.h"
#include "game/Data/RallyDataHelper.h"
#include "game/Data/TroopTrapData.h"
#include "proto/hero.pb.h"
#include "proto/push.pb.h"
#include "proto/requests/Comment.h"
#include "proto/requests/March.h"
#include "proto/sync.pb.h"
#include "rules/Troops.h"
#include "tests/GameTest.h"

namespace Notices = RequestNotifyManager;

namespace {

// Adds nothing to GameTest but a suite name for these tests. Calling toasts() also empties what it
// returns, so each check covers just the toasts since the previous call.
class PushHandler : public GameTest {};

}  // namespace

// One rally goes through its whole life here, and each push builds on the state left by the one
// before, so the steps can't be reordered.
TEST_F(PushHandler, UpdatesRalliesAndAnnouncesThemInToasts) {
    enter("busy");
    const auto& rallies = RallyDataHelper::rallies();
    auto push = [](const std::string& text) { Notices::onAlliancePush(message<msg::AllianceNotifyMessageResp>(text)); };
    push(
        "rallies { rally_info { rally_id: 9 march_type: 12 player_info { player_id: 9 name: 'Ida' }"
        "  target_player_info { name: 'Otto' } max_troop_num: 100000 }"
        "  rally_marches { user_id: 9 march_id: 1 troop_info { troops_num: 50000 } }"
        "  rally_marches { user_id: 8 march_id: 1 troop_info { troops_num: 30000 } } }"
        "defend_rallies { rally_info { rally_id: 7 march_type: 7 } }");
    EXPECT_EQ(toasts(), "Ida发起了对Otto的集结,请大家准备参加战斗\n");
    // Both kinds count: rally 9 of the alliance and rally 7 against it.
    EXPECT_EQ(NotifyModifyNum::getWarNum(), 2);
    // The limit is 100000, and just the 30000 troops of user 8 are taken off it. Counting the
    // leader's 50000 as well would give 20000.
    EXPECT_EQ(rallies.getRallyCapacityById(9), 70000) << "the leader's own troops do not count";

    // The first entry has no march_info. It must neither raise a toast nor count as a member, so
    // one toast is expected for the two entries.
    push(
        "new_rally_member { rally_id: 9 } "
        "new_rally_member { rally_id: 9 march_info { user_id: 1048610 march_id: 4 march_type: 12 troop_info { troops_num: 80000 "
        "} } }");
    EXPECT_EQ(toasts(), "派往Ida的部队已经到达目的地\n");
    // 100000 - 30000 - 80000 would be -10000; the capacity stops at zero instead of going
    // negative.
    EXPECT_EQ(rallies.getRallyCapacityById(9), 0);
    push("modify_rally_member { rally_id: 9 march_info { user_id: 8 march_id: 1 march_type: 12 } }");
    EXPECT_EQ(rallies.getRallyDataById(9)->rally_marches().rbegin()->user_id(), 8) << "the changed march comes last";
    // The leader's march also has the id 1, so a march has to be matched by user and march id
    // together. Matching by march id alone would remove the leader too, and one member would be
    // left instead of two.
    push("cancel_rally_member { rally_id: 9 march_info { user_id: 8 march_id: 1 } }");
    EXPECT_EQ(rallies.getJoinPlayerNumById(9), 2) << "march 1 of the leader stays";
    // Drops toasts left from the last two pushes, so that the next check sees just the
    // cancellation.
    toasts();

    push("cancel_rallies: 9");
    EXPECT_EQ(toasts(), "Ida取消了针对Otto的集结,部队已开始返回\n");
    EXPECT_EQ(NotifyModifyNum::getWarNum(), 1);
}

TEST_F(PushHandler, SetsTheRadarToTheMostSeriousAlarm) {
    enter("grown");
    // Returns the alarm after each push. The radar keeps its marches between calls, so every
    // expected value depends on all pushes so far.
    auto push = [](const std::string& text) {
        Notices::onUserPush(message<msg::UserNotifyMessageResp>(text));
        return RadarDataHelper::getAlarm();
    };
    using namespace RadarDataHelper;
    // A march of type 5 and an entry without any content must both leave the alarm off. March 1 is
    // never withdrawn, yet the alarm is off again at the end.
    EXPECT_EQ(push("defends { scount_base_message { march_id: 1 march_type: 5 } } defends {}"), NO_ALARM);
    EXPECT_EQ(push("defends { scount_base_message { march_id: 2 march_type: 4 hero_name: 'Ida' } }"), BLUE);
    // March 2 is now listed twice, as a defend and as a conflict. The two lists are separate:
    // losing the conflict brings the alarm from RED back to BLUE, and only losing the defend ends
    // it.
    EXPECT_EQ(push("conflict_marches { scount_base_message { march_id: 2 march_type: 8 } }"), RED);
    EXPECT_EQ(push("lose_conflict_marches: 2"), BLUE) << "march 2 still comes to the city";
    EXPECT_EQ(push("lose_defendes: 2"), NO_ALARM);
    // Read once at the end, so it also proves that none of the other pushes raised a toast.
    EXPECT_EQ(toasts(), "收到从Ida派来的盟友部队!\n");
}

TEST_F(PushHandler, UpdatesTheArrivalOfAnEnemyThatSpeedsUp) {
    auto& besieged = enter("besieged");
    auto& enemy = world.create();
    enemy.mutable_game()->mutable_user_info()->set_name("Viktor");
    // The assignment replaces the whole march, so the sender and the positions have to be filled
    // in after it. Without the speedup the march would end at 1467374000 + 1000 = 1467375000.
    auto& march = *enemy.mutable_game()->mutable_troop_info()->add_march_info() =
        message<msg::MarchInfo>("march_id: 9001 march_type: 2 start_time: 1467374000 duration: 1000 target_user_id: 1048620");
    march.set_user_id(enemy.game().user_info().id());
    *march.mutable_dest() = besieged.game().user_info().position();
    *march.mutable_target_player_info()->mutable_position() = march.dest();
    // The request below spells this item id out as 48, so change both together.
    constexpr int half = 48;
    auto& item = *enemy.mutable_game()->add_items();
    item.set_item(half);
    item.set_item_num(1);
    int64_t id = enemy.game().user_info().id();
    world.commit();
    // The enemy sends this request, not the player who entered. The changed arrival can therefore
    // reach the player's radar only through a push.
    EXPECT_EQ(ask(id, msg::REQUEST_MATCH_SPEEDUP_ID, "march_id: 9001 item_id: 48"), 0);
    const auto& warning = RadarDataHelper::getRadarlist().begin()->second;
    EXPECT_EQ(warning.scount_base_message().end_time(), int64_t(NOON) + 300);

    // In a sync, this warning is the last one: the server lists the stored warnings first, and then those that it computes from
    // marches.
    const auto synced = server::fullSyncOf(world, besieged).troop_info().defends();
    // More warnings than are stored means that at least one was computed from a march, so the last
    // one is of that kind and reading it is valid.
    ASSERT_GT(synced.size(), besieged.game().troop_info().defends_size());
    EXPECT_EQ(synced.rbegin()->scount_base_message().end_time(), int64_t(NOON) + 300);
}

TEST_F(PushHandler, SubtractsTroopsLostInABattleOnlyOnce) {
    enter("grown");
    // Values from before the push, since the checks below compare differences and not absolute
    // numbers.
    int64_t power = UserData::getPower(), home = TroopTrapData::getOwnTroopNum(1), wounded = HospitalDataHelper::getWoundedNum();
    int64_t unit = rules::troopConfig.at(1).power;
    Notices::onUserPush(message<msg::UserNotifyMessageResp>(
        "battle_results { result: 4 in_strong_hold: true lose_troops { troop_type: 1 troop_num: 100 }"
        "  new_wounded_troops { id: 1 number: 30 } }"
        "battle_results { result: 1 march_id: 7 lose_troops { troop_type: 1 troop_num: 50 } }"));
    // Power falls for the dead and the wounded of both battles: 100 + 30 + 50 = 180 troops. At
    // home just the first battle counts, 100 + 30 = 130.
    EXPECT_EQ(UserData::getPower(), power - 180 * unit);
    EXPECT_EQ(TroopTrapData::getOwnTroopNum(1), home - 130) << "the other 50 were lost on a march";
    EXPECT_EQ(HospitalDataHelper::getWoundedNum(), wounded + 30);
    EXPECT_FALSE(UserData::getLastDefendVictory());
}

TEST_F(PushHandler, SubtractsTheExecutedCommandersPowerOnlyOnce) {
    const auto& player = enter("grown");
    int64_t power = UserData::getPower(), commanderPower = CommaderData::getCommanderPower();
    // Makes sure there is equipment to lose; otherwise the checks in the loop would pass without
    // proving anything.
    EXPECT_FALSE(CommaderData::getSingeleEquipment().empty());
    msg::UserNotifyMessageResp news;
    *news.mutable_hero_info() = player.game().hero_syns();
    for (int state :
         {CommaderData::HERO_CAUGHT, CommaderData::HERO_CAUGHT, CommaderData::HERO_KILLED, CommaderData::HERO_KILLED}) {
        news.mutable_hero_info()->set_hero_state(state);  // the server may send the same state again
        Notices::onUserPush(news);
        EXPECT_TRUE(CommaderData::getSingeleEquipment().empty());
        // Compared with the power from the start, not from the previous round, so a second
        // subtraction on the repeated HERO_KILLED would show. Being caught takes the equipment but
        // leaves the power as it was.
        EXPECT_EQ(UserData::getPower(), state == CommaderData::HERO_KILLED ? power - commanderPower : power);
    }
}

TEST_F(PushHandler, GivesGoldOnlyForTheFirstAlliance) {
    enter("new");
    int64_t gold = UserData::getGold();
    // The rank decides the toast: with level 5 the player has founded the alliance, with level 1
    // merely joined it.
    auto join = [](const std::string& rank) {
        Notices::onUserPush(message<msg::UserNotifyMessageResp>(
            "new_alliance_info { join_alliance_info { id: 5 name: 'Dawn' abbr: 'DWN' level: " + rank +
            " }"
            "  alliances { id: 5 name: 'Dawn' abbr: 'DWN' } join_alliance_data { gift_num: 3 } }"));
    };
    join("1");
    EXPECT_EQ(toasts(), "你已经成功加入联盟(DWN)Dawn\n");
    EXPECT_EQ(NotifyModifyNum::getGiftNum(), 3);
    Notices::onUserPush(message<msg::UserNotifyMessageResp>("kicked_alliance_id: 6"));
    EXPECT_EQ(toasts(), "") << "another alliance";
    Notices::onUserPush(message<msg::UserNotifyMessageResp>("kicked_alliance_id: 5"));
    EXPECT_EQ(toasts(), "你已被联盟(DWN)Dawn开除\n");
    join("5");
    EXPECT_EQ(toasts(), "你成功创建了联盟(DWN)Dawn\n");
    // Checked after both joins: a reward for each of them would have given more than 100.
    EXPECT_EQ(UserData::getGold(), gold + 100);
}

TEST_F(PushHandler, AppliesAMembershipWithoutOtherAllianceData) {
    enter("new");
    // Invitations from before the push, which joining has to clear. The push carries neither
    // alliances nor join_alliance_data, so the membership must work without them.
    NotifyModifyNum::setInviteNum(2);
    Notices::onUserPush(message<msg::UserNotifyMessageResp>(
        "new_alliance_info { join_alliance_info { id: 5 name: 'Dawn' abbr: 'DWN' level: 1 } }"));
    EXPECT_EQ(AllianceDataHelper::getAllianceFullName(), "(DWN)Dawn");
    EXPECT_EQ(NotifyModifyNum::getAlliNotifyNum(), 0) << "other invitations no longer count";
}

TEST_F(PushHandler, KeepsTheKingdomIfANewPositionOmitsIt) {
    enter("new");
    int kingdom = UserData::getUserPosition().d();
    Notices::onUserPush(message<msg::UserNotifyMessageResp>("new_position { y: 5 }"));
    // The text lists every field that is set, so it also shows that nothing but the kingdom is
    // carried over from the old position.
    EXPECT_EQ(UserData::getUserPosition().ShortDebugString(), "d: " + std::to_string(kingdom) + " y: 5");
}

TEST_F(PushHandler, ShowsNoToastForThePlayersOwnComment) {
    int64_t id = enter("alliance/officer").game().user_info().id(), ally = 1048614;
    // Both requests carry this same text with the player's id in it. Only the sender differs, so
    // the toast must depend on who wrote the comment.
    const std::string comment = "comment: 'Back on Monday' user_id: " + std::to_string(id);
    ASSERT_EQ(ask(id, msg::REQUEST_ADD_USER_COMMENTS, comment), 0);
    EXPECT_EQ(toasts(), "");
    ASSERT_EQ(ask(ally, msg::REQUEST_ADD_USER_COMMENTS, comment), 0);
    EXPECT_NE(toasts(), "");
}
