// The ground of one area: meadows, lakes with their shores, and the woods, hills and mountains on them.
//
// It keeps no picture and no node for a tile. What is in view is drawn from the terrain each time, so that a whole kingdom costs
// what one screen of it costs, and no two places look alike.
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

    // Trees and rocks make way for what is put on their tile.
    void hideForest(engine::Tile tile);
    void revealForest(engine::Tile tile);

    void draw(engine::Canvas& canvas) override;
    engine::Rect visualBounds() const override;

 private:
    int terrainAt(engine::Tile tile);  // also of the tiles next to the edge
    void drawMeadow(engine::Canvas& canvas, engine::Tile tile);
    void drawGrass(engine::Canvas& canvas, engine::Tile tile);
    void drawWater(engine::Canvas& canvas, engine::Tile tile);
    void drawBorder(engine::Canvas& canvas, engine::Tile tile);
    void drawScenery(engine::Canvas& canvas, engine::Tile tile);

    engine::Ref<engine::Texture> sheet;  // of all its pictures; it has to stay as long as they are drawn
    engine::Tile offset;                 // of the area in the whole world, so that the colours go on across its edge
    std::vector<uint8_t> known;          // terrain by tile; 0 until it is asked for
    std::set<rules::Place> cleared;
    bool foreign;
};
