/*
 * Holds the blessing's record, hands out its times within limits and refreshes the buffs after a
 * sync or an extension.
 */
#include "game/Data/AltarData.h"

#include <algorithm>

#include "game/Buffer/BufferFactory.h"
#include "game/Core/State.h"
#include "game/Core/System.h"
#include "proto/sync.pb.h"
#include "rules/Prison.h"

static Loaded<msg::MemorialBuffer> blessing;

namespace AltarData {

void syncAltarData(const msg::MemorialBuffer& record) {
    *blessing = record;
    BufferFactory::refresh();
}
// Limits both values, so that their sum cannot overflow.
constexpr int64_t LATEST = int64_t{1} << 40;
// Negative values read as 0, and the sum of start and duration is at most 2^41; the record itself
// keeps what it was given.
int64_t getStartTime() { return std::clamp<int64_t>(blessing->start_time(), 0, LATEST); }
int64_t getDuration() { return std::clamp<int64_t>(blessing->duration(), 0, LATEST); }
void increaseDuration(int64_t seconds) {
    rules::lengthenBlessing(*blessing, seconds, int64_t(System::getEpochTime()));
    BufferFactory::refresh();
}
void cleanData() { blessing->Clear(); }

}  // namespace AltarData
