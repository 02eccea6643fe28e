// Keeps touches from what lies behind it, and may colour it.
#pragma once

#include "engine/Sprite.h"

class Shield : public engine::Fill {
 public:
    explicit Shield(engine::Color color = {0, 0, 0, 0}) : Fill(color) { setAnchor({0, 0}); }
    bool touchBegan(const engine::Touch&) override { return true; }
};
