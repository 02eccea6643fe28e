// One piece of the player's equipment: its medals, which can be set and removed here, the buffs of both, and its decomposition.
#pragma once

#include <cstdint>

#include "game/Forge/ForgeBase.h"

namespace msg {
class EquipmentBean;
}

class EquipDetailPanel : public ForgeBasePanel {
 public:
    // `changed` is called when the medals have changed or the piece is gone, for another page that shows the piece.
    EquipDetailPanel(int64_t instanceId, WayBack wayBack, std::function<void()> changed);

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
    const std::function<void()> changed;
    std::string shown;  // the piece as last shown, to notice changes
};
