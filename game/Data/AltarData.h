// The blessing of the monument: its start and duration. Executing a prisoner starts or extends it.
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
void cleanData();  // when the blessing is over

}  // namespace AltarData
