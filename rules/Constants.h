// Balancing constants of the game, the same for all players.
#pragma once

#include "rules/Table.h"

namespace rules {

// The keys of `constants`, named as in the table. Durations are in seconds, rates are fractions. Prices differ in currency.
enum class Constant {
    versionReward_1 = 1,
    versionReward_2,
    versionReward_3,
    newbieResGold,
    newbieResFood,
    newbieResWood,
    newbieResOil,
    newbieResSteel,
    newbieResCash,
    vipLevel,
    vipExp,
    resourceSearch,
    rallyPlayerCapacity,
    scoutSpeed,
    transferSpeed,
    minHelpTime,
    timeRatePerHelp,
    vipTimeAddIfUpgrade,
    allianceShopAndCatologLimit,
    loyaltyPerHelp,
    loyaltyDaily,
    scoutPrice,
    commonCasinoCost,
    highRollerCasinoCost,
    commonCasinnoChest,
    highRollerCasinoChest,
    commonCasinnoChestCount,
    highRollerCasinoChestCount,
    freeSpeedUpWithoutVip,
    heroCapturedExpBonus,
    reinforcerCapacity,
    equipmentCapacity,
    executeListCapacity,
    questRefreshTime,
    commanderAmount,
    timeUnlockInRadarLevel,
    reputationQuestAmount,
    allianceQuestAmount,
    vipQuestAmount,
    commanderSaved,
    resurrectionByGold,
    ResurrectionByLoyalty,
    marchDistance,
    cancelTroop,
    cancelTrap,
    cancelBuilding,
    cancelResearch,
    cancelCraft,
    vipPoints,
    resetTime,
    dailyFreeCasinoTime,
    attackFire,
    headquarterProtected,
    headquarterWarTime,
    titleLasting,
    commanderResurrectTime,
    commentsLimit,
    allianceReward,
    commanderEscapeSpeed,
    blackListMax,
    mailActiveTime,
    headquarterMaxNumb,
    playerAmount,
    broadcastAmount,
    mailMarkLimit,
    goldProtect,
    gameQuestion,
    otherQuestion,
    beginQuestionTime,
    readyQuestionTime,
    continueQuestionTime,
    expQuotiety,
    vitalityUp,
    vitalityMax,
    recruitTime,
    hqTaxCount,
    hqTaxRate,
    hqTaxLimit,
    hqChestCount,
    offlineTime,
    landingTime,
    newPlayerTime,
    headquarterCoolTime,
    mailMultiSendLimit,
    recallPushTime,
    shieldExpireTime,
    goldCollectTime,
    firstBindReward,
    firstInviteReward,
    referralReward,
    goldGiftResetTime,
    goldGiftExpireTime,
    destroyFire,
    referralsNumberLimit,
    disconnectTime,
    pauseReloadWaitTime,
    nationTeleportLevelLimit,
    teleportResLimit,
    activationCodeEnable,
    teleportUnlock
};

struct ConstantRow {
    std::string constantType;
    double value = 0;
    void read(Row& row) { row("constantType", constantType)("value", value); }
};
inline const Table<ConstantRow> constants{"Configure/config_gp/constant", "constant"};

inline int constant(Constant name) { return static_cast<int>(constants.at(static_cast<int>(name)).value); }
inline double constantShare(Constant name) { return constants.at(static_cast<int>(name)).value; }

// The price of finishing a job at once: `gold` for up to `time` seconds.
struct SpeedUpPrice {
    int speedUpItem = 0;
    int time = 0;
    int gold = 0;
    void read(Row& row) { row("speedUpItem", speedUpItem)("time", time)("gold", gold); }
};
inline const Table<SpeedUpPrice> speedUp{"Configure/config_gp/constant", "speedUp"};

// Returns the price in gold of skipping so many seconds. More time than the last row covers is split into periods of that length;
// each costs that row's price, even if the last one is shorter.
int64_t upgradeTimeToGold(int64_t seconds);

}  // namespace rules
