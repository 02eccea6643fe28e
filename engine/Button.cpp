#include "engine/Button.h"

#include "engine/Canvas.h"
#include "engine/Constraints.h"
#include "engine/Guard.h"
#include "engine/Touch.h"

namespace engine {

namespace {
std::function<void(Button&)>& clickListener() {
    static std::function<void(Button&)> it;
    return it;
}
}  // namespace

void Button::everyClick(std::function<void(Button&)> it) { clickListener() = std::move(it); }

Label& Button::title() {
    if (!label) {
        label = make<Label>("", TextStyle{32, true});
        label->setAlign(Label::Align::middle);
        label->setMaxSize({1, 0}, false);  // a long title shrinks instead of wrapping
        Constraints constraints;
        constraints.left = constraints.right = 14;
        constraints.middleY = 4;  // a little higher, because button pictures are thicker at the bottom
        label->setConstraints(constraints);
    }
    return *label;
}

void Button::setPicture(std::string_view name, bool keepSize) {
    if (name == pictureName && keepSize) return;
    pictureName = name;
    NineSlice::setPicture(name, keepSize);
    showState();
}

void Button::showState() {
    redraw();
    if (!pictureName.ends_with(".png")) return;
    std::string variant = pictureName.substr(0, pictureName.size() - 4) + (able ? "_down.png" : "_off.png");
    bool own = (!able || pressed) && Sheets::has(variant);
    NineSlice::setPicture(own ? variant : pictureName, true);
    drawn = own;
}

void Button::setEnabled(bool yes) {
    if (able == yes) return;
    able = yes;
    pressed = false;
    showState();
}

void Button::click() {
    if (!able) return;
    Ref<Node> alive(this);  // the action may remove the button
    if (clickListener()) clickListener()(*this);
    auto action = clicked;  // a copy, because the action may set another one
    if (action) guard(action);
}

bool Button::hit(Vec2 local) const { return Touch::reaches(size(), local); }

void Button::press(bool down) {
    if (pressed == down) return;
    pressed = down;
    showState();
}

// Whether the finger is still over the button. A button that moves by itself, as with the rows of a list, stays pressed.
bool Button::under(const Touch& touch) const { return hit(grip + toLocal(touch.at) - toLocal(touch.start)); }

bool Button::touchBegan(const Touch& touch) {
    grip = toLocal(touch.at);
    if (able) press(true);
    return true;  // a disabled button keeps taps from what lies behind it
}

bool Button::touchMoved(const Touch& touch) {
    if (able) press(under(touch));
    return false;
}

void Button::touchEnded(const Touch& touch) {
    bool tapped = pressed && under(touch);
    press(false);
    if (tapped) click();
}

void Button::touchCancelled(const Touch&) { press(false); }

void Button::drawInside(Canvas& canvas) {
    if (able && !pressed) return NineSlice::drawInside(canvas);
    // A pressed button shrinks a little around its middle; without a picture for the state it darkens or greys.
    float k = able ? .97f : 1;
    Vec2 middle = bounds().middle();
    Color shade;
    if (!drawn) shade = able ? Color{225, 225, 225, 255} : Color{150, 150, 150, 255};
    Canvas::StateScope scope(canvas, Affine{k, 0, 0, k, middle.x * (1 - k), middle.y * (1 - k)}, shade, 1);
    NineSlice::drawInside(canvas);
}

}  // namespace engine
