// A look at a march that walks: the map goes to it, and around it stand whose it is, where it goes and how long it still takes.
// The player can hurry his own marches here, or call them back.
#pragma once

#include "game/Core/Frame/Dialog.h"
#include "game/March/MarchTroop.h"

class MarchTroopCamera : public Dialog {
 public:
    explicit MarchTroopCamera(const MarchKey& key) : Dialog("MarchTroopCamera"), key(key) {}

 private:
    void frame() override;  // leaves the map as bright as it is
    void leave() override { Screen::leave(); }
    void setup() override;
    void closed() override { setFollowed(false); }
    void setFollowed(bool yes) const;
    void refresh() override;

    const MarchKey key;
};
