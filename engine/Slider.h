// A knob on a track for choosing an amount. A list around the slider does not take over a sideways drag.
#pragma once

#include <functional>

#include "engine/Sprite.h"

namespace engine {

class Slider : public Node {
 public:
    Slider(std::string_view track, std::string_view fill, std::string_view knob);

    void setRange(double least, double most, double step = 1);  // `step` 0: any value between them
    double least() const { return from; }
    double most() const { return to; }
    double value() const { return chosen; }
    double share() const { return to > from ? (chosen - from) / (to - from) : 0; }
    void setValue(double value);  // rounds to a possible value; calls no listener
    // Called for changes by the player only.
    void onChange(std::function<void(double value)> listener) { changed = std::move(listener); }
    bool enabled() const { return able; }
    void setEnabled(bool yes);

    void setSize(Size size) override;
    bool hit(Vec2 local) const override;
    bool touchBegan(const Touch&) override { return able; }
    bool touchMoved(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;
    void touchCancelled(const Touch&) override { holding = false; }
    static void registerElement();  // the layout element `slider`

 private:
    void choose(Vec2 world);
    void show();
    double from = 0, to = 1, step = 0, chosen = 0;
    NineSlice* track;
    ProgressBar* fill;
    Sprite* knob;
    bool able = true, holding = false;
    std::function<void(double)> changed;
};

}  // namespace engine
