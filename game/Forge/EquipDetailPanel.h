// One piece that the player owns: its medals, which he sets and takes out here, what both give together, and its decomposition.
#pragma once

#include <cstdint>

#include "game/Forge/ForgeBase.h"

namespace msg {
class EquipmentBean;
}

class EquipDetailPanel : public ForgeBasePanel {
 public:
    // `changed` is for another page that shows the piece too: its medals are others now, or it is gone.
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
    std::string shown;  // the piece, as it was then
};
