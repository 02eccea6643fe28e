// A button, which can have a title. It acts when the finger is lifted over it, unless the touch was cancelled, as by a list that
// scrolls.
#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/Touch.h"

namespace engine {

class Button : public NineSlice {
 public:
    using NineSlice::NineSlice;

    // For a picture NAME.png, the pressed button shows NAME_down.png and the disabled one NAME_off.png, if these exist.
    void setPicture(std::string_view name, bool keepSize = false);
    void onClick(std::function<void()> action) { clicked = std::move(action); }
    void click();  // as if tapped; does nothing while disabled
    bool enabled() const { return able; }
    void setEnabled(bool yes);
    void setTapPolicy(TapPolicy how) { policy = std::move(how); }
    const TapPolicy* tapPolicy() const override { return &policy; }

    Label& title();  // created on first use
    void setText(std::string text) { title().setText(std::move(text)); }
    const std::string& text() { return title().text(); }

    // Called at every click of any button, before its own action, for example to play a sound.
    static void everyClick(std::function<void(Button&)> listener);

    bool hit(Vec2 local) const override;  // at least as large as a fingertip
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
    Vec2 grip;  // where the touch began, in the button's coordinates
    bool able = true, pressed = false;
    bool drawn = false;  // shows the picture of the pressed or disabled state
};

}  // namespace engine
