#include "game/Data/AltarData.h"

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
int64_t getStartTime() { return blessing->start_time(); }
int64_t getDuration() { return blessing->duration(); }
void increaseDuration(int64_t seconds) {
    rules::lengthenBlessing(*blessing, seconds, int64_t(System::getEpochTime()));
    BufferFactory::refresh();
}
void cleanData() { blessing->Clear(); }

}  // namespace AltarData
