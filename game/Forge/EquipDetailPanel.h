// One piece of the player's equipment with its medals and the sum of their buffs. The player can set and remove medals here, or
// decompose the piece.
#pragma once

#include <cstdint>

#include "game/Forge/ForgeBase.h"

namespace msg {
class EquipmentBean;
}

class EquipDetailPanel : public ForgeBasePanel {
 public:
    // `changed` is called when the medals have changed or the piece is gone, for another page that shows the piece.
    EquipDetailPanel(int64_t instanceId, WayBack wayBack, ExpiringCallback<> changed = {});

 private:
    void setup() override;
    void refresh() override;
    const msg::EquipmentBean* piece() const;
    void show();
    void showSocket(int socket, int gemId);

    void chooseGem(int socket);
    void embedGem(int socket, int gemId);
    void removeGem(int socket, int gemId);
    void askToDecompose();
    void decompose();

    const int64_t instanceId;
    const ExpiringCallback<> changed;
    std::string shown;  // the piece as last shown, to notice changes
};
