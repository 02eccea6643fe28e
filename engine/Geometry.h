// Points, sizes, rectangles, colours and the transformation of a node. Unless noted, y runs up, and units are design points.
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>

namespace engine {

struct Vec2 {
    float x = 0, y = 0;
    Vec2 operator+(Vec2 b) const { return {x + b.x, y + b.y}; }
    Vec2 operator-(Vec2 b) const { return {x - b.x, y - b.y}; }
    Vec2 operator*(float k) const { return {x * k, y * k}; }
    bool operator==(const Vec2&) const = default;
    float length() const { return std::hypot(x, y); }
};

struct Size {
    float w = 0, h = 0;
    bool operator==(const Size&) const = default;
};

struct Rect {
    float x = 0, y = 0, w = 0, h = 0;
    // The left and lower edges belong to the rectangle, the other two do not, so a point on the
    // border of two neighbours is in one of them.
    bool contains(Vec2 p) const { return p.x >= x && p.y >= y && p.x < x + w && p.y < y + h; }
    // Rectangles that only touch do not intersect.
    bool intersects(const Rect& r) const { return x < r.x + r.w && r.x < x + w && y < r.y + r.h && r.y < y + h; }
    // Without an overlap the size becomes 0, not negative: x from 0 to 10 and from 20 to 30 give x
    // 20, w 0.
    Rect intersection(const Rect& r) const {
        float l = std::max(x, r.x), b = std::max(y, r.y);
        return {l, b, std::max(0.f, std::min(x + w, r.x + r.w) - l), std::max(0.f, std::min(y + h, r.y + r.h) - b)};
    }
    // An empty rectangle still counts with its position: a default one stretches the result to the
    // origin.
    Rect united(const Rect& r) const {
        float l = std::min(x, r.x), b = std::min(y, r.y);
        return {l, b, std::max(x + w, r.x + r.w) - l, std::max(y + h, r.y + r.h) - b};
    }
    Vec2 middle() const { return {x + w / 2, y + h / 2}; }
    bool operator==(const Rect&) const = default;
};

struct Insets {
    float left = 0, top = 0, right = 0, bottom = 0;
    bool operator==(const Insets&) const = default;
};

struct Color {
    uint8_t r = 255, g = 255, b = 255, a = 255;
    bool operator==(const Color&) const = default;
    Color operator*(Color c) const {
        // Adding 127 rounds to the nearest value, so white changes nothing: 200 * 255 gives 200
        // again.
        auto mul = [](int p, int q) { return uint8_t((p * q + 127) / 255); };
        return {mul(r, c.r), mul(g, c.g), mul(b, c.b), mul(a, c.a)};
    }
};

// `share` has to be from 0 to 1, or a channel may leave the range of a byte. From 200 to 100, a
// share of .25 gives 175.
inline Color blend(Color from, Color to, float share) {
    auto mix = [share](int a, int b) { return uint8_t(a + (b - a) * share + .5f); };
    return {mix(from.r, to.r), mix(from.g, to.g), mix(from.b, to.b), mix(from.a, to.a)};
}

// x' = a x + c y + tx, y' = b x + d y + ty
struct Affine {
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;
    bool operator==(const Affine&) const = default;
    Vec2 operator*(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
    // The right-hand transformation is applied first: (A * B) * p is A * (B * p), apart from
    // rounding.
    Affine operator*(const Affine& m) const {
        return {a * m.a + c * m.b, b * m.a + d * m.b,        a * m.c + c * m.d,
                b * m.c + d * m.d, a * m.tx + c * m.ty + tx, b * m.tx + d * m.ty + ty};
    }
    Affine inverse() const {
        float det = a * d - b * c;
        // The zeros and infinities send each finite point to infinity, where Rect::contains() is
        // false for finite rectangles.
        if (det == 0) return {0, 0, 0, 0, INFINITY, INFINITY};  // a node scaled to 0 contains no point
        float k = 1 / det;
        return {d * k, -b * k, -c * k, a * k, (c * ty - d * tx) * k, (b * tx - a * ty) * k};
    }
    // The axis-aligned box around a transformed rectangle.
    Rect boundsOf(const Rect& r) const {
        // `u` and `v` are the transformed sides, starting at corner `p`. A negative part moves the
        // box's corner: mirrored by a = -1, x from 0 to 10 gives l = -10 and width 10.
        Vec2 p = *this * Vec2{r.x, r.y}, u{a * r.w, b * r.w}, v{c * r.h, d * r.h};
        float l = p.x + std::min(u.x, 0.f) + std::min(v.x, 0.f), t = p.y + std::min(u.y, 0.f) + std::min(v.y, 0.f);
        return {l, t, std::abs(u.x) + std::abs(v.x), std::abs(u.y) + std::abs(v.y)};
    }
};

}  // namespace engine
