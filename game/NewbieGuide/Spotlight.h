// Covers the screen and blocks all touches but those that begin on one node. A sparkling frame follows that node.
#pragma once

#include <array>
#include <optional>

#include "engine/Sprite.h"

class Spotlight : public engine::Node {
 public:
    explicit Spotlight(bool dims);

    void light(engine::Node* node);
    bool isLit() const { return bool(lit); }
    int taps() const { return passed; }  // number of taps on the node; a finger that slips off does not count

    bool touchBegan(const engine::Touch& touch) override;
    bool wheel(engine::Vec2, float) override { return true; }
    void update(float) override;

 private:
    void cut(engine::Rect hole);

    std::array<engine::Node*, 4> shades;
    engine::Node* frame;
    engine::Weak<engine::Node> lit;
    engine::Rect opening;
    std::optional<int> finger;  // the finger whose touch began on the node
    int passed = 0;
};
