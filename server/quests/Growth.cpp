// Growth quests. They are completed when the player has what they require, or has done it often enough, and stay so until
// claimed.
#include <algorithm>
#include <optional>
#include <set>

#include "proto/Notifies.h"
#include "proto/push.pb.h"
#include "proto/quest.pb.h"
#include "proto/requests/Quest.h"
#include "rules/Beginner.h"
#include "server/Alliance.h"
#include "server/Deeds.h"
#include "server/Economy.h"
#include "server/Handler.h"
#include "server/Players.h"
#include "server/Stocks.h"
#include "server/quests/Quests.h"
#include "state/quests.pb.h"

namespace server {

using rules::Goal;

namespace {

// Subjects for goals where a quest's `number` names a kind. Quality deeds are counted under 0 as
// well as under their own level, so a quest with number 0 accepts any quality.
constexpr int ANY_QUALITY = 0, RALLY_LED = 1, RALLY_JOINED = 2;

// Makes the key of the counts from the goal's name, a space and the subject. Counting and looking
// up both go through here; with a changed format, counts already kept would no longer be found.
std::string keyOf(Goal goal, int subject) { return std::string(rules::nameOf(goal)) + " " + std::to_string(subject); }

// Checks which quests a player has completed. Computes the income only once, so it must not change meanwhile.
class Progress {
 public:
    explicit Progress(const Player& player) : player(player), info(player.game().user_info()) {}

    bool completes(const rules::GrowthQuest& quest) {
        switch (quest.questTarFunction) {
            case Goal::buildingLevel:
                return maxLevel(player, quest.subject) >= quest.number;
            case Goal::buildingAmount:
                // A building at level 0 does not count yet.
                return std::ranges::count_if(player.game().buildings(), [&](const auto& building) {
                           return building.config_id() == quest.subject && building.level() > 0;
                       }) >= quest.number;
            case Goal::technologyLevel:
                return techLevel(player, quest.subject) >= quest.number;
            case Goal::commanderLevel:
                return player.game().hero_syns().level() >= quest.number;
            case Goal::resIncome:
                // Computed at the first income quest and reused for the others.
                if (!inCome) inCome = inComeOf(player);
                return (*inCome)[quest.subject] >= quest.number;
            case Goal::vipLevel:
                // With `svip` set, the quest is complete whatever level it asks for.
                return info.svip() || info.vip_level() >= quest.number;
            case Goal::joinEvent:
                return allianceOf(player);
            case Goal::material:
            case Goal::gemCombine:
            case Goal::equipment:
            case Goal::rally:
            case Goal::armyLevel:
                // An equipment quest with number 3 looks up subject 3, which `countDeed` raises
                // for crafts of exactly level 3. One such craft is enough, and a level 4 craft
                // does not help.
                return counted(quest.questTarFunction, quest.number) > 0;  // `number` is a kind, not an amount
            default:
                return counted(quest.questTarFunction, quest.subject) >= quest.number;
        }
    }

 private:
    int64_t counted(Goal goal, int subject) const {
        const auto& counts = player.GetExtension(state::quests).counts();
        // Looks up without inserting, as the player is const here. What was not counted yet is 0.
        auto found = counts.find(keyOf(goal, subject));
        return found == counts.end() ? 0 : found->second;
    }

    const Player& player;
    const msg::UserInfo& info;
    std::optional<rules::Resources> inCome;
};

// Quests named in the beginner table count as completed at once, without a look at their goal.
bool isGivenToBeginners(int questId) {
    return std::ranges::any_of(rules::beginnerQuest, [questId](const auto& row) { return row.second.questFinished == questId; });
}

// Adds newly completed quests to the claimable list, `current_quest_ids`. A quest once listed is
// not tested again, so it stays claimable even if, say, the income later drops below the goal.
const OnChange complete{[](World& world, const Player* before, Player& player) {
    if (player.game().buildings().empty()) return;  // moved to another kingdom: only the id is left
    auto& quests = *player.mutable_game()->mutable_quest_info();
    // Holds claimed and claimable ids alike, so that a quest is neither listed twice nor offered
    // again after its claim.
    std::set<int> completed;
    for (const auto* list : {&quests.finish_quest_ids(), &quests.current_quest_ids()})
        for (const auto& quest : list->id()) completed.insert(quest.id());

    Progress progress(player);
    msg::CommonNotify news;
    for (const auto& [id, quest] : rules::developmentQuest) {
        if (completed.contains(id) || !(isGivenToBeginners(id) || progress.completes(quest))) continue;
        quests.mutable_current_quest_ids()->add_id()->set_id(id);
        auto& bean = *news.add_common_notify_bean();
        bean.set_type(rules::Bean::questCompleted);
        bean.set_id(id);
    }
    // Without an earlier state, a player with `has_claimed` gets all claimable quests moved to the
    // finished ones, and no rewards are given here. This follows the loop, so that quests found
    // just now move too.
    if (!before && player.GetExtension(state::quests).has_claimed()) {
        quests.mutable_finish_quest_ids()->MergeFrom(quests.current_quest_ids());
        quests.mutable_current_quest_ids()->Clear();
        player.mutable_game()->mutable_user_info()->set_power(powerOf(player));
    }
    // Nothing is sent without an earlier state, or when no quest was newly completed.
    if (before && news.common_notify_bean_size()) world.push(idOf(player), msg::REQUEST_NOTIFY_ID::COMMON_BEAN_ID.id, news);
}};

// Translates deeds into the goals and subjects that `Progress` looks up. Deeds without a case here
// count for nothing.
const OnDeed countDeed{[](World&, Player& player, const Deed& deed) {
    auto count = [&](Goal goal, int subject = 0) { countForQuests(player, goal, subject, deed.num); };
    // A deed of level 3 raises the counts of subjects 0 and 3, so it serves quests for any quality
    // and for that one.
    auto countQuality = [&](Goal goal) {
        count(goal, ANY_QUALITY);
        count(goal, deed.level);
    };
    switch (deed.kind) {
        case Deed::trained:
            return count(Goal::troopsTrained, deed.id);
        case Deed::builtTraps:
            return count(Goal::buildTrap, deed.id);
        case Deed::combinedMaterial:
            return countQuality(Goal::material);
        case Deed::combinedGem:
            return countQuality(Goal::gemCombine);
        case Deed::crafted:
            return countQuality(Goal::equipment);
        case Deed::scouted:
            return count(Goal::scout);
        case Deed::wonBattle:
            return count(Goal::battleWins);
        case Deed::captured:
            return count(Goal::commanderCaptured);
        case Deed::executed:
            return count(Goal::commanderExcuted);
        case Deed::ledRally:
            return count(Goal::rally, RALLY_LED);
        case Deed::joinedRally:
            return count(Goal::rally, RALLY_JOINED);
        case Deed::titled:
            return count(Goal::titled);
        case Deed::becameKing:
            return count(Goal::king);
        case Deed::helped:
            return count(Goal::helpOtherPlayer);
        case Deed::wasHelped:
            return count(Goal::helpByOtherPlayer);
        case Deed::beatRebel:
            // Raises the count for this level; the next line raises the one for rebels of all
            // levels.
            count(Goal::armyLevel, deed.level);
            return count(Goal::armyKilled);
        case Deed::boundAccount:
            return count(Goal::bindFaceBookAccount);
        case Deed::invited:
            return count(Goal::inviteFaceBookAccount);
        case Deed::referred:
            return count(Goal::referralAmount);
        default:
            return;
    }
}};

const Handler claimGrowth{msg::REQUEST_FINISH_GROW,
                          [](World& world, Player& player, const msg::finishQuestRequest& req, msg::finishQuestResponse&) {
                              auto& quests = *player.mutable_game()->mutable_quest_info();
                              auto& claimable = *quests.mutable_current_quest_ids()->mutable_id();
                              auto found = std::ranges::find(claimable, req.quest_id(), &msg::QuestId::id);
                              const auto* quest = rules::developmentQuest.find(req.quest_id());
                              // Both checks come before the first change, so a refused request
                              // leaves the lists as they were.
                              if (!quest || found == claimable.end()) return badRequest;
                              // Taken off the list before the rewards are given: a repeated
                              // request no longer finds the quest and is refused.
                              claimable.erase(found);
                              quests.mutable_finish_quest_ids()->add_id()->set_id(quest->questID);
                              countForQuests(player, Goal::questFinished);
                              giveRewards(world, player, quest->rewards);
                              return done;
                          }};

}  // namespace

// A key that is not in the map yet starts at 0.
void countForQuests(Player& player, Goal goal, int subject, int64_t times) {
    (*player.MutableExtension(state::quests)->mutable_counts())[keyOf(goal, subject)] += times;
}

}  // namespace server
