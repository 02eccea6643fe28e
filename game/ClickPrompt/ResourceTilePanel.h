// The dialog of a resource tile: what is left on it, and who gathers there. It follows the tile and the gathering march, and
// closes when the tile is gone or the player's own gathering has ended.
#pragma once

#include "game/ClickPrompt/MapPrompt.h"
#include "game/March/MarchTroop.h"
#include "proto/map.pb.h"

class ResourceTilePanel : public MapPrompt {
 public:
    explicit ResourceTilePanel(const msg::MapResource& tile) : MapPrompt("ResourceTilePanel", tile.position()), tile(tile) {}

 private:
    void setup() override;
    void offerActions(int needLoad);
    void listen();
    void refresh() override;
    void showGatherer(const MarchTroop* march);
    MarchKey getTroopKey() const;
    const MarchTroop* getTroop() const;
    MarchTarget gatherer() const;

    msg::MapResource tile;
};
