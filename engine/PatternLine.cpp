/*
 * Draws a picture again and again along a line and lets the row glide. `setLine` turns the line
 * into the node's size, position and rotation, so `draw` only has to work along x, from 0 to the
 * length. `update` moves the row by changing `gone`, the offset at which a picture begins.
 */
#include "engine/PatternLine.h"

#include <cmath>

#include "engine/Canvas.h"
#include "engine/Layout.h"

namespace engine {

PatternLine::PatternLine(std::string_view name) : picture(Sheets::picture(name)) {
    // Puts the node's position at the middle of its left edge, so that `setLine` can place it at
    // `from` and turn it around that point.
    setAnchor({0, .5f});
    setUpdating(true);
}

void PatternLine::setLine(Vec2 from, Vec2 to) {
    Vec2 way = to - from;
    setSize({way.length(), picture.size().h});
    setPosition(from);
    setRotation(-std::atan2(way.y, way.x) * 180 / float(M_PI));
}

void PatternLine::update(float seconds) {
    // The row looks the same after one picture width, so wrapping is invisible and keeps the
    // number small. The lower limit of 1 avoids a division by zero without a picture.
    gone = std::fmod(gone + speed * seconds, std::max(1.f, picture.size().w));
    redraw();
}

void PatternLine::draw(Canvas& canvas) {
    float length = size().w, each = picture.size().w;
    Rect seen = canvas.seen().intersection(bounds());
    if (!picture.texture || each <= 0 || seen.w <= 0 || seen.h <= 0) return;
    // To fade the line, each picture is drawn in slices of different opacity.
    int slices = fade == Fade::none ? 1 : 6;
    float slice = each / float(slices);
    // Starts at the first slice that reaches into the visible part; `i` may be negative. With
    // slices of 10, `gone` 25 and a view from 0, `i` is -3 and the slice runs from -5 to 5.
    for (int i = int(std::floor((seen.x - gone) / slice)); gone + float(i) * slice < seen.x + seen.w; ++i) {
        float start = gone + float(i) * slice, from = std::max(0.f, start), to = std::min(length, start + slice);
        if (from >= to) continue;
        // The remainder of a negative number is negative in C++, so this brings it back into
        // range: -3 of 6 slices becomes 3.
        int part = ((i % slices) + slices) % slices;
        Rect source = picture.source;
        // Skips what was cut off at the start of the line: in the example above, 30 + 0 + 5 = 35
        // points into the picture.
        source.x += (float(part) * slice + from - start) * picture.scale;
        source.w = (to - from) * picture.scale;
        float share = (from + to) / 2 / length, alpha = 1;
        if (fade != Fade::none) alpha = fade == Fade::end ? 1 - share : share;
        canvas.quad(*picture.texture, source, {from, 0, to - from, size().h}, {255, 255, 255, uint8_t(255 * alpha)});
    }
}

void PatternLine::registerElement() {
    Layout::registerElement(
        "strip",
        [](const Layout::Attributes& a) {
            auto pattern = engine::make<PatternLine>(a.string("picture"));
            pattern->setSpeed(a.number("speed", 40));
            std::string fade = a.string("fade");
            if (fade == "start") pattern->setFade(Fade::start);
            if (fade == "end") pattern->setFade(Fade::end);
            pattern->setColor(a.color("color"));
            return pattern;
        },
        [](Node& node, const Layout::Attributes& a) {
            auto line = a.numbers("line");
            if (line.size() == 4) static_cast<PatternLine&>(node).setLine({line[0], line[1]}, {line[2], line[3]});
            else a.complain("a strip needs its line=\"x y x y\"");
        });
}

}  // namespace engine
