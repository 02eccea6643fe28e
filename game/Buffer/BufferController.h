// What the player's buffs are worth together. Buffs are not built yet: every sum is 0.
#pragma once

namespace BufferController {

inline double getEffectValueByOne(int /*buffId*/) { return 0; }
inline double getEffectValueByPair(int /*buffId*/, int /*key*/) { return 0; }  // of one resource, say
inline double getEffectValueByTri(int /*buffId*/, int /*troopBufType*/, int /*protoBufType*/) { return 0; }

}  // namespace BufferController
