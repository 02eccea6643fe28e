/*
 * Converts between tiles and points on a diamond-shaped map, lists the tiles in a view and keeps
 * nodes on tiles. `pointAt` and `tileAt` are inverse to each other and must be changed together. A
 * layer positions its nodes through the map and finds them through weak references, so a node may
 * be removed without telling the layer; lookups skip such entries.
 */
#include "engine/TileMap.h"

#include <algorithm>
#include <cmath>

#include "engine/Canvas.h"
#include "engine/Touch.h"

namespace engine {

TileMap::TileMap(int columns, int rows, Size tile) : across(columns), down(rows), tile(tile) {
    setAnchor({0, 0});
    // 10 x 6 tiles of 100 x 50 points need a box of 800 x 400.
    float sides = float(columns + rows) / 2;
    setSize({sides * tile.w, sides * tile.h});
}

Vec2 TileMap::pointAt(float x, float y) const {
    // y grows upwards. On a map of 10 x 6 tiles of 100 x 50, corner (0, 0) lies at (300, 400) and
    // corner (10, 0) at (800, 150).
    return {(x - y + float(down)) * tile.w / 2, (float(across + down) - x - y) * tile.h / 2};
}

Tile TileMap::tileAt(Vec2 point) const {
    Vec2 top = pointAt(0, 0);
    float right = (point.x - top.x) / tile.w, below = (top.y - point.y) / tile.h;
    // `below` is half of x + y and `right` half of x - y. On that map, point (350, 350) gives 1
    // and 0.5, hence x = 1.5 and y = 0.5: tile (1, 0). `floor` keeps points just outside at -1,
    // where a cast would give 0.
    return {int(std::floor(below + right)), int(std::floor(below - right))};
}

TileLayer* TileMap::addLayer(int z) { return add(engine::make<TileLayer>(*this), z); }

void TileMap::touchEnded(const Touch& touch) {
    if (auto listener = tapped; listener && !touch.dragged) listener(tileAt(toLocal(touch.at)));
}

std::vector<Tile> TileMap::seenIn(Rect view, float tallest) const {
    Vec2 top = pointAt(0, 0);
    Rect seen = view.intersection({0, 0, size().w, size().h + tallest});
    std::vector<Tile> tiles;
    if (seen.w <= 0 || seen.h <= 0) return tiles;
    // Only `last` includes `tallest`, because pictures reach upwards: a tile below the view may
    // show in it.
    int first = int((top.y - seen.y - seen.h) / tile.h * 2) - 1, last = int((top.y - seen.y + tallest) / tile.h * 2) + 1;
    int left = int(std::floor((seen.x - top.x) / tile.w * 2)) - 1,
        right = int(std::ceil((seen.x + seen.w - top.x) / tile.w * 2)) + 1;
    for (int line = std::max(0, first); line <= std::min(last, columns() + rows() - 2); ++line)
        for (int aside = left + ((left + line) & 1); aside <= right; aside += 2)
            if (Tile at{(line + aside) / 2, (line - aside) / 2}; line + aside >= 0 && line - aside >= 0 && contains(at))
                tiles.push_back(at);
    return tiles;
}

// --- nodes on tiles

TileLayer::TileLayer(const TileMap& map) : map(map) {
    setAnchor({0, 0});
    setSize(map.size());
}

void TileLayer::place(Ref<Node> node, Tile tile, int tag) {
    node->setTag(tag);
    node->setPosition(map.middleOf(tile));
    auto& here = standing[key(tile)];
    std::erase_if(here, [](auto& one) { return !one; });
    here.emplace_back(node.get());
    // x + y stays below columns + rows, so a tag outweighs any place on the map: with 10 x 6
    // tiles, tag 1 on (0, 0) gets 16, tag 0 on (9, 5) only 14.
    add(node, tag * (map.columns() + map.rows()) + tile.x + tile.y);
}

Node* TileLayer::at(Tile tile, int tag) const {
    auto found = standing.find(key(tile));
    if (found == standing.end()) return nullptr;
    for (auto& node : found->second)
        if (node && node->parent() == this && node->tag() == tag) return node.get();
    return nullptr;
}

template <class Which>
void TileLayer::removeIf(Tile tile, const Which& which) {
    auto found = standing.find(key(tile));
    if (found == standing.end()) return;
    // The list is taken out before nodes are removed, so nothing that happens during `remove` can
    // disturb the loop. Nodes that stay are entered again.
    auto here = std::move(found->second);
    standing.erase(found);
    for (auto& node : here)
        if (node && node->parent() == this) {
            if (which(*node.get())) node->remove();
            else standing[key(tile)].push_back(node);
        }
}

void TileLayer::removeAt(Tile tile, int tag) {
    removeIf(tile, [tag](const Node& node) { return node.tag() == tag; });
}

void TileLayer::clearAt(Tile tile, int exceptTag) {
    removeIf(tile, [exceptTag](const Node& node) { return node.tag() != exceptTag; });
}

void TileLayer::drawInside(Canvas& canvas) {
    constexpr float beyond = 400;  // points that a node may reach beyond its tile
    // Tests positions, not boxes, hence the margin on all sides.
    Rect seen = canvas.seen();
    seen = {seen.x - beyond, seen.y - beyond, seen.w + 2 * beyond, seen.h + 2 * beyond};
    for (auto& child : children())
        if (seen.contains(child->position())) child->drawTree(canvas);
}

}  // namespace engine
