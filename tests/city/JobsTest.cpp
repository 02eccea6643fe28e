// Jobs are tasks that take time, such as research, construction and training.
#include "game/Buildings/TechHelper.h"
#include "game/Data/AllianceHelpHelper.h"
#include "game/Data/BlockStateData/JobRequests.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/CommaderData.h"
#include "game/Data/ItemData.h"
#include "game/Data/TaskData.h"
#include "game/Data/TroopTrapData.h"
#include "game/GameLayer/TimeItem.h"
#include "proto/building.pb.h"
#include "proto/hero.pb.h"
#include "proto/requests/AllianceHelp.h"
#include "proto/requests/Building.h"
#include "proto/requests/Troops.h"
#include "proto/sync.pb.h"
#include "rules/Research.h"
#include "tests/GameTest.h"

using rules::BlockStateConfig, rules::HelpType;
namespace Notices = RequestNotifyManager;

namespace {

// The id under which the tests act as another player. The server's world must contain it, because
// the test of repeated help looks it up there.
constexpr int64_t ALLY = 1048611;
constexpr int FARM = 28, CONSTRUCTION = 1;  // the slot of a farm, and the id of a research

// The tests move two clocks: world.advance moves the server's and platform::Clock::advance the
// client's, so that either side can reach the end of a job first. In "busy", the farm is finished
// after 900 seconds and the research after 6900.
class Jobs : public GameTest {
 protected:
    // Reads the client's data, not the server's. The slot must be occupied, because the result is
    // dereferenced.
    static int farmLevel() { return BuildingDataHelper::getBuildingByPosId(FARM)->level(); }
};

}  // namespace

TEST_F(Jobs, EndWithTheSameResultOnClientAndServer) {
    const auto& player = enter("busy");
    EXPECT_EQ(farmLevel(), 4);
    EXPECT_EQ(BuildingState.getLeftTime().seconds, 900);
    // One second is left after this. The checks on both sides of the last second catch a job that
    // ends too early or too late.
    advance(899);
    EXPECT_EQ(farmLevel(), 4);
    advance(1);
    EXPECT_EQ(farmLevel(), 5);
    EXPECT_EQ(TroopTrapData::getOwnTroopNum(1), 450) << "50 repaired";
    // 900 + 7200 = 8100 seconds have now passed, so the research has ended as well and is part of
    // the comparison.
    advance(2 * 3600);
    expectClientMatchesServer(player);
}

TEST_F(Jobs, AreIgnoredIfTheirStateIsUnknown) {
    enter("grown");
    for (int state : {-1, 0, 99}) {
        BuildingState.sync(
            message<msg::BuildingJob>(fillText("building_id: 3 pos_id: 28 state: %d block_state { duration: 60 }", state)));
        EXPECT_FALSE(BuildingState.isRunning()) << state;
    }
}

TEST_F(Jobs, GiveACapturedCommanderNoExperience) {
    auto& player = enter("busy");
    // Both sides must know of the capture: this line changes the server's record, the next one the
    // client's data. Otherwise, only one of them would withhold the experience.
    player.mutable_game()->mutable_hero_syns()->set_hero_state(CommaderData::HERO_CAUGHT);
    CommaderData::setHeroState(CommaderData::HERO_CAUGHT);
    auto before = CommaderData::getExp();
    advance(3 * 3600);
    EXPECT_EQ(CommaderData::getExp(), before);
    expectClientMatchesServer(player);
}

TEST_F(Jobs, EndOnlyOnceWhenTheClockJumps) {
    const auto& player = enter("busy");
    world.advance(5 * 3600);
    platform::Clock::advance(5 * 3600);
    // The first tick finds all the ended jobs at once. The other two would show a result that is
    // applied again.
    for (int i = 0; i < 3; ++i) tick(1);
    expectClientMatchesServer(player);
}

// The player cancels a research in its last seconds. The client must not complete the research before the server has answered.
TEST_F(Jobs, DoNotEndWhileTheirCancellationIsPending) {
    const auto& player = enter("busy");
    constexpr int id = msg::REQUEST_CANCEL_BUILDING_ID.id;
    // The server handles the cancellation first, while 2 seconds are left. Its answer is then held
    // back until the client's clock has passed the end of the research, at 6898 + 5 = 6903.
    MockRequestController::respond(id, [&](std::string_view body) {
        std::string answer = ask(UserData::getUserId(), id, body);
        tick(5);  // the time until the answer arrives
        EXPECT_TRUE(ResearchState.isRunning());
        return answer;
    });
    advance(6898);
    int64_t wood = UserData::getWood();
    TechHelper::requestCancel(CONSTRUCTION);
    tick(5);
    EXPECT_EQ(UserData::getTechLv(CONSTRUCTION), 1);
    // Half of the wood for level 2 comes back. The cast drops a fraction, so the refund is rounded
    // down.
    EXPECT_EQ(UserData::getWood() - wood, int64_t(rules::getTechLevel(CONSTRUCTION, 2)->cost.wood / 2));
    expectClientMatchesServer(player);
}

TEST_F(Jobs, EndOnceIfTheyAreCancelledTooLate) {
    const auto& player = enter("busy");
    advance(6898);
    world.advance(5);  // the server's clock is ahead, so the server has already finished the research
    TechHelper::requestCancel(CONSTRUCTION);
    // Now the client's clock passes the end too. Both the answer and the client's own countdown
    // could raise the level, so a level of 3 would mean that it was counted twice.
    tick(5);
    EXPECT_EQ(UserData::getTechLv(CONSTRUCTION), 2);
    expectClientMatchesServer(player);
}

TEST_F(Jobs, OfRepairEndAtOnceForGold) {
    const auto& player = enter("grown");
    int64_t gold = player.game().user_info().gold(), troops = TroopTrapData::getOwnTroopNum(5);
    // Asks the server directly, past the client, and hides the fixture's function of the same name
    // only by what it adds: the flag for paying with gold.
    auto repair = [this](const std::string& units) {
        return ask(UserData::getUserId(), msg::REQUEST_HEALING_TROOP_ID, "moneyflag: true " + units);
    };
    // Each entry alone is within the 60 damaged units. Only their sum, 80, is too high, so entries
    // of the same type must be added up before the check.
    EXPECT_NE(repair("heal_unit { id: 5 number: 40 } heal_unit { id: 5 number: 40 }"), 0) << "there are only 60";
    EXPECT_NE(repair("gold: 4 heal_unit { id: 5 number: 60 }"), 0) << "the player was shown a lower price";
    EXPECT_EQ(repair("heal_unit { id: 5 number: 60 }"), 0);
    EXPECT_EQ(repair("heal_unit { id: 5 number: 1 }"), server::badRequest) << "all are well";
    const auto& info = player.game().user_info();
    // Only the one accepted request may cost anything, so the 5 gold are gone once.
    EXPECT_EQ(info.gold(), gold - 5);
    for (const auto& troop : info.troops()) EXPECT_TRUE(troop.troop_type() != 5 || troop.troop_num() == troops + 60);
}

TEST_F(Jobs, FreeTheBuildQueueEvenIfTheirBuildingIsGone) {
    enter("busy");
    // The job still names slot 28 when it ends, but the client finds no building there. Ending the
    // job must free the queue all the same.
    BuildingDataHelper::updateBuildingInfo(FARM, nullptr);
    tick(900);
    EXPECT_TRUE(BuildingDataHelper::canUpgrade());
}

TEST_F(Jobs, AreShortenedByItemsAndFreeToFinishNearTheEnd) {
    const auto& player = enter("busy");
    JobRequests::finishFree();
    EXPECT_EQ(farmLevel(), 4) << "not yet free";
    int64_t gold = player.game().user_info().gold();
    constexpr int oneMinute = 54;
    // Ten items of one minute take 600 of the 900 seconds. They cost 5 gold each, which makes up
    // the 50 checked below.
    for (int i = 0; i < 10; ++i) JobRequests::speedUp(BlockStateConfig::BUILD, ItemData::costOf(oneMinute), {});
    EXPECT_EQ(BuildingState.getLeftTime().seconds, 300);
    JobRequests::speedUp(BlockStateConfig::BUILD, {oneMinute}, {});
    EXPECT_EQ(farmLevel(), 5) << "the rest is free";
    EXPECT_EQ(player.game().user_info().gold(), gold - 50) << "the player has none of the item";
    advance(1);
    expectClientMatchesServer(player);
}

// The price falls with the remaining time, even between the tap and the answer. The player pays the price in the answer; if the
// answer has none, the client calculates the price from the time that was skipped.
TEST_F(Jobs, ChargeThePriceInTheAnswerOrCalculateIt) {
    enter("busy");
    for (auto [answer, price] : {std::pair("speed_up_time: 60 gold: 7", 7), std::pair("speed_up_time: 60", 5)}) {
        // The responder keeps its own copy of the pointer to the text, independent of the loop
        // variable.
        MockRequestController::respond(msg::REQUEST_SPEEDUP_BUILDING_ID,
                                       [answer = answer](auto&) { return message<msg::SpeedUpBuildingResp>(answer); });
        // Read anew in each round, because the first has already cost 7 gold. The research lasts
        // 6900 seconds and each answer skips only 60, so it still runs in the second round.
        int64_t gold = UserData::getGold();
        JobRequests::finish(BlockStateConfig::TECHNOLOGY);
        EXPECT_EQ(UserData::getGold(), gold - price) << answer;
    }
}

TEST_F(Jobs, EndWhenSpedUpToTheirEndEvenIfTheClockIsBehind) {
    enter("grown");
    // The job starts 2 seconds in the client's future. After a speed-up by its whole duration, it
    // ends at NOON + 2, which the client's clock has not reached, and must count as ended
    // nevertheless.
    BuildingState.sync(message<msg::BuildingJob>(
        fillText("building_id: 3 pos_id: 28 state: 2 block_state { start_time: %d duration: 60 }", int64_t(NOON) + 2)));
    AnyJob::running(BlockStateConfig::BUILD)->speedUp(60);
    EXPECT_FALSE(BuildingState.isRunning()) << "a second tap on \"Free\" would be refused";
}

// The server has already ended the jobs, but the client ends them only at its next tick.
TEST_F(Jobs, OfferNoHelpAndSendNoRequestInTheirLastSecond) {
    enter("busy");
    JobRequests::applyHelp(HelpType::TECHNOLOGY);
    world.advance(6900);
    // The client is 2 seconds behind the server and still believes that help is possible. The next
    // step brings it to 6899.5, half a second before the end.
    platform::Clock::advance(6898);
    EXPECT_TRUE(AllianceHelpHelper::getIsHelp(HelpType::TECHNOLOGY)) << "by a clock that is behind";
    platform::Clock::advance(1.5);
    for (const TimeItem& item : getJobItems())
        EXPECT_EQ(item.actionText, item.job == BlockStateConfig::BUILD ? "免费" : "加速") << item.key;
    // Fails the test if any request is sent at all.
    MockRequestController::respond(msg::REQUEST_SPEEDUP_BUILDING_ID, [](auto&) {
        ADD_FAILURE() << "it would be refused";
        return msg::SpeedUpBuildingResp();
    });
    for (int kind : {BlockStateConfig::BUILD, BlockStateConfig::TECHNOLOGY}) JobRequests::finish(kind);
}

TEST_F(Jobs, GetShorterOnceForEachHelpingAlly) {
    enter("busy");
    JobRequests::applyHelp(HelpType::BUILD);
    EXPECT_TRUE(AllianceHelpHelper::getIsHelp(HelpType::BUILD));
    std::string id = std::to_string(AllianceHelpHelper::getHelpInfo().front().help_id());
    // Empties the list of messages, so that the check below sees only the one about the help.
    toasts();

    EXPECT_EQ(ask(ALLY, msg::REQUEST_ALLIANCE_HELP_MEMBER, "help_ids: " + id), 0);
    EXPECT_EQ(toasts(), "Nadia Reyes帮助你加速了农场Lv5\n");
    EXPECT_EQ(BuildingState.getLeftTime().seconds, 840);
    // Repeated help is no error for the ally, but it must not take another 60 seconds off the 840.
    EXPECT_EQ(ask(ALLY, msg::REQUEST_ALLIANCE_HELP_MEMBER, "help_ids: " + id), 0) << "once is enough";
    EXPECT_EQ(BuildingState.getLeftTime().seconds, 840);
    // Read after both calls, so that loyalty granted for the repeated one would show.
    EXPECT_EQ(world.all().at(ALLY).game().user_info().loyalty(), 100);

    advance(840);
    EXPECT_EQ(farmLevel(), 5);
    EXPECT_FALSE(AllianceHelpHelper::getIsHelp(HelpType::BUILD));
}

TEST_F(Jobs, EndNowAndNotEarlierIfHelpExceedsTheRemainingTime) {
    const auto& player = enter("busy");
    JobRequests::applyHelp(HelpType::BUILD);
    // Leaves 30 seconds. Help of 60 would move the end 30 seconds into the past; it has to be the
    // current time instead.
    advance(870);
    std::string id = std::to_string(AllianceHelpHelper::getHelpInfo().front().help_id());
    EXPECT_EQ(ask(ALLY, msg::REQUEST_ALLIANCE_HELP_MEMBER, "help_ids: " + id), 0);
    EXPECT_NEAR(rules::getEndTime(player.game().time_list().building_states().block_state()), world.now(), 1)
        << "an event that has just begun would not count it";
}

TEST_F(Jobs, OfAlliesAreListedUntilTheyHaveEnoughHelp) {
    enter("busy");
    auto pushHelpRequest = [](const std::string& users) {
        std::string text =
            "help_info { help_id: 4296015907 user_name: 'Nadia' type: 3 max_help_num: 3 help_users: [" + users + "] }";
        Notices::onAlliancePush(message<msg::AllianceNotifyMessageResp>(text));
        return AllianceHelpHelper::getOtherHelpInfo().size();
    };
    EXPECT_EQ(pushHelpRequest("5"), 1u);
    EXPECT_EQ(toasts(), "Nadia请求大家帮助他完成维修部队\n");
    // The same help_id updates the entry in the list and adds no second one.
    EXPECT_EQ(pushHelpRequest("5, 6"), 1u);
    EXPECT_EQ(toasts(), "") << "known already";
    // Helper 7 is the third after 5 and 6, which reaches max_help_num and removes the entry.
    Notices::onAlliancePush(message<msg::AllianceNotifyMessageResp>("help_results { help_id: 4296015907 helped_user: 7 }"));
    EXPECT_TRUE(AllianceHelpHelper::getOtherHelpInfo().empty()) << "three have helped";
    EXPECT_EQ(pushHelpRequest("1048610"), 0u) << "the player has helped";
}

TEST_F(Jobs, OfAlliesGetADefaultNameIfDetailsAreMissing) {
    enter("busy");
    // The first request lacks the kind of building and the second the research. The texts fall
    // back to the wall and to research in general.
    Notices::onAlliancePush(message<msg::AllianceNotifyMessageResp>(
        "help_info { help_id: 5 user_name: 'Nadia' type: 1 max_help_num: 3 building_status: 3 }"
        "help_info { help_id: 6 user_name: 'Ines' type: 2 max_help_num: 3 }"));
    EXPECT_EQ(toasts(), "Nadia请求大家帮助他完成城墙Lv3\nInes请求大家帮助他完成科技研究\n");
}

TEST_F(Jobs, OfTimedQuestsEndWithARewardToClaim) {
    enter("new");
    TaskData::syncRespQuestInfo(message<msg::QuestInfo>(
        "repeat_quest_info { refresh_time: 7 repeat_quest_bean { repeat_quest_type: 1 repeat_quest_index: 3 }"
        "  repeat_quest_bean { repeat_quest_type: 2 repeat_quest_index: 1 }"
        "  repeat_quest_bean { repeat_quest_type: 1 repeat_quest_index: 1 } }"));
    auto job =
        message<msg::QuestJob>("block_enum_index: 7 repeat_quest_index: 3 block_state { start_time: 1467374400 duration: 60 }");
    TaskState(1).sync(job);
    advance(61);
    // The quests of type 1 are sorted by index, without the one of type 2. Index 3 is therefore at
    // position 1, although the message has it first.
    EXPECT_EQ(TaskData::getRepeatTask(1)[1].quest_status(), TIMEOUT_QUEST_STATUS_DONE);
    EXPECT_EQ(toasts(), "每日任务完成,请领取奖励!\n");
}
