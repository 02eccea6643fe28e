// An isometric map of tiles. A subclass draws the ground; layers hold the nodes on the tiles.
//
// Tile (0, 0) is the topmost one; x runs down to the right, y down to the left. Points are in the node's coordinates; its box
// contains the whole map.
#pragma once

#include <functional>
#include <unordered_map>
#include <vector>

#include "engine/Node.h"

namespace engine {

struct Tile {
    int x = 0, y = 0;
    bool operator==(const Tile&) const = default;
};

class TileLayer;

class TileMap : public Node {
 public:
    TileMap(int columns, int rows, Size tile);

    int columns() const { return across; }
    int rows() const { return down; }
    Size tileSize() const { return tile; }
    bool contains(Tile tile) const { return tile.x >= 0 && tile.y >= 0 && tile.x < across && tile.y < down; }
    Tile tileAt(Vec2 point) const;  // also for points outside of the map
    Vec2 middleOf(Tile tile) const { return pointAt(float(tile.x) + .5f, float(tile.y) + .5f); }
    // Returns the tiles whose pictures, up to `tallest` points high, may reach into `view`, from back to front.
    std::vector<Tile> seenIn(Rect view, float tallest) const;

    TileLayer* addLayer(int z = 0);                                                   // above the ground
    void onTap(std::function<void(Tile)> listener) { tapped = std::move(listener); }  // taps that no node on the map claims

    bool hit(Vec2 local) const override { return contains(tileAt(local)); }
    bool touchBegan(const Touch&) override { return bool(tapped); }
    void touchEnded(const Touch& touch) override;

 protected:
    Vec2 pointAt(float x, float y) const;  // from tile coordinates; (0, 0) is the top of the map

 private:
    const int across, down;
    const Size tile;
    std::function<void(Tile)> tapped;
};

// Nodes on tiles, found by tile and tag. Higher tags are drawn above lower ones and, among equal tags, nearer nodes above others.
class TileLayer : public Node {
 public:
    explicit TileLayer(const TileMap& map);
    template <class T>
    T* put(Ref<T> node, Tile tile, int tag) {  // on the tile's middle
        place(node, tile, tag);
        return node.get();
    }
    Node* at(Tile tile, int tag) const;
    void removeAt(Tile tile, int tag);
    void clearAt(Tile tile, int exceptTag = -1);

 protected:
    void drawInside(Canvas& canvas) override;

 private:
    static uint64_t key(Tile tile) { return uint64_t(uint32_t(tile.x)) << 32 | uint32_t(tile.y); }
    void place(Ref<Node> node, Tile tile, int tag);
    template <class Which>
    void removeIf(Tile tile, const Which& which);

    const TileMap& map;
    std::unordered_map<uint64_t, std::vector<Weak<Node>>> standing;
};

}  // namespace engine
