// Growth quests and what they are worth. Their table is not built yet: no quest gives power.
#pragma once

#include <cstdint>

namespace rules {

inline int64_t getQuestPower(int /*questId*/) { return 0; }

}  // namespace rules
