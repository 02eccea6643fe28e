/*
 * Turns quest rows into quests and works out what the timed kinds allow a player. Reading a growth
 * quest maps its goal from text to the enum and gathers the reward columns, whatever their shape,
 * into one list. The limits on timed quests come from a small table with one entry per kind, which
 * pairs a constant with two VIP benefits. Both functions that use it let an unknown kind do
 * nothing.
 */
#include "rules/Quests.h"

#include <algorithm>

#include "rules/Constants.h"
#include "rules/Vip.h"

namespace rules {

namespace {

// In the order of `Goal`.
constexpr std::string_view goalNames[] = {"",
                                          "buildingLevel",
                                          "buildingAmount",
                                          "technologyLevel",
                                          "troopsTrained",
                                          "buildTrap",
                                          "commanderLevel",
                                          "resIncome",
                                          "material",
                                          "gemCombine",
                                          "equipment",
                                          "scout",
                                          "battleWins",
                                          "commanderCaptured",
                                          "rally",
                                          "commanderExcuted",
                                          "titled",
                                          "joinEvent",
                                          "questFinished",
                                          "vipLevel",
                                          "eventParticipated",
                                          "helpOtherPlayer",
                                          "helpByOtherPlayer",
                                          "king",
                                          "armyLevel",
                                          "armyKilled",
                                          "bindFaceBookAccount",
                                          "referralAmount",
                                          "inviteFaceBookAccount"};
// Checks the count only, so two swapped names would pass. A goal added after the last one must
// also be named here.
static_assert(std::size(goalNames) == size_t(Goal::inviteFaceBookAccount) + 1);

// The position of the name is the value of the goal. An unknown name gives `Goal::none` instead of
// an error.
Goal goalNamed(std::string_view name) {
    auto found = std::ranges::find(goalNames, name);
    return found == std::end(goalNames) ? Goal::none : Goal(found - goalNames);
}

struct TimedKind {
    Constant amount;
    const char *more, *atOnce;  // the VIP benefits for more quests, and for claiming at once
};
// Kinds count from 1 but the array from 0, so kind 2 takes the second entry. Values outside 1 to
// 3, `ALL_TIMED_QUESTS` among them, give nullptr, which callers must test.
const TimedKind* timedKind(int kind) {
    static constexpr TimedKind kinds[] = {{Constant::reputationQuestAmount, "reputationQuest", "autoReputation"},
                                          {Constant::allianceQuestAmount, "allianceQuest", "autoAlliance"},
                                          {Constant::vipQuestAmount, "vipQuest", "autoVip"}};
    return kind >= DAILY_QUEST && kind <= VIP_QUEST ? &kinds[kind - DAILY_QUEST] : nullptr;
}

}  // namespace

std::string_view nameOf(Goal goal) { return goalNames[int(goal)]; }

void GrowthQuest::read(Row& row) {
    std::string goal;
    std::vector<double> para;
    row("questID", questID).link("questType", questType, rules::questType)("questIcon", questIcon);
    row("questName", questName)("questTarDesc", questTarDesc)("questDesc", questDesc)("questGuide", questGuide);
    row("questTarFunction", goal)("questTarPara", para);
    questTarFunction = goalNamed(goal);
    // {3, 10} gives subject 3 and number 10; {5} gives number 5 and leaves subject at 0.
    if (para.size() > 1) subject = int(para.front());
    if (!para.empty()) number = int(para.back());

    // Only a positive count becomes a bean, so the display gets no empty rewards. The count is
    // returned either way, for `powerReward`.
    auto reward = [&](const char* column, int type) {
        int64_t count = 0;
        row(column, count);
        if (count > 0) rewards.push_back({type, 0, count});
        return count;
    };
    powerReward = reward("powerReward", Bean::power);
    reward("commanderExp", Bean::exp);
    // `type++` steps through the bean types from gold on, so the columns must stay in the order of
    // those constants.
    for (int type = Bean::gold;
         auto column : {"goldReward", "foodReward", "woodReward", "oilReward", "steelReward", "cashReward"})
        reward(column, type++);
    std::vector<Amount> items;
    row("itemReward", items);
    for (const Amount& item : items) rewards.push_back({Bean::item, item.id, item.num});
    reward("loyaltyReward", Bean::loyalty);
    reward("foundReward", Bean::funds);
}

void TimeQuest::read(Row& row) {
    row("name", name)("timeMin", timeMin)("timeMax", timeMax)("weight", weight);
    row("commanderExpPara", commanderExpPara)("loyalty", loyalty)("found", found);
    row.link("gemReward", gemReward, itemRewardConfig).link("materialReward", materialReward, itemRewardConfig);
    row.link("resRewardPara", resRewardPara, resRewardConfig);
}

int64_t getQuestPower(int questId) {
    const GrowthQuest* quest = developmentQuest.find(questId);
    return quest ? quest->powerReward : 0;
}

// Without VIP only the constant counts; a constant of 5 and a benefit of 2 give 7.
int usableQuests(int kind, const VipLevel* vip) {
    const TimedKind* timed = timedKind(kind);
    if (!timed) return 0;
    int count = int(constant(timed->amount));
    if (vip) count += int(vip->amount(timed->more));
    return count;
}

// The benefit acts as a switch: only exactly 1 turns it on.
bool finishesAtOnce(int kind, const VipLevel* vip) {
    const TimedKind* timed = timedKind(kind);
    return timed && vip && vip->amount(timed->atOnce) == 1;
}

}  // namespace rules
