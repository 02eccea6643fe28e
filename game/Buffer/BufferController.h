// The totals of the player's buffs; ids are those of rules/BuffDescIdConfig.h. For queries that need more than the pool, see
// BuffDataHelper.h.
#pragma once

#include "rules/BuffPool.h"

namespace BufferController {

const rules::BuffPool& pool();

inline double getEffectValueByOne(int buffId) { return pool().one(buffId); }
inline double getEffectValueByPair(int buffId, int key) { return pool().pair(buffId, key); }  // `key`: such as a resource
inline double getEffectValueByTri(int buffId, int target, int property) { return pool().tri(buffId, target, property); }

}  // namespace BufferController
