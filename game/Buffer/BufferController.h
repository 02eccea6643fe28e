// What the player's buffs are worth together; ids and keys are those of rules/BuffDescIdConfig.h. The pool follows his data by
// itself. BuffDataHelper has the queries that need more than the pool.
#pragma once

#include "rules/BuffPool.h"

namespace BufferController {

const rules::BuffPool& pool();

inline double getEffectValueByOne(int buffId) { return pool().one(buffId); }
inline double getEffectValueByPair(int buffId, int key) { return pool().pair(buffId, key); }  // of one resource, say
inline double getEffectValueByTri(int buffId, int target, int property) { return pool().tri(buffId, target, property); }

}  // namespace BufferController
