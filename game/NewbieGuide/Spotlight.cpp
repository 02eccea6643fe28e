/*
 * Four shades leave a hole around the lit node, and `update` moves them and the frame along with
 * it. A tap is counted in two parts: `touchBegan` lets the touch through and remembers the finger,
 * and the stage's watcher sees where it ends. Both test `opening`, the bare bounds of the node,
 * while the visible hole is wider by the margin.
 */
#include "game/NewbieGuide/Spotlight.h"

#include <algorithm>

#include "engine/Action.h"
#include "engine/Constraints.h"
#include "engine/Layout.h"
#include "engine/Particles.h"
#include "engine/Stage.h"
#include "engine/Touch.h"

using engine::Node, engine::Rect;

namespace {

constexpr engine::Color DIM{0, 0, 0, 128}, CLEAR{0, 0, 0, 0};
constexpr float MARGIN = 6;  // between the node and the frame

// With the anchor at zero, the position is the lower left corner.
void fitInto(Node& node, Rect box) {
    node.setAnchor({});
    node.setPosition({box.x, box.y});
    node.setSize({box.w, box.h});
}

}  // namespace

Spotlight::Spotlight(bool dims) {
    engine::Constraints all;
    all.left = all.right = all.top = all.bottom = 0;
    setConstraints(all);
    for (Node*& shade : shades) shade = make<engine::ColorBox>(dims ? DIM : CLEAR);
    frame = add(engine::Layout::load("guideParticle.lyt"));
    frame->get("box").run(engine::repeat([] { return sequence(engine::fadeTo(1, 0), engine::fadeTo(1, 1)); }));
    frame->get("arrow").setVisible(!dims);  // without dimming, the frame alone is easily missed
    light(nullptr);
    setUpdating(true);
    // A touch that was let through belongs to the node below, so its end is observed at the stage.
    engine::Stage::get().watchTouches(*this, [this](const engine::Touch& touch) {
        if (touch.phase != engine::Touch::Phase::ended || finger != touch.finger) return;
        finger.reset();
        if (opening.contains(touch.at)) ++passed;
    });
}

void Spotlight::light(Node* node) {
    lit = node;
    frame->setVisible(node);
    update(0);
}

void Spotlight::update(float) {
    // Also applies once the node is destroyed, as `lit` is weak. For an empty hole at the origin,
    // the second shade covers everything and the others have no area.
    if (!lit) return cut({});
    opening = lit->worldBounds();
    // Keeps the hole on the screen: a node from 2 to 102 gives a left edge of 0, not -4, and a
    // right edge of 108.
    float left = std::max(0.f, opening.x - MARGIN), right = std::min(size().w, opening.x + opening.w + MARGIN);
    float bottom = std::max(0.f, opening.y - MARGIN), top = std::min(size().h, opening.y + opening.h + MARGIN);
    Rect hole{left, bottom, right - left, top - bottom};
    cut(hole);
    fitInto(*frame, hole);
    for (auto name : {"guideParticleUp", "guideParticleDown"}) frame->get<engine::Particles>(name).style().area = {hole.w / 2, 0};
    for (auto name : {"guideParticleLeft", "guideParticleRight"})
        frame->get<engine::Particles>(name).style().area = {0, hole.h / 2};
}

// Below, above, left, right. On a screen of 800 by 600, a hole at (100, 200) of 50 by 40 leaves
// 200 below, 360 above, 100 to the left and 650 to the right.
void Spotlight::cut(Rect hole) {
    float right = hole.x + hole.w, top = hole.y + hole.h;
    fitInto(*shades[0], {0, 0, size().w, hole.y});
    fitInto(*shades[1], {0, top, size().w, size().h - top});
    fitInto(*shades[2], {0, hole.y, hole.x, hole.h});
    fitInto(*shades[3], {right, hole.y, size().w - right, hole.h});
}

// True keeps the touch from the nodes below. While nothing is lit, that is every touch.
bool Spotlight::touchBegan(const engine::Touch& touch) {
    bool inside = lit && opening.contains(touch.at);
    if (inside) finger = touch.finger;
    return !inside;
}
