// What takes its time, and the news of the alliance and the enemy that comes meanwhile.
#include "game/Buildings/TechHelper.h"
#include "game/Data/AllianceHelpHelper.h"
#include "game/Data/BlockStateData/JobRequests.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/CommaderData.h"
#include "game/Data/HospitalDataHelper.h"
#include "game/Data/NotifyModifyNum.h"
#include "game/Data/RadarDataHelper.h"
#include "game/Data/RallyDataHelper.h"
#include "game/Data/TaskData.h"
#include "game/Data/TroopTrapData.h"
#include "proto/alliance_help.pb.h"
#include "proto/building.pb.h"
#include "proto/hero.pb.h"
#include "proto/kingdom.pb.h"
#include "proto/push.pb.h"
#include "proto/sync.pb.h"
#include "rules/Research.h"
#include "tests/GameTest.h"

using rules::BlockStateConfig, rules::HelpType;
namespace Notices = RequestNotifyManager;

namespace {

constexpr int64_t ALLY = 1048611;
constexpr int FARM = 28, CONSTRUCTION = 1;  // a tile, a research

class Jobs : public GameTest {
 protected:
    // Reads the client's copy of the building, so a change shows only once the client has made it
    // or heard of it.
    static int farmLevel() { return BuildingDataHelper::getBuildingByPosId(FARM)->level(); }
};

}  // namespace

TEST_F(Jobs, BringOnTheScreenWhatTheyBringOnTheServer) {
    const auto& player = enter("busy");
    EXPECT_EQ(farmLevel(), 4);
    EXPECT_EQ(BuildingState.getLeftTime().seconds, 900);
    pass(899);
    EXPECT_EQ(farmLevel(), 4);
    // The farm had 900 seconds left: after 899 it is still at level 4, and the 900th brings level
    // 5.
    pass(1);
    EXPECT_EQ(farmLevel(), 5);
    EXPECT_EQ(TroopTrapData::getOwnTroopNum(1), 450) << "50 repaired";
    // This makes 8100 seconds in all, by which time the research that other tests give up at 6898
    // is over too.
    pass(2 * 3600);
    expectTheSame(player);
}

TEST_F(Jobs, TeachAPrisonerNothing) {
    auto& player = enter("busy");
    // Set by hand on both sides, so that they start from the same state.
    player.mutable_game()->mutable_hero_syns()->set_hero_state(CommaderData::HERO_CAUGHT);
    CommaderData::setHeroState(CommaderData::HERO_CAUGHT);
    // Three hours outlast the research, whose end must have the same effect on both sides while
    // the commander is a prisoner.
    pass(3 * 3600);
    expectTheSame(player);
}

TEST_F(Jobs, EndOnceWhenTheClockJumps) {
    const auto& player = enter("busy");
    // Both clocks jump without a tick in between, so the first tick finds everything that ended in
    // five hours overdue at once. The two ticks after it would reveal a job that ends a second
    // time.
    world.pass(5 * 3600);
    platform::Clock::pass(5 * 3600);
    for (int i = 0; i < 3; ++i) tick(1);
    expectTheSame(player);
}

// The player gives up a research in its last second: the server decides, and until it has, nothing ends.
TEST_F(Jobs, GivingUpInTheLastSecondLeavesNoResearchAndHalfThePrice) {
    const auto& player = enter("busy");
    constexpr int id = msg::REQUEST_CANCEL_BUILDING_ID.id;
    // Takes the place of the fixture's answer to this request. The server acts first, then the
    // client's clock runs on for five seconds before the answer gets there, so on the client the
    // research is past its end while its cancellation is still on the way.
    MockRequestController::respond(id, [&](std::string_view body) {
        std::string answer = ask(UserData::getUserId(), id, body);
        tick(5);  // the answer takes its time
        EXPECT_TRUE(ResearchState.isRunning());
        return answer;
    });
    // The end lies within the next five seconds: in the test below, a server that is five seconds
    // further has nothing left to give up.
    pass(6898);
    int64_t wood = UserData::getWood();
    TechHelper::requestCancel(CONSTRUCTION);
    tick(5);
    EXPECT_EQ(UserData::getTechLv(CONSTRUCTION), 1);
    // The price is that of level 2, the level under research, while level 1 is kept. The half is
    // cut to a whole number.
    EXPECT_EQ(UserData::getWood() - wood, int64_t(rules::getTechLevel(CONSTRUCTION, 2)->cost.wood / 2));
    expectTheSame(player);
}

TEST_F(Jobs, GivingUpTooLateLetsThemEndOnce) {
    const auto& player = enter("busy");
    pass(6898);
    world.pass(5);  // the server is ahead: there is nothing left to give up
    TechHelper::requestCancel(CONSTRUCTION);
    // The client makes up the five seconds by which the server is ahead. The level must rise once,
    // from 1 to 2, and not again for the late request.
    tick(5);
    EXPECT_EQ(UserData::getTechLv(CONSTRUCTION), 2);
    expectTheSame(player);
}

TEST_F(Jobs, OfRepairAreOverAtOnceForGold) {
    const auto& player = enter("grown");
    // Copied before the repair, since `player` is a reference to the server's data and follows its
    // changes.
    int64_t gold = player.game().user_info().gold(), troops = TroopTrapData::getOwnTroopNum(5);
    auto repair = [this](const std::string& units) {
        return ask(UserData::getUserId(), msg::REQUEST_HEALING_TROOP_ID, "moneyflag: true " + units);
    };
    // Each entry alone would fit, but 40 and 40 make 80 of the same unit, so the server must add
    // up the entries before it compares.
    EXPECT_NE(repair("heal_unit { id: 5 number: 40 } heal_unit { id: 5 number: 40 }"), 0) << "there are only 60";
    EXPECT_EQ(repair("heal_unit { id: 5 number: 60 }"), 0);
    EXPECT_EQ(repair("heal_unit { id: 5 number: 1 }"), server::badRequest) << "all are well";
    const auto& info = player.game().user_info();
    // The refused requests must cost nothing: 5 is the price of the one repair of 60.
    EXPECT_EQ(info.gold(), gold - 5);
    for (const auto& troop : info.troops()) EXPECT_TRUE(troop.troop_type() != 5 || troop.troop_num() == troops + 60);
}

TEST_F(Jobs, AreForgottenWhenTheirBuildingIsGone) {
    enter("busy");
    // Takes the farm away from the client while its upgrade still runs. After 900 seconds the
    // upgrade would end on a building that is not there, and it must not block the next one.
    BuildingDataHelper::updateBuildingInfo(FARM, nullptr);
    tick(900);
    EXPECT_TRUE(BuildingDataHelper::canUpgrade());
}

TEST_F(Jobs, EndSoonerWithItemsAndForFree) {
    const auto& player = enter("busy");
    JobRequests::finishFree();
    EXPECT_EQ(farmLevel(), 4) << "not yet free";
    int64_t gold = player.game().user_info().gold();
    constexpr int tenMinutes = 56;
    // 900 seconds less the item's 600 leave 300, which is short enough for the free finish that
    // did nothing at 900.
    JobRequests::speedUp(BlockStateConfig::BUILD, tenMinutes, {});
    EXPECT_EQ(BuildingState.getLeftTime().seconds, 300);
    EXPECT_EQ(player.game().user_info().gold(), gold - 50) << "he has none of the item";
    JobRequests::finishFree();
    EXPECT_EQ(farmLevel(), 5);
}

TEST_F(Jobs, GetShorterWithTheHelpOfAllies) {
    enter("busy");
    JobRequests::applyHelp(HelpType::BUILD);
    EXPECT_TRUE(AllianceHelpHelper::getIsHelp(HelpType::BUILD));
    std::string id = std::to_string(AllianceHelpHelper::getHelpInfo().front().help_id());
    toasts();

    // The ally's request goes straight to the server, so what the client shows afterwards has come
    // to it by a push.
    EXPECT_EQ(ask(ALLY, msg::REQUEST_ALLIANCE_HELP_MEMBER, "help_ids: " + id), 0);
    EXPECT_EQ(toasts(), "Nadia Reyes帮助你加速了 Lv5 农场\n");
    // One help takes 60 of the 900 seconds. The second from the same ally also returns 0 but takes
    // nothing.
    EXPECT_EQ(BuildingState.getLeftTime().seconds, 840);
    EXPECT_EQ(ask(ALLY, msg::REQUEST_ALLIANCE_HELP_MEMBER, "help_ids: " + id), 0) << "once is enough";
    EXPECT_EQ(BuildingState.getLeftTime().seconds, 840);
    EXPECT_EQ(world.all().at(ALLY).game().user_info().loyalty(), 100);

    pass(840);
    EXPECT_EQ(farmLevel(), 5);
    EXPECT_FALSE(AllianceHelpHelper::getIsHelp(HelpType::BUILD));
}

TEST_F(Jobs, OfAlliesWaitForThePlayersHelpUntilTheyHaveEnough) {
    enter("busy");
    // Hides the fixture's `ask`, as the server takes no part here. It hands the client a push
    // about one help request with the given helpers and returns how many requests of others the
    // client then lists.
    auto ask = [](const std::string& users) {
        std::string text =
            "help_info { help_id: 4296015907 user_name: 'Nadia' type: 3 max_help_num: 3 help_users: [" + users + "] }";
        Notices::hearAlliance(message<msg::AllianceNotifyMessageResp>(text));
        return AllianceHelpHelper::getOtherHelpInfo().size();
    };
    EXPECT_EQ(ask("5"), 1u);
    EXPECT_EQ(toasts(), "Nadia请求大家帮助他完成维修部队\n");
    // The same help id updates the entry it already has, so the list stays at one.
    EXPECT_EQ(ask("5, 6"), 1u);
    EXPECT_EQ(toasts(), "") << "known already";
    // User 7 joins 5 and 6, which reaches the `max_help_num` of 3.
    Notices::hearAlliance(message<msg::AllianceNotifyMessageResp>("help_results { help_id: 4296015907 helped_user: 7 }"));
    EXPECT_TRUE(AllianceHelpHelper::getOtherHelpInfo().empty()) << "three have helped";
    // 1048610 is the player himself, so here a single helper is enough to keep the request off his
    // list.
    EXPECT_EQ(ask("1048610"), 0u) << "the player has helped";
}

TEST_F(Jobs, RalliesGatherMembersAndCallForHelp) {
    enter("busy");
    const auto& rallies = RallyDataHelper::rallies();
    auto hear = [](const std::string& text) { Notices::hearAlliance(message<msg::AllianceNotifyMessageResp>(text)); };
    // Of 100000 places the member takes 30000, and the leader's 50000 are left out, which leaves
    // 70000. The rally under `defend_rallies` counts as a war too, hence two.
    hear(
        "rallies { rally_info { rally_id: 9 march_type: 12 player_info { player_id: 9 name: 'Ida' }"
        "  target_player_info { name: 'Otto' } max_troop_num: 100000 }"
        "  rally_marches { user_id: 9 march_id: 1 troop_info { troops_num: 50000 } }"
        "  rally_marches { user_id: 8 march_id: 1 troop_info { troops_num: 30000 } } }"
        "defend_rallies { rally_info { rally_id: 7 march_type: 7 } }");
    EXPECT_EQ(toasts(), "Ida发起了对Otto的集结,请大家准备参加战斗\n");
    EXPECT_EQ(NotifyModifyNum::getWarNum(), 2);
    EXPECT_EQ(rallies.getRallyCapacityById(9), 70000) << "the leader's own do not count";

    // The first entry has no march and must change nothing. The second brings 80000 into 70000
    // free places, and the capacity stops at 0 instead of falling to -10000.
    hear(
        "new_rally_member { rally_id: 9 } "
        "new_rally_member { rally_id: 9 march_info { user_id: 1048610 march_id: 4 march_type: 12 troop_info { troops_num: 80000 "
        "} } }");
    EXPECT_EQ(toasts(), "派往Ida的部队已经到达目的地\n");
    EXPECT_EQ(rallies.getRallyCapacityById(9), 0);
    // Users 9 and 8 both have a march 1, so a march is found by user and march id together. The
    // leader and the player remain.
    hear("cancel_rally_member { rally_id: 9 march_info { user_id: 8 march_id: 1 } }");
    EXPECT_EQ(rallies.getJoinPlayerNumById(9), 2) << "march 1 of the leader stays";
    toasts();

    hear("cancel_rallies: 9");
    EXPECT_EQ(toasts(), "Ida取消了针对Otto的集结,部队已开始返回\n");
    EXPECT_EQ(NotifyModifyNum::getWarNum(), 1);
}

TEST_F(Jobs, TheRadarWarnsOfTheWorst) {
    enter("grown");
    // Each push adds to what the earlier ones left behind, so the order of the checks below
    // matters.
    auto hear = [](const std::string& text) {
        Notices::hearUser(message<msg::UserNotifyMessageResp>(text));
        return RadarDataHelper::getAlarm();
    };
    using namespace RadarDataHelper;
    EXPECT_EQ(hear("defends { scount_base_message { march_id: 1 march_type: 5 } } defends {}"), NO_ALARM);
    EXPECT_EQ(hear("defends { scount_base_message { march_id: 2 march_type: 4 hero_name: 'Ida' } }"), BLUE);
    // March 2 now stands in two lists, and the alarm follows the worse entry. Each list must be
    // cleared by its own message.
    EXPECT_EQ(hear("conflict_marches { scount_base_message { march_id: 2 march_type: 8 } }"), RED);
    EXPECT_EQ(hear("lose_conflict_marches: 2"), BLUE) << "march 2 still comes to the city";
    EXPECT_EQ(hear("lose_defendes: 2"), NO_ALARM);
    EXPECT_EQ(toasts(), "收到从Ida派来的盟友部队!\n");
}

TEST_F(Jobs, TheRadarKnowsOfAFasterMarch) {
    auto& besieged = enter("besieged");
    // The march needs an owner on the server, who has it among his own marches and holds the item
    // that speeds it up.
    auto& enemy = world.create();
    enemy.mutable_game()->mutable_user_info()->set_name("Viktor");
    *enemy.mutable_game()->mutable_troop_info()->add_march_info() =
        message<msg::MarchInfo>("march_id: 9001 march_type: 2 start_time: 1467374000 duration: 1000");
    constexpr int half = 48;
    auto& item = *enemy.mutable_game()->add_items();
    item.set_item(half);
    item.set_item_num(1);
    int64_t id = enemy.game().user_info().id();
    world.commit();
    // The march started 400 seconds before NOON and takes 1000, so 600 are left. The item halves
    // them to 300, and both the client's radar and the server's record must show the new end.
    EXPECT_EQ(ask(id, msg::REQUEST_MATCH_SPEEDUP_ID, "march_id: 9001 item_id: 48"), 0);
    const auto& warning = RadarDataHelper::getRadarlist().begin()->second;
    EXPECT_EQ(warning.scount_base_message().end_time(), int64_t(NOON) + 300);
    EXPECT_EQ(besieged.game().troop_info().defends(0).scount_base_message().end_time(), int64_t(NOON) + 300);
}

TEST_F(Jobs, ABattleCostsEachUnitOnce) {
    enter("grown");
    int64_t power = UserData::getPower(), home = TroopTrapData::getOwnTroopNum(1), wounded = HospitalDataHelper::getWoundedNum();
    int64_t unit = rules::troopConfig.at(1).power;
    // The second battle has a `march_id` and so was not fought with the troops at home. Power
    // falls for the 100 lost, the 30 wounded and the 50 lost on the march, 180 units in all, while
    // at home only 100 and 30 are missing.
    Notices::hearUser(message<msg::UserNotifyMessageResp>(
        "battle_results { result: 4 in_strong_hold: true lose_troops { troop_type: 1 troop_num: 100 }"
        "  new_wounded_troops { id: 1 number: 30 } }"
        "battle_results { result: 1 march_id: 7 lose_troops { troop_type: 1 troop_num: 50 } }"));
    EXPECT_EQ(UserData::getPower(), power - 180 * unit);
    EXPECT_EQ(TroopTrapData::getOwnTroopNum(1), home - 130) << "50 fell on a march";
    EXPECT_EQ(HospitalDataHelper::getWoundedNum(), wounded + 30);
    EXPECT_FALSE(UserData::getLastDefendVictory());
}

TEST_F(Jobs, AnExecutedCommanderTakesHisPowerAndWhatHeWoreAlong) {
    const auto& player = enter("grown");
    int64_t power = UserData::getPower(), his = CommaderData::getCommanderPower();
    // He must wear something now, or the last check would prove nothing.
    EXPECT_FALSE(CommaderData::getSingeleEquipment().empty());
    msg::UserNotifyMessageResp news;
    *news.mutable_hero_info() = player.game().hero_syns();
    // Capture alone costs no power. Only death takes his share away.
    for (int state : {CommaderData::HERO_CAUGHT, CommaderData::HERO_KILLED}) {
        news.mutable_hero_info()->set_hero_state(state);
        Notices::hearUser(news);
        EXPECT_EQ(UserData::getPower(), state == CommaderData::HERO_KILLED ? power - his : power);
    }
    EXPECT_TRUE(CommaderData::getSingeleEquipment().empty());
}

TEST_F(Jobs, TheFirstAllianceIsWorthAGift) {
    enter("new");
    int64_t gold = UserData::getGold();
    // The same push tells of joining with rank "1" and of founding with rank "5".
    auto join = [](const std::string& rank) {
        Notices::hearUser(message<msg::UserNotifyMessageResp>(
            "new_alliance_info { join_alliance_info { id: 5 name: 'Dawn' abbr: 'DWN' level: " + rank +
            " }"
            "  alliances { id: 5 name: 'Dawn' abbr: 'DWN' } join_alliance_data { gift_num: 3 } }"));
    };
    join("1");
    EXPECT_EQ(toasts(), "你已经成功加入联盟(DWN)Dawn\n");
    EXPECT_EQ(NotifyModifyNum::getGiftNum(), 3);
    Notices::hearUser(message<msg::UserNotifyMessageResp>("kicked_alliance_id: 6"));
    EXPECT_EQ(toasts(), "") << "another alliance";
    Notices::hearUser(message<msg::UserNotifyMessageResp>("kicked_alliance_id: 5"));
    EXPECT_EQ(toasts(), "你已被联盟(DWN)Dawn开除\n");
    join("5");
    EXPECT_EQ(toasts(), "你成功创建了联盟(DWN)Dawn\n");
    // The player has entered an alliance twice by now, but the 100 gold come once.
    EXPECT_EQ(UserData::getGold(), gold + 100);
}

TEST_F(Jobs, QuestsOfBeginnersWaitToBeClaimed) {
    enter("new");
    auto quests = message<msg::QuestInfo>(
        "finish_quest_ids { id { id: 1 } id { id: 8 } } current_quest_ids { id { id: 20 } } repeat_quest_info { refresh_time: 7"
        "  repeat_quest_bean { repeat_quest_type: 1 repeat_quest_index: 3 } repeat_quest_bean { repeat_quest_type: 2 "
        "repeat_quest_index: 1 }"
        "  repeat_quest_bean { repeat_quest_type: 1 repeat_quest_index: 1 } }");
    TaskData::syncRespQuestInfo(quests);
    // Quests 1 and 8 are reported as finished and so do not appear. Comparing the whole set also
    // finds a quest too many.
    EXPECT_EQ(TaskData::getGrowToFinishTask(), (std::set{20, 10, 11, 13, 15, 39, 59, 79, 763}));
    TaskData::insertGrowFinishTask(10);
    EXPECT_FALSE(TaskData::getGrowToFinishTask().contains(10));

    // A timed quest runs out.
    auto job =
        message<msg::QuestJob>("block_enum_index: 7 repeat_quest_index: 3 block_state { start_time: 1467374400 duration: 60 }");
    TaskState(1).sync(job);
    // The quest starts at NOON and lasts 60 seconds, so after 61 its time is up.
    pass(61);
    EXPECT_EQ(TaskData::getRepeatTask(1)[1].quest_status(), TIMEOUT_QUEST_STATUS_DONE);
    EXPECT_EQ(toasts(), "每日任务完成,请领取奖励!\n");
}
