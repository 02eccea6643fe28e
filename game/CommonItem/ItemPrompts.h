// Pages that offer the items for one need, such as energy, where that need arises. They stay open until the player leaves them.
#pragma once

#include <cstdint>

#include "game/Core/Expiring.h"

// --- these use an item, which is bought if the player has none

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
void open(ExpiringCallback<> used);
}

// Lists the packs that contain `baseItemId`, an item that a building requires. `needed` is the required number.
namespace CommonUseSpePanel {
void open(int baseItemId, int64_t needed);
}

// --- these sell chests, which go into the bag

namespace CommonGetGemstonePanel {
void open();
}
namespace CommonGetMaterialPanel {
void open(ExpiringCallback<> bought = {});  // `bought` runs when the page closes, if the player has bought a chest
}
