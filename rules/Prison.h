// Captured commanders: how long they are held, and what holding and executing them is worth.
#pragma once

#include "rules/Buffs.h"
#include "rules/MarchKinds.h"

namespace msg {
class MemorialBuffer;
}

namespace rules {

// Where a prisoner is.
enum PrisonStatus : int { PRISON_INVALID = -1, PRISON_HOME, PRISON_GOBACK, PRISON_ENCAMP, PRISON_RESOURCE };
// An army that goes home from a fight of its own brings its prisoner along. The prisoners of rallies and garrisons are sent
// ahead.
constexpr bool escortsPrisoner(int marchType) { return marchType == MARCH_ATTACK || marchType == MARCH_OCCUPY; }

// The level that the cities of both, captor and captive, need for an execution.
constexpr int EXECUTION_CITY_LEVEL = 15;
// From this level on, a prison strengthens the troops by the best commander that it holds.
constexpr int CAPTURE_BUFF_PRISON_LEVEL = 21;

constexpr int RESURRECTION_ITEM = 548;
// What a resurrection is paid with. The item, if there is one, goes before the gold.
enum ResurrectionPayment : int { PAY_ITEM_OR_GOLD = 0, PAY_LOYALTY = 6 };

// Seconds, by the level of the captured commander.
struct PrisonTime {
    int executeBuffDuration = 0;  // that his execution adds to the monument's blessing
    int executeWaitingTime = 0;
    int releaseTime = 0;
    void read(Row& row) {
        row("executeBuffDuration", executeBuffDuration)("executeWaitingTime", executeWaitingTime)("releaseTime", releaseTime);
    }
};
inline const Table<PrisonTime> prisonTimeConfig{"Configure/config_gp/Prison", "prisonTimeConfig"};

const PrisonTime& getPrisonTime(int commanderLevel);

// One that has run out begins anew.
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

// What a prison gives whose best prisoner has this level; nullptr for nothing.
const PrisonBuff* getCaptureBuff(int prisonLevel, int commanderLevel);

}  // namespace rules
