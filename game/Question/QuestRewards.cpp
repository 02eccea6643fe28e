/*
 * Turns quest rewards into lines of text with icons, and shows such lines as a toast with a sound.
 * Rewards from the rules and from the server both go through `addLine`, so names, the EXP buff and
 * unknown rewards are handled alike. Each line has a nominal text and a `reality` text for what
 * the player really gets.
 */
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
    // `name` is a language key that is translated when a line is made, not when the table is
    // built.
    const char *name, *icon;
};
const std::map<int, Kind> kinds = {
    {Bean::gold, {"金币", "questIcon_goldReward.png"}},
    {Bean::food, {"粮食", "questIcon_foodReward.png"}},
    {Bean::wood, {"木材", "questIcon_woodReward.png"}},
    {Bean::oil, {"石油", "questIcon_oilReward.png"}},
    {Bean::steel, {"钢铁", "questIcon_steelReward.png"}},
    {Bean::cash, {"资金", "questIcon_cashReward.png"}},
    {Bean::loyalty, {"联盟忠诚度", "questIcon_loyaltyReward.png"}},
    {Bean::funds, {"联盟荣誉度", "questIcon_foundReward.png"}},
    {Bean::material, {"材料", "questIcon_material_1.png"}},
    {Bean::gem, {"勋章", "questIcon_gemCombine.png"}},
    {Bean::equipment, {"装备", "questIcon_equipment_1.png"}},
    {Bean::power, {"发展", "questIcon_powerReward.png"}},
    {Bean::exp, {"经验", "questIcon_commanderExp.png"}},
    {Bean::troop, {"部队", "questIcon_section_3.png"}},
};

void addLine(std::vector<RewardLine>& lines, const Bean& reward) {
    auto add = [&](const std::string& name, std::string icon, double buff) {
        // The non-breaking space keeps the name and its count together when the text wraps.
        auto said = [&](double count) { return name + "\u00a0" + gained(count); };
        // The nominal text ignores the buff, and the real one is rounded down: 15 with a buff of
        // 0.1 gives 16.5, shown as 16.
        lines.push_back(
            {said(double(reward.count)), std::move(icon), said(double(rules::MathFloor(double(reward.count) * (1 + buff))))});
    };
    // A positive id means an item, and the type is then ignored. An id or type that is not in its
    // table adds no line.
    if (reward.id > 0) {
        if (const auto* item = rules::itemConfig.find(reward.id)) add(GetLanByKey(item->itemName), item->itemIcon, 0);
    } else if (auto kind = kinds.find(reward.type); kind != kinds.end()) {
        bool isExp = reward.type == Bean::exp;
        double buff = isExp ? BufferController::getEffectValueByOne(rules::BuffDescIdConfig::expBuff) : 0;
        add(GetLanByKey(kind->second.name), kind->second.icon, buff);
        // A commander who cannot learn gets no EXP, so only the nominal text stays. This must
        // follow `add`, as it changes the line just added.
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
    // Marks an entry without a reward; such entries are skipped whatever their id.
    constexpr int EMPTY = -1;
    std::vector<RewardLine> lines;
    for (const auto& entry : quest.quest_reward_entry())
        if (entry.type() != EMPTY) addLine(lines, {entry.type(), entry.id(), entry.count()});
    return lines;
}

void showReward(std::string title, const std::vector<RewardLine>& lines, std::string icon) {
    std::string rewards;
    // Lines with an empty `reality` are left out. If that removes them all, the toast still
    // appears, with the heading alone.
    for (const RewardLine& line : lines)
        if (!line.reality.empty()) addToList(rewards, line.reality);
    RewardTipDialog::add(std::move(title), GetLanByKey("任务奖励:") + rewards, std::move(icon));
    AudioProxy::playEffect(AudioConfig::claimReward);
}

}  // namespace QuestHelper
