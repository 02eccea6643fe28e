// Captured commanders: how long they are held, and the buffs for holding and for executing them.
#pragma once

#include "rules/Buffs.h"
#include "rules/MarchKinds.h"

namespace msg {
class MemorialBuffer;
}

namespace rules {

// Where a prisoner is: in the captor's city, on the way there, in a camp, or on a resource tile.
enum PrisonStatus : int { PRISON_INVALID = -1, PRISON_HOME, PRISON_GOBACK, PRISON_ENCAMP, PRISON_RESOURCE };
// Whether a march of this type takes its prisoner home. Those of rallies and garrisons are there as soon as the troops turn back.
constexpr bool escortsPrisoner(int marchType) { return marchType == MARCH_ATTACK || marchType == MARCH_OCCUPY; }

// The least level of both the captor's and the prisoner's city for an execution.
constexpr int EXECUTION_CITY_LEVEL = 15;
// From this level on, a prison grants a troop buff, which depends on the highest level among its prisoners.
constexpr int CAPTURE_BUFF_PRISON_LEVEL = 21;

constexpr int RESURRECTION_ITEM = 548;
// How a resurrection is paid. The item is used before gold.
enum ResurrectionPayment : int { PAY_ITEM_OR_GOLD = 0, PAY_LOYALTY = 6 };

// Times in seconds, keyed by the level of the captured commander.
struct PrisonTime {
    int executeBuffDuration = 0;  // how much an execution extends the monument's blessing
    int executeWaitingTime = 0;
    int releaseTime = 0;
    void read(Row& row) {
        row("executeBuffDuration", executeBuffDuration)("executeWaitingTime", executeWaitingTime)("releaseTime", releaseTime);
    }
};
inline const Table<PrisonTime> prisonTimeConfig{"Configure/config_gp/Prison", "prisonTimeConfig"};

const PrisonTime& getPrisonTime(int commanderLevel);

// Extends the monument's blessing. One that has expired starts again now.
void lengthenBlessing(msg::MemorialBuffer& blessing, int64_t seconds, int64_t now);

struct PrisonBuff {
    int LevelMin = 0, LevelMax = 0;
    std::string levelDesc;
    int buffType = 0;
    BuffValue buffPara;
    void read(Row& row) {
        row("LevelMin", LevelMin)("LevelMax", LevelMax)("levelDesc", levelDesc);
        row.link("buffType", buffType, buffDescConfig)("buffPara", buffPara);
    }
};
inline const Table<PrisonBuff> prisonBuff{"Configure/config_gp/Prison", "prisonBuff"};

// Returns the buff of a prison if this is the highest level among its prisoners; nullptr if there is none.
const PrisonBuff* getCaptureBuff(int prisonLevel, int commanderLevel);

}  // namespace rules
