// The card of a march on the map. It moves the map to the march, marks the march, and shows its details, with buttons to speed up
// or recall the player's own.
#pragma once

#include "game/Core/Frame/Dialog.h"
#include "game/March/MarchTroop.h"

class MarchTroopCamera : public Dialog {
 public:
    explicit MarchTroopCamera(const MarchKey& key) : Dialog("MarchTroopCamera"), key(key) {}

 private:
    void frame() override;  // does not dim the map
    void leave() override { Screen::leave(); }
    void setup() override;
    void closed() override { setFollowed(false); }
    void setFollowed(bool yes) const;
    void refresh() override;

    const MarchKey key;
};
