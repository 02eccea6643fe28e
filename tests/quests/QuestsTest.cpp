// Quests: their tables, and what a player can begin and claim.
#include <set>

#include "game/Question/QuestHelper.h"
#include "proto/requests/Building.h"
#include "proto/requests/Quest.h"
#include "rules/Buildings.h"
#include "rules/Items.h"
#include "rules/Research.h"
#include "rules/Troops.h"
#include "server/Deeds.h"
#include "server/Players.h"
#include "tests/GameTest.h"

using rules::Goal, server::Deed;

namespace {

// Walks the quest table once and looks up what each quest refers to. The goal decides what
// `subject` means, so each case asks another table.
TEST(QuestTables, ReferOnlyToExistingBuildingsUnitsAndItems) {
    std::map<int, int> sections;
    for (int id = 1; const auto& [key, quest] : rules::developmentQuest) {
        SCOPED_TRACE(key);
        // `id` counts along with the table, so the keys must be 1, 2, 3 and so on. After a gap,
        // each later key fails as well.
        EXPECT_EQ(key, id++);
        EXPECT_EQ(quest.questID, key);
        ++sections[quest.questType];
        switch (quest.questTarFunction) {
            case Goal::buildingLevel:
                EXPECT_TRUE(rules::getBuildingInfoByLevel(quest.subject, quest.number));
                break;
            case Goal::technologyLevel:
                EXPECT_TRUE(rules::getTechLevel(quest.subject, quest.number));
                break;
            case Goal::troopsTrained:
                EXPECT_TRUE(rules::troopConfig.find(quest.subject));
                break;
            case Goal::buildTrap:
                EXPECT_TRUE(rules::trapConfig.find(quest.subject));
                break;
            default:
                EXPECT_NE(quest.questTarFunction, Goal::none);
        }
        // A reward whose id is 0 refers to no item and passes.
        for (const auto& reward : quest.rewards) EXPECT_TRUE(!reward.id || rules::itemConfig.find(reward.id));
    }
    // The sections have 861 quests together. Whoever adds a quest to the table must raise the
    // count of its section here.
    EXPECT_EQ(sections,
              (std::map<int, int>{{1, 432}, {2, 246}, {3, 56}, {4, 10}, {5, 20}, {6, 9}, {7, 15}, {8, 40}, {9, 25}, {10, 8}}));
}

// Follows the recommendations in the order of the table and keeps the level that each building has
// reached. `levels` gives 0 for a building that has not come up yet.
TEST(QuestTables, RecommendBuildingsOnlyAfterTheirRequirements) {
    std::map<int, int> levels{{rules::BUILDING_ID_STRONG_HOLD, 2}, {rules::BUILDING_ID_WALL, 1}, {rules::BUILDING_ID_FARM, 5}};
    for (const auto& [number, row] : rules::questRecommended) {
        const auto& quest = rules::developmentQuest.at(row.QuestId);
        if (quest.questTarFunction != Goal::buildingLevel) continue;
        // A recommendation may raise a building by one level at most. The wall starts at 1, so a
        // quest for level 2 passes, while level 3 fails until level 2 has been recommended.
        EXPECT_GE(levels[quest.subject], quest.number - 1) << number;
        // The test above checks that this lookup finds a row for each building quest; the
        // dereference relies on it.
        for (const auto& needed : rules::getBuildingInfoByLevel(quest.subject, quest.number)->buildingRequire)
            EXPECT_GE(levels[needed.id], needed.num) << number;
        levels[quest.subject] = std::max(levels[quest.subject], quest.number);
    }
}

// Puts the same player into the server's world and into the client's state, so that a test can
// send requests to the one and ask the helpers of the other.
class Quests : public GameTest {
 protected:
    server::Player& begin(const std::string& name) {
        server::Player& player = load(name);
        auto everything = server::fullSyncOf(world, player);
        world.commit();
        GameData::load(everything);
        syncTimeList(everything.time_list());
        id = server::idOf(player);
        return player;
    }
    std::set<int> claimable() {
        std::set<int> ids;
        for (const auto& quest : world.findPlayer(id)->game().quest_info().current_quest_ids().id()) ids.insert(quest.id());
        return ids;
    }
    // Set by `begin`, which a test must call before it uses `id` or `claimable`.
    int64_t id = 0;
};

using TimedQuests = Quests;

TEST_F(Quests, AreClaimableAfterASyncUntilTheyAreClaimed) {
    enter("new");
    // The message names 20 as claimable. The client adds ten more that it finds completed by
    // itself.
    TaskData::syncRespQuestInfo(
        message<msg::QuestInfo>("finish_quest_ids { id { id: 1 } id { id: 8 } } current_quest_ids { id { id: 20 } }"));
    EXPECT_EQ(TaskData::getGrowToFinishTask(),
              (std::set{20, 10, 11, 13, 15, 39, 59, 79, 98, 161, 763}));  // the farm's yield completes two of these quests
    // Marks a quest as claimed, which takes it off the list without another sync.
    TaskData::insertGrowFinishTask(10);
    EXPECT_FALSE(TaskData::getGrowToFinishTask().contains(10));
}

TEST_F(Quests, AreCompletedOnlyByMatchingActions) {
    begin("quests/led");
    // One player goes through the cases in order, and nothing is claimed in between, so the
    // expected quests add up. Deeds of one kind can differ in effect: the first completes nothing,
    // the second completes quest 9.
    const std::pair<Deed, std::set<int>> cases[] = {
        {{Deed::trained, 1, 19}, {}},           {{Deed::trained, 1, 1}, {9}},          {{Deed::beatRebel, 1, 1, 3}, {831}},
        {{Deed::joinedRally}, {380}},           {{Deed::combinedGem, 1, 1, 3}, {239}}, {{Deed::combinedMaterial, 1, 1, 2}, {90}},
        {{Deed::wonBattle, 0, 10}, {191, 302}},
    };
    std::set<int> expected;
    for (const auto& [deed, completed] : cases) {
        expected.insert(completed.begin(), completed.end());
        server::tellDeed(world, *world.editPlayer(id), deed);
        world.commit();
        std::set<int> found = claimable();
        // Quests for taking part in an event are left out, so the cases need not list them.
        std::erase_if(found,
                      [](int quest) { return rules::developmentQuest.at(quest).questTarFunction == Goal::eventParticipated; });
        EXPECT_EQ(found, expected) << deed.kind;
    }
}

// `ask` returns 0 if the server accepts the request. The food is compared at the end, so a refused
// request that still paid would show: a second payment would make the difference 6000 instead of
// 3000.
TEST_F(Quests, PayOnceAndOnlyWhenCompleted) {
    auto& player = begin("new");
    int64_t food = player.game().user_info().food();
    EXPECT_NE(ask(id, msg::REQUEST_FINISH_GROW, "quest_id: 2"), 0);
    EXPECT_EQ(ask(id, msg::REQUEST_FINISH_GROW, "quest_id: 1"), 0);
    EXPECT_NE(ask(id, msg::REQUEST_FINISH_GROW, "quest_id: 1"), 0);
    EXPECT_EQ(world.findPlayer(id)->game().user_info().food(), food + 3000);
}

TEST_F(TimedQuests, AreStartedOneAtATimeAndClaimedAfterTheirEnd) {
    begin("new");
    auto quest = [](int kind, int index) { return fillText("repeat_quest_type: %d repeat_quest_index: %d", kind, index); };
    EXPECT_NE(ask(id, msg::REQUEST_ACCEPT_REPEAT_QUEST, quest(2, 1)), 0) << "without an alliance";
    EXPECT_NE(ask(id, msg::REQUEST_ACCEPT_REPEAT_QUEST, quest(3, 1)), 0) << "without VIP";
    EXPECT_NE(ask(id, msg::REQUEST_ACCEPT_REPEAT_QUEST, quest(1, 6)), 0) << "above the player's limit";
    EXPECT_NE(ask(id, msg::REQUEST_FINISH_REPEAT_QUEST, quest(1, 1)), 0) << "not begun";
    EXPECT_NE(ask(id, msg::REQUEST_GET_REPEAT_QUEST_INFO, "repeat_quest_type: 3"), 0) << "neither the item nor its price";
    EXPECT_EQ(ask(id, msg::REQUEST_ACCEPT_REPEAT_QUEST, quest(1, 1)), 0);
    EXPECT_NE(ask(id, msg::REQUEST_ACCEPT_REPEAT_QUEST, quest(1, 2)), 0) << "one runs";
    EXPECT_NE(ask(id, msg::REQUEST_FINISH_REPEAT_QUEST, quest(1, 1)), 0) << "still running";
    // Five hours are longer than this quest takes, so the claim refused just before is now
    // accepted.
    world.advance(5 * 3600);
    EXPECT_EQ(ask(id, msg::REQUEST_FINISH_REPEAT_QUEST, quest(1, 1)), 0);
    EXPECT_NE(ask(id, msg::REQUEST_FINISH_REPEAT_QUEST, quest(1, 1)), 0) << "claimed";
    EXPECT_NE(ask(id, msg::REQUEST_ACCEPT_REPEAT_QUEST, quest(1, 2) + " continue_time: 1"), 0)
        << "not the quest that the player has seen";
}

// Renews the quests and begins one while the player has an alliance and VIP, then takes both away
// and asks again. `gold` is read in between, so the price of the successful renewals does not
// count.
TEST_F(TimedQuests, CostNoGoldIfPayingWouldBringNothing) {
    auto& info = *begin("grown").mutable_game()->mutable_user_info();
    info.set_gold(100000);
    auto renew = [this](int kind) {
        return ask(id, msg::REQUEST_GET_REPEAT_QUEST_INFO, "repeat_quest_type: " + std::to_string(kind));
    };
    EXPECT_EQ(renew(rules::ALLIANCE_QUEST), 0);
    EXPECT_EQ(renew(rules::VIP_QUEST), 0);
    EXPECT_EQ(ask(id, msg::REQUEST_ACCEPT_REPEAT_QUEST, "repeat_quest_type: 3 repeat_quest_index: 1"), 0);
    info.clear_user_alliance_info();
    info.set_vip_expire_time(0);
    int64_t gold = info.gold();
    EXPECT_NE(renew(rules::ALLIANCE_QUEST), 0) << "the player could not begin them";
    EXPECT_NE(renew(rules::VIP_QUEST), 0) << "likewise";
    EXPECT_NE(ask(id, msg::REQUEST_SPEEDUP_BUILDING_ID, "type: 9 instant: true"), 0) << "nor claim this one";
    // Without VIP, the player can begin quests up to index 5. Those above it keep their status and
    // must not count as something left to begin.
    for (auto& quest :
         *world.editPlayer(id)->mutable_game()->mutable_quest_info()->mutable_repeat_quest_info()->mutable_repeat_quest_bean())
        if (quest.repeat_quest_index() <= 5) quest.set_quest_status(TIMEOUT_QUEST_STATUS_DONE);
    EXPECT_NE(renew(rules::DAILY_QUEST), 0) << "all wait to be claimed";
    EXPECT_EQ(world.findPlayer(id)->game().user_info().gold(), gold);
}

// The first quest is over, but the client's list still calls it begun. This can happen, since client and server each notice by
// themselves when the time of a quest is up.
TEST_F(TimedQuests, CanBeClaimedAfterTheirTimeWhileAnotherRuns) {
    begin("grown");
    const auto& quests = TaskData::getRepeatTask(rules::DAILY_QUEST);
    // The second quest is the one that really runs. The first gets nothing but the status of a
    // running quest, and must be counted as done all the same.
    QuestHelper::startRepeatRequest(quests[1]);
    TaskData::setRepeatQuestState(rules::DAILY_QUEST, quests[0].repeat_quest_index(), TIMEOUT_QUEST_STATUS_DOING);
    EXPECT_EQ(QuestHelper::getRepeatQuestDone(rules::DAILY_QUEST), 1);
}

// Players can buy new quests with gold, so the rewards must not contain gold.
TEST_F(TimedQuests, PayResourcesButNoGold) {
    begin("grown").mutable_game()->mutable_user_info()->set_gold(100000);
    std::set<int> paid;
    // The rewards change from draw to draw, so the kinds are collected over twenty renewals.
    // Finding the five resources shows that rewards were seen at all; otherwise the absence of
    // gold would prove nothing.
    for (int draw = 0; draw < 20; ++draw) {
        ASSERT_EQ(ask(id, msg::REQUEST_GET_REPEAT_QUEST_INFO, "repeat_quest_type: 1"), 0);
        for (const auto& quest : world.findPlayer(id)->game().quest_info().repeat_quest_info().repeat_quest_bean())
            for (const auto& reward : quest.quest_reward_entry()) paid.insert(reward.type());
    }
    for (int type : {rules::Bean::food, rules::Bean::wood, rules::Bean::oil, rules::Bean::steel, rules::Bean::cash})
        EXPECT_TRUE(paid.contains(type)) << type;
    EXPECT_FALSE(paid.contains(rules::Bean::gold));
}

TEST_F(TimedQuests, RemainClaimableAfterVipExpires) {
    begin("grown");
    // Position 7 holds the quest with index 8, which is above the limit of 5 that applies without
    // VIP.
    QuestHelper::startRepeatRequest(TaskData::getRepeatTask(rules::DAILY_QUEST)[7]);
    tick(1);
    // Client and server each keep their own expiry time, so both must be changed.
    UserData::edit().set_vip_expire_time(0);
    world.editPlayer(id)->mutable_game()->mutable_user_info()->set_vip_expire_time(0);
    world.commit();
    advance(4 * 3600 + 1);
    EXPECT_EQ(QuestHelper::getRepeatQuestInit(rules::DAILY_QUEST), 5);
    EXPECT_EQ(QuestHelper::getRepeatQuestDone(rules::DAILY_QUEST), 1);
    EXPECT_EQ(ask(id, msg::REQUEST_FINISH_REPEAT_QUEST, "repeat_quest_type: 1 repeat_quest_index: 8"), 0);
}

}  // namespace
