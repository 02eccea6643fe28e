// The growth quests, which a player does once each, and the timed quests, which the server draws at random.
#pragma once

#include <cstdint>

#include "rules/Beans.h"
#include "rules/Jobs.h"
#include "rules/Resources.h"

enum TimeoutQuestStatus : int {
    TIMEOUT_QUEST_STATUS_INIT = 1,
    TIMEOUT_QUEST_STATUS_DOING,
    TIMEOUT_QUEST_STATUS_DONE,    // the time is up, and the player can claim the reward
    TIMEOUT_QUEST_STATUS_FINISH,  // claimed
    TIMEOUT_QUEST_STATUS_AUTO,    // the player can claim the reward without starting the quest
};

namespace rules {

struct QuestSection {
    TextKey typeName;
    void read(Row& row) { row("typeName", typeName); }
};
inline const Table<QuestSection> questType{"Configure/config_gp/questConfig", "questType"};

// The goals of growth quests, named as in `questTarFunction`. The comments give their parameters, the numbers in `questTarPara`,
// where these are not just an amount.
enum class Goal {
    none,
    buildingLevel,    // {kind, level}
    buildingAmount,   // {kind, how many}
    technologyLevel,  // {research, level}
    troopsTrained,    // {troop, how many}
    buildTrap,        // {trap, how many}
    commanderLevel,
    resIncome,  // {resource, amount per hour}
    material,   // the quality, or 0 for any; the same for `gemCombine` and `equipment`
    gemCombine,
    equipment,
    scout,
    battleWins,
    commanderCaptured,
    rally,  // 1: lead one, 2: join one
    commanderExcuted,
    titled,
    joinEvent,  // join an alliance
    questFinished,
    vipLevel,
    eventParticipated,  // {kind, how many}
    helpOtherPlayer,
    helpByOtherPlayer,
    king,
    armyLevel,  // the level of a beaten rebel
    armyKilled,
    bindFaceBookAccount,
    referralAmount,
    inviteFaceBookAccount,
};

std::string_view nameOf(Goal goal);

struct GrowthQuest {
    int questID = 0, questType = 0;
    TextKey questName{}, questTarDesc{}, questDesc{}, questGuide{};
    std::string questIcon;
    Goal questTarFunction = Goal::none;
    int subject = 0;  // the first number of a pair in `questTarPara`
    int number = 0;   // the second number, or the only one

    int64_t powerReward = 0;
    std::vector<Bean> rewards{};  // all rewards, power included, in the order of their display
    void read(Row& row);
};
inline const Table<GrowthQuest> developmentQuest{"Configure/config_gp/questConfig", "developmentQuest"};

struct RecommendedQuest {
    int QuestId = 0;
    void read(Row& row) { row.link("QuestId", QuestId, developmentQuest); }
};
inline const Table<RecommendedQuest> questRecommended{"Configure/config_gp/questConfig", "questRecommended"};

int64_t getQuestPower(int questId);

// --- timed quests

enum TimedQuestKind : int { DAILY_QUEST = 1, ALLIANCE_QUEST, VIP_QUEST, ALL_TIMED_QUESTS };
inline constexpr int timedQuestKinds[] = {DAILY_QUEST, ALLIANCE_QUEST, VIP_QUEST};

constexpr int questJobOf(int kind) { return BlockStateConfig::QUEST_DAILY + kind - DAILY_QUEST; }
constexpr int questKindOf(int job) {  // 0: not a quest
    bool isQuest = job >= BlockStateConfig::QUEST_DAILY && job <= BlockStateConfig::QUEST_VIP;
    return isQuest ? job - BlockStateConfig::QUEST_DAILY + DAILY_QUEST : 0;
}

// Returns the item that replaces the quests of a kind by new ones.
constexpr int refreshItemOf(int kind) { return 543 + kind; }

// One item is drawn by weight; 0 means none.
struct ItemPool {
    std::vector<int> item, weight;
    void read(Row& row) { row("item", item)("weight", weight); }
};
inline const Table<ItemPool> itemRewardConfig{"Configure/config_gp/questConfig", "itemRewardConfig"};

struct ResourcePool {
    struct Bundle {
        std::vector<int> amounts;  // cash, food, wood, oil, steel
        int weight = 0;
        void read(Row& row) { row("res", amounts)("weight", weight); }
    };
    std::vector<Bundle> bundles;
    void read(Row& row) { row("bundles", bundles); }
};
inline const Table<ResourcePool> resRewardConfig{"Configure/config_gp/questConfig", "resRewardConfig"};

// A timed quest, keyed by its quality from 1 to 6.
struct TimeQuest {
    TextKey name;
    int timeMin = 0, timeMax = 0, weight = 0;
    int commanderExpPara = 0, loyalty = 0, found = 0;
    int gemReward = 0, materialReward = 0, resRewardPara = 0;  // the pools from which the rewards are drawn
    void read(Row& row);
};
inline const Table<TimeQuest> timeQuest{"Configure/config_gp/questConfig", "timeQuest"};

struct VipLevel;
// How many quests of a kind a player may do, and whether the player may claim them without waiting. `vip` is null while VIP is
// not active.
int usableQuests(int kind, const VipLevel* vip);
bool finishesAtOnce(int kind, const VipLevel* vip);

}  // namespace rules
