/*
 * Fills the dialog of a rebel army once, from its row in the rules and the player's level and
 * energy. The attack button either opens the march panel or, if energy is short, offers to get
 * more.
 */
#include "game/ClickPrompt/RebelPanel.h"

#include <random>

#include "game/Common/Goods.h"
#include "game/CommonItem/ItemPrompts.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Numbers.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/UserData.h"
#include "game/March/MarchPanel.h"

using engine::Label;

namespace {

constexpr size_t SHOWN_REWARDS = 3;

const rules::TextKey& anyTaunt() {
    static std::minstd_rand dice(std::random_device{}());
    // The ids drawn run from 1 to the size of the table, both included, so its keys must have no
    // gaps: with 5 rows, 1 to 5 can come up.
    return rules::npcLanguage.at(std::uniform_int_distribution(1, int(rules::npcLanguage.size()))(dice)).language;
}

}  // namespace

void RebelPanel::setup() {
    load("npcPanel.lyt");
    std::string name = leveled(GetLanByKey(rebel.Name), rebel.level);
    node<Label>("tipTitleLabel").setText(name);
    node<engine::Sprite>("rebelSprite").setPicture(fillText("map_rebel_%d.png", rebel.model));
    node<Label>("talkingLabel").setText(GetLanByKey(anyTaunt()));

    std::vector<Goods> rewards;
    // At most three real rewards are shown, and the chest for "more items" follows in any case.
    // Five items give three and the chest; two items give two and the chest.
    for (int itemId : rules::npcRewardConfig.at(rebel.npcDrop).reward)
        if (rewards.size() < SHOWN_REWARDS) rewards.push_back(goodsOfItem(itemId));
    rewards.push_back({"commonIcon_chest.png", GetLanByKey("更多道具")});
    showRewards(node("rewards"), rewards);

    // Below the required level, the label with the requirement takes the place of the attack
    // button.
    bool mayAttack = BuildingDataHelper::getCCLevel() >= rebel.limitLevel;
    node("cityLvNeedLabel").setVisible(!mayAttack);
    node<Label>("cityLvNeedLabel").setText(GetLanByKey("指挥中心达到%d级才能攻击", rebel.limitLevel));
    node<Label>("energyCostLabel")
        .setText(GetLanByKey("消耗体力: %d", rebel.vitality) + " / " + std::to_string(UserData::getEnergy()));
    offerBookmark(name);
    offer(
        "attackBtn", [this] { attack(); }, mayAttack);
}

void RebelPanel::attack() const {
    // Energy equal to the cost is enough: a cost of 10 can be paid with exactly 10.
    if (rebel.vitality <= UserData::getEnergy())
        return MarchPanel::open(rules::MARCH_MONSTER_ATTACK, tapped, {.energy = rebel.vitality});
    // Copies the cost instead of capturing `this`, because offer() has already closed the panel
    // when attack() runs, and the question may outlast it.
    auto lacksEnergy = [needed = rebel.vitality] { return needed > UserData::getEnergy(); };
    commonDialog(GetLanByKey("提示"), GetLanByKey("体力不足,请购买体力."), Expiring(lacksEnergy, CommonGetVitalityPanel::open));
}
