// The ids of the buffs, and the unit classes and properties that a troop buff can apply to.
#pragma once

namespace rules {

struct BuffDescIdConfig {
    enum : int {
        nieBiwShield = 1,
        shield,
        buildingSpeed,
        researchSpeed,
        trainingSpeed,
        trapBuilding,
        craftSpeed,
        resProdution,
        upkeepDeduce,
        expBuff,
        npcDamage,
        marchCapacity,
        freeSpeedUp,
        antiScout,
        fake,
        troopAndTrapUnlock,
        addQuest,
        autoComplete,
        buildingSequence,
        troopAndTrapAbility,
        resGather,
        scoutInfor = 23,
        healSpeed = 25,
        rallyAttack,
        reinforceDefense,
        city,  // defense bonus at home, from the radar
        marchSlot,
        resLimit,
        resProtection,
        healSpace,
        trainingLimit,
        tradeLimit,
        trapSpace,
        rallyOnCityLimit,
        reinforceOnCityLimit,
        marchSizeLimit,
        rallyOnHQLimit,
        reinforceOnHQLimit,
        reduceRallyOnCityWaitingTime,
        reduceRallyOnHQWaitingTime,
        rallyMarchSpeedOnCity,
        rallyMarchSpeedOnHQ,
        reduceCommanderCapturedTime,
        reducePrisonerExecuteWaitingTime,
    };
};

struct TroopBufType {
    enum : int { allTroop = 1, allTrap, tanke, jianjiche, huopao, gongchengbudu, fangtanke, fangjianjiche, fanghuopao };
};

struct ProtoBufType {
    enum : int { attack = 1, defense, health, speed, load };
};

}  // namespace rules
