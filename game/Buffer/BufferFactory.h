// Turns what gives a buff into buffs, and takes them back. Buffs are not built yet: nothing happens.
#pragma once

#include <cstdint>

namespace BufferFactory {

inline void updateBuildingBuf(int /*kind*/, int /*level*/) {}
inline void destructBuildingBuf(int /*kind*/, int /*level*/) {}  // its demolition begins
inline void addBuildingBuf(int /*kind*/, int /*level*/) {}       // ... and is given up
inline void updateTechBuf(int /*techId*/, int /*level*/) {}
inline void addVIPBuf(int /*level*/) {}
inline void removeVIPBuf() {}
inline void addEquipBuf(int64_t /*instanceId*/) {}
inline void removeEquipBuf(int64_t /*instanceId*/) {}
inline void updateCommanderBuf(int /*skillId*/, int /*oldPoints*/, int /*newPoints*/) {}
inline void removeCommanderBuf() {}

}  // namespace BufferFactory
