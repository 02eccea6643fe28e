// The pages that offer the items for one need, right where the player feels it. Each opens once at a time and stays open until
// he leaves it.
#pragma once

#include <cstdint>
#include <functional>

// --- these use an item, which is bought when he has none

namespace CommonAddVipPointsPanel {
void open();
}
namespace CommonVipActivationPanel {
void open();
}
namespace CommonExpPanel {
void open();
}
namespace CommonGetChipsPanel {
void open();
}
namespace CommonGetVitalityPanel {
void open();
}
namespace MarchBuffPanel {
void open(std::function<void()> used);
}

// The packs of an item that buildings take, of which `needed` are missed.
namespace CommonUseSpePanel {
void open(int baseItemId, int64_t needed);
}

// --- these sell chests into the bag

namespace CommonGetGemstonePanel {
void open();
}
namespace CommonGetMaterialPanel {
void open(std::function<void()> bought = {});  // which runs once on closing, if he has bought any
}
