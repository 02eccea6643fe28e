/*
 * Turns taps and sideways drags into an amount within a range, and shows it as a knob over a
 * partly filled bar. Touches go through `choose`, which converts the position to a value and hands
 * it to `setValue`. That snaps and clamps it, then lets `show` place the parts. Only `choose`
 * calls the listener, so values set by code stay silent.
 */
#include "engine/Slider.h"

#include <algorithm>
#include <cmath>

#include "engine/Layout.h"
#include "engine/Touch.h"

namespace engine {

Slider::Slider(std::string_view trackPicture, std::string_view fillPicture, std::string_view knobPicture)
    : track(make<NineSlice>(trackPicture)), fill(make<ProgressBar>(fillPicture)), knob(make<Sprite>(knobPicture)) {
    Node::setSize({300, std::max(knob->size().h, track->size().h)});
    show();
}

void Slider::setRange(double least, double most, double every) {
    from = least;
    to = std::max(least, most);
    step = every;
    setValue(chosen);
}

void Slider::setValue(double value) {
    // The upper end is exempt from rounding, so it can be reached off the grid: from 0 to 10 by 4,
    // 9 becomes 8 but 10 stays 10.
    if (step > 0 && value < to) value = from + std::round((value - from) / step) * step;
    chosen = std::clamp(value, from, to);
    show();
}

void Slider::setEnabled(bool yes) {
    able = yes;
    holding = holding && yes;
    setColor(yes ? Color{} : Color{150, 150, 150, 255});
}

void Slider::setSize(Size size) {
    Node::setSize(size);
    show();
}

// Places the knob, which never leaves the track, and fills the track up to the knob's middle.
void Slider::show() {
    Size room = size();
    for (NineSlice* bar : {track, static_cast<NineSlice*>(fill)}) {
        bar->setSize({room.w, bar->size().h});
        bar->setPosition({room.w / 2, room.h / 2});
    }
    float half = knob->size().w / 2, x = half + (room.w - 2 * half) * float(share());
    knob->setPosition({x, room.h / 2});
    fill->setValue(room.w > 0 ? x / room.w : 0);
}

bool Slider::hit(Vec2 local) const { return Touch::reaches({size().w + 12, size().h}, local + Vec2{6, 0}); }

void Slider::choose(Vec2 world) {
    // At least 1, as the division below would fail with a knob as wide as the slider.
    float half = knob->size().w / 2, room = std::max(1.f, size().w - 2 * half);
    double before = chosen;
    setValue(from + (to - from) * std::clamp((toLocal(world).x - half) / room, 0.f, 1.f));
    // The copy keeps the function alive if it replaces the listener while running.
    if (auto listener = changed; listener && chosen != before) listener(chosen);
}

bool Slider::touchMoved(const Touch& touch) {
    Vec2 went = touch.at - touch.start;
    // Once held, the drag may go in any direction.
    if (!holding && (std::abs(went.x) < 8 || std::abs(went.x) < std::abs(went.y))) return false;
    holding = true;
    choose(touch.at);
    return true;
}

void Slider::touchEnded(const Touch& touch) {
    if (holding || !touch.dragged) choose(touch.at);
    holding = false;
}

void Slider::registerElement() {
    Layout::registerElement("slider", [](const Layout::Attributes& a) {
        auto slider = engine::make<Slider>(a.string("track"), a.string("fill"), a.string("knob"));
        slider->setRange(a.number("min"), a.number("max", 1), a.number("step"));
        // Needs the range first, which would otherwise clamp it to 0 to 1.
        slider->setValue(a.number("value"));
        if (!a.flag("enabled", true)) slider->setEnabled(false);
        return slider;
    });
}

}  // namespace engine
