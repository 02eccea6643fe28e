// Blocks touches to what is behind it, unless they begin in an area given to `letThrough`. A colour darkens what is behind it.
#pragma once

#include <functional>
#include <vector>

#include "engine/Sprite.h"

namespace engine {

class Blocker : public ColorBox {
 public:
    explicit Blocker(Color color = {0, 0, 0, 0});  // as large as its parent
    void letThrough(std::vector<Rect> places) { open = std::move(places); }
    void setColor(Color color) override;
    void onTap(std::function<void()> action) { tapped = std::move(action); }

    bool hit(Vec2 local) const override;
    bool touchBegan(const Touch&) override { return true; }
    Node* tapTarget(Vec2) override { return tapped ? this : nullptr; }
    void touchEnded(const Touch& touch) override;
    bool wheel(Vec2, float) override { return true; }

 protected:
    void entered() override;
    void left() override { entered(); }

 private:
    std::vector<Rect> open;
    std::function<void()> tapped;
};

}  // namespace engine
