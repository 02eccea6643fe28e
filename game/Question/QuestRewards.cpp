#include "game/Question/QuestRewards.h"

#include <map>

#include "game/Buffer/BufferController.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/Numbers.h"
#include "game/Core/RewardTip.h"
#include "game/Data/CommaderData.h"
#include "proto/quest.pb.h"
#include "rules/BuffDescIdConfig.h"
#include "rules/Commander.h"
#include "rules/Items.h"
#include "rules/Numbers.h"

using QuestHelper::RewardLine, rules::Bean;

namespace {

struct Kind {
    const char *name, *icon;
};
const std::map<int, Kind> kinds = {
    {Bean::gold, {"金币", "goldReward"}},
    {Bean::food, {"粮食", "foodReward"}},
    {Bean::wood, {"木材", "woodReward"}},
    {Bean::oil, {"石油", "oilReward"}},
    {Bean::steel, {"钢铁", "steelReward"}},
    {Bean::cash, {"资金", "cashReward"}},
    {Bean::loyalty, {"联盟忠诚度", "loyaltyReward"}},
    {Bean::funds, {"联盟荣誉度", "foundReward"}},
    {Bean::material, {"材料", "material_1"}},
    {Bean::gem, {"勋章", "gemCombine"}},
    {Bean::equipment, {"装备", "equipment_1"}},
    {Bean::power, {"发展", "powerReward"}},
    {Bean::exp, {"经验", "commanderExp"}},
    {Bean::troop, {"部队", "section_3"}},
};

void addLine(std::vector<RewardLine>& lines, const Bean& reward) {
    auto add = [&](const std::string& name, std::string icon, double buff) {
        auto said = [&](double count) { return name + "\u00a0" + gained(count); };
        lines.push_back(
            {said(double(reward.count)), std::move(icon), said(double(rules::MathFloor(double(reward.count) * (1 + buff))))});
    };
    if (reward.id > 0) {
        if (const auto* item = rules::itemConfig.find(reward.id)) add(GetLanByKey(item->itemName), item->itemIcon, 0);
    } else if (auto kind = kinds.find(reward.type); kind != kinds.end()) {
        bool isExp = reward.type == Bean::exp;
        double buff = isExp ? BufferController::getEffectValueByOne(rules::BuffDescIdConfig::expBuff) : 0;
        add(GetLanByKey(kind->second.name), "questIcon_" + std::string(kind->second.icon) + ".png", buff);
        if (isExp && !rules::canLearn(CommaderData::getHeroState())) lines.back().reality.clear();
    }
}

}  // namespace

namespace QuestHelper {

std::vector<RewardLine> getQuestReward(const rules::GrowthQuest& quest) {
    std::vector<RewardLine> lines;
    for (const Bean& reward : quest.rewards) addLine(lines, reward);
    return lines;
}

std::vector<RewardLine> getRepeatQuestReward(const msg::RepeatQuestBean& quest) {
    constexpr int EMPTY = -1;
    std::vector<RewardLine> lines;
    for (const auto& entry : quest.quest_reward_entry())
        if (entry.type() != EMPTY) addLine(lines, {entry.type(), entry.id(), entry.count()});
    return lines;
}

void showReward(std::string title, const std::vector<RewardLine>& lines, std::string icon) {
    std::string rewards;
    for (const RewardLine& line : lines)
        if (!line.reality.empty()) addToList(rewards, line.reality);
    RewardTipDialog::add(std::move(title), GetLanByKey("任务奖励:") + rewards, std::move(icon));
    AudioProxy::playEffect(AudioConfig::claimReward);
}

}  // namespace QuestHelper
