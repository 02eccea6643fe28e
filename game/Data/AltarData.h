// The blessing of the monument: since when and how long it lasts. Each executed prisoner lengthens it.
#pragma once

#include <cstdint>

namespace msg {
class MemorialBuffer;
}

namespace AltarData {

void syncAltarData(const msg::MemorialBuffer& blessing);
int64_t getStartTime();  // 0: none
int64_t getDuration();
void increaseDuration(int64_t seconds);
void cleanData();  // it is over

}  // namespace AltarData
