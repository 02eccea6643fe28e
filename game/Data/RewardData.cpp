/*
 * Hands each part of a reward to the data module that keeps it, as an addition to what the player
 * has.
 */
#include "game/Data/RewardData.h"

#include "game/Data/CommaderData.h"
#include "game/Data/ItemData.h"
#include "game/Data/TroopTrapData.h"
#include "game/Data/UserData.h"

void bookReward(const rules::Reward& reward) {
    UserData::increaseGold(reward.gold);
    UserData::increaseResources(reward.resources);
    UserData::increaseLoyalty(reward.loyalty);
    if (reward.exp) CommaderData::increaseExp(reward.exp);
    for (auto [id, num] : reward.items) ItemData::increaseItemByType(id, num);
    // `noPower` keeps its default here, so rewarded troops count towards the player's power, as
    // traps do.
    for (auto [id, num] : reward.troops) TroopTrapData::increaseTroopInfo(id, num);
    for (auto [id, num] : reward.traps) TroopTrapData::increaseTrapInfo(id, num);
}
