#include "engine/Blocker.h"

#include "engine/Box.h"
#include "engine/Canvas.h"
#include "engine/Stage.h"
#include "engine/Touch.h"

namespace engine {

namespace {

constexpr int radius = 32;

// What is left of a square around a circle: the corners of a hole.
const Texture* corners() {
    static Ref<Texture> made;
    if (!made && Stage::get().renderer()) {
        std::vector<uint32_t> pixels(4 * radius * radius);
        for (int y = 0; y < 2 * radius; ++y)
            for (int x = 0; x < 2 * radius; ++x) {
                float out = std::hypot(x + .5f - radius, y + .5f - radius) - radius + 1;
                pixels[y * 2 * radius + x] = uint32_t(std::clamp(out, 0.f, 1.f) * 255) << 24 | 0xffffff;
            }
        made = Texture::empty(2 * radius, 2 * radius);
        made->update({0, 0, 2 * radius, 2 * radius}, pixels.data(), 8 * radius);
    }
    return made.get();
}

}  // namespace

Blocker::Blocker(Color color) : Fill(color) {
    setCovering(color.a == 255);
    Box all;
    all.left = all.right = all.top = all.bottom = 0;
    hold(all);
}

void Blocker::setColor(Color color) {
    Fill::setColor(color);
    setCovering(color.a == 255 && hole == Rect{});
}

void Blocker::setHole(Rect place, float round) {
    hole = place;
    corner = round;
    redraw();
    setCovering(paint.a == 255 && hole == Rect{});
}

bool Blocker::hit(Vec2 local) const {
    for (const Rect& place : open)
        if (place.contains(local)) return false;
    return bounds().contains(local);
}

void Blocker::touchEnded(const Touch& touch) {
    if (auto listener = tapped; listener && !touch.dragged) listener();
}

void Blocker::draw(Canvas& canvas) {
    if (!paint.a) return;
    Rect all = bounds(), lit = hole.cut(all);
    if (lit.w <= 0 || lit.h <= 0) return canvas.fill(all, paint);
    float right = lit.x + lit.w, top = lit.y + lit.h;
    canvas.fill({0, top, all.w, all.h - top}, paint);
    canvas.fill({0, 0, all.w, lit.y}, paint);
    canvas.fill({0, lit.y, lit.x, lit.h}, paint);
    canvas.fill({right, lit.y, all.w - right, lit.h}, paint);
    const Texture* round = corners();
    float r = std::min({corner, lit.w / 2, lit.h / 2});
    if (!round || r <= 0) return;
    constexpr float q = radius;
    canvas.quad(*round, {0, 0, q, q}, {lit.x, top - r, r, r}, paint);
    canvas.quad(*round, {q, 0, q, q}, {right - r, top - r, r, r}, paint);
    canvas.quad(*round, {0, q, q, q}, {lit.x, lit.y, r, r}, paint);
    canvas.quad(*round, {q, q, q, q}, {right - r, lit.y, r, r}, paint);
}

}  // namespace engine
