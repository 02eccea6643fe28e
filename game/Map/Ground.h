// The ground of one area: meadows, lakes with their shores, woods, hills and mountains.
//
// Tiles have no nodes. The visible part is drawn from the terrain each time, so that the cost does not depend on the size of the
// kingdom.
#pragma once

#include <set>
#include <vector>

#include "engine/Texture.h"
#include "engine/TileMap.h"
#include "rules/WorldMap.h"

class Ground : public engine::TileMap {
 public:
    explicit Ground(int area);
    const int area;

    static engine::Tile tileOf(rules::Place place) { return {place.x, place.y}; }
    rules::Place placeOf(engine::Tile tile) const { return {area, tile.x, tile.y}; }

    // Hides or shows the hills, woods or mountains of a tile. They are hidden while something else is there.
    void hideForest(engine::Tile tile);
    void revealForest(engine::Tile tile);

    void draw(engine::Canvas& canvas) override;
    engine::Rect visualBounds() const override;

 private:
    int terrainAt(engine::Tile tile);  // also for tiles just beyond the edge
    void drawMeadow(engine::Canvas& canvas, engine::Tile tile);
    void drawGrass(engine::Canvas& canvas, engine::Tile tile);
    void drawWater(engine::Canvas& canvas, engine::Tile tile);
    void drawBorder(engine::Canvas& canvas, engine::Tile tile);
    void drawScenery(engine::Canvas& canvas, engine::Tile tile);

    engine::Ref<engine::Texture> sheet;  // the texture of all pictures of the ground; this reference keeps it loaded
    engine::Tile offset;                 // the area's first tile in the world, so that the colours continue across areas
    std::vector<uint8_t> known;          // terrain of each tile; 0: not calculated yet
    std::set<rules::Place> cleared;
    bool foreign;
};
