// Something to tap: a picture with a title and perhaps an icon. It gives way under the finger, and acts when the finger leaves it
// above it; dragged away, or taken over by a list, it does nothing.
#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/Touch.h"

namespace engine {

class Button : public NineSlice {
 public:
    using NineSlice::NineSlice;

    // Where the sheets have them, NAME_down.png and NAME_off.png show the pressed and the disabled button.
    void setPicture(std::string_view name, bool keepSize = false);
    void onClick(std::function<void()> action) { clicked = std::move(action); }
    void click();  // as if tapped; does nothing while disabled
    bool enabled() const { return able; }
    void setEnabled(bool yes);
    void setTapPolicy(TapPolicy how) { policy = std::move(how); }
    const TapPolicy* tapPolicy() const override { return &policy; }

    Label& title();  // made at its first use, in the middle
    void setText(std::string text) { title().setText(std::move(text)); }
    const std::string& text() { return title().text(); }

    // Hears every click of every button before its own action: the place for a sound.
    static void everyClick(std::function<void(Button&)> listener);

    bool hit(Vec2 local) const override;  // never smaller than a fingertip
    bool touchBegan(const Touch&) override;
    bool touchMoved(const Touch&) override;
    void touchEnded(const Touch&) override;
    void touchCancelled(const Touch&) override;

 protected:
    void drawInside(Canvas& canvas) override;

 private:
    bool under(const Touch& touch) const;
    void press(bool down);
    void showState();
    std::function<void()> clicked;
    Label* label = nullptr;
    std::string pictureName;
    TapPolicy policy;
    Vec2 grip;  // where it was taken hold of
    bool able = true, pressed = false;
    bool drawn = false;  // the state has a picture of its own
};

}  // namespace engine
