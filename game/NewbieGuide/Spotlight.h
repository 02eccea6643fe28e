// Lies over the whole screen and takes every touch but those that begin on one node, around which it draws a sparkling frame. The
// frame keeps to that node wherever it goes.
#pragma once

#include <array>
#include <optional>

#include "engine/Sprite.h"

class Spotlight : public engine::Node {
 public:
    explicit Spotlight(bool dims);

    void light(engine::Node* node);  // nullptr for none
    bool isLit() const { return bool(lit); }
    int taps() const { return passed; }  // that it has let through; a finger that slips off is none

    bool touchBegan(const engine::Touch& touch) override;
    bool wheel(engine::Vec2, float) override { return true; }
    void update(float) override;

 private:
    void cut(engine::Rect hole);

    std::array<engine::Node*, 4> shades;
    engine::Node* frame;
    engine::Weak<engine::Node> lit;
    engine::Rect opening;
    std::optional<int> finger;  // that it has let through
    int passed = 0;
};
