// The pages that offer the items for one need, right where the player feels it. Each opens once at a time and stays open until
// he leaves it.
#pragma once

#include <cstdint>
#include <functional>

// --- these use an item, which is bought when he has none; `used` runs after each use

namespace CommonAddVipPointsPanel {
void open(std::function<void()> used = {});
}
namespace CommonVipActivationPanel {
void open(std::function<void()> used = {});
}
namespace CommonExpPanel {
void open(std::function<void()> used = {});
}
namespace CommonGetChipsPanel {
void open(std::function<void()> used = {});
}
namespace CommonGetVitalityPanel {
void open(std::function<void()> used = {});
}
namespace MarchBuffPanel {
void open(std::function<void()> used = {});
}

// The packs of an item that buildings take, of which `needed` are missed.
namespace CommonUseSpePanel {
void open(int baseItemId, int64_t needed);
}

// --- these sell chests into the bag; `bought` runs once on closing, if he has bought any

namespace CommonGetGemstonePanel {
void open(std::function<void()> bought = {});
}
namespace CommonGetMaterialPanel {
void open(std::function<void()> bought = {});
}
