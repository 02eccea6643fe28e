/*
 * Builds a bent line from three colored boxes under one node, whose color and z order
 * `lightTreeLine` then sets for the whole line.
 */
#include "game/Common/TreeLine.h"

#include <cmath>

#include "engine/Sprite.h"

using engine::Node, engine::Vec2;

namespace {

constexpr float WIDTH = 8;
constexpr engine::Color LIT{239, 182, 64}, DARK{30, 37, 44};
enum Order { DARK_LINES = -2, LIT_LINES };  // z orders: where lines overlap, the lit one is visible

}  // namespace

Node& addTreeLine(Node& ground, Vec2 from, Vec2 to, float across) {
    Node& line = *ground.make<Node>();
    const Vec2 corners[] = {from, {from.x, across}, {to.x, across}, to};
    for (size_t i = 1; i < std::size(corners); ++i) {
        Vec2 a = corners[i - 1], b = corners[i];
        auto* stretch = line.make<engine::ColorBox>();
        // The extra width makes neighboring boxes overlap at the corners: a horizontal part of 100
        // becomes 108 by 8, centered between its ends.
        stretch->setSize({std::abs(a.x - b.x) + WIDTH, std::abs(a.y - b.y) + WIDTH});
        stretch->setPosition((a + b) * .5f);
    }
    return line;
}

void lightTreeLine(Node& line, bool lit) {
    line.setColor(lit ? LIT : DARK);
    line.setZ(lit ? LIT_LINES : DARK_LINES);
}
