#include "engine/Particles.h"

#include <cmath>
#include <random>

#include "engine/Canvas.h"
#include "engine/Layout.h"

namespace engine {

namespace {

float any(float from, float to) {
    static std::minstd_rand source;
    return from + (to - from) * (float(source() - source.min()) / float(source.max() - source.min()));
}
float any(Particles::Range range) { return any(range.from, range.to); }

constexpr float radians = float(M_PI) / 180;

// Where a share of a life stands between the values of a list.
template <class T, class Mix>
T along(const std::vector<T>& values, float share, T none, const Mix& mix) {
    if (values.size() < 2) return values.empty() ? none : values[0];
    float at = share * float(values.size() - 1);
    size_t before = std::min(size_t(at), values.size() - 2);
    return mix(values[before], values[before + 1], at - float(before));
}

float between(float a, float b, float t) { return a + (b - a) * t; }

Color blended(Color a, Color b, float t) {
    auto mix = [t](int from, int to) { return uint8_t(from + (to - from) * t + .5f); };
    return {mix(a.r, b.r), mix(a.g, b.g), mix(a.b, b.b), mix(a.a, b.a)};
}

}  // namespace

Particles::Particles(std::string_view name) : picture(Sheets::picture(name)) { setUpdating(true); }

void Particles::start() {
    sending = true;
    sent = 0;
    due = time = 0;
}

void Particles::send(float age) {
    float way = (look.direction + any(-look.spread, look.spread)) * radians, fast = any(look.speed);
    Particle p{{size().w / 2 + any(-look.area.x, look.area.x), size().h / 2 + any(-look.area.y, look.area.y)},
               {fast * std::cos(way), fast * std::sin(way)}, age, any(look.life), any(look.turn), any(look.turning), 1 + any(-look.vary, look.vary)};
    if (!look.grouped) {
        const Affine& m = toParent();
        p.start = m * p.start;
        p.speed = {m.a * p.speed.x + m.c * p.speed.y, m.b * p.speed.x + m.d * p.speed.y};
    }
    flying.push_back(p);
    ++sent;
}

void Particles::update(float seconds) {
    for (Particle& p : flying) p.age += seconds;
    std::erase_if(flying, [](const Particle& p) { return p.age >= p.life; });
    if (sending) {
        time += seconds;
        due += look.rate * seconds;
        for (; due >= 1; --due) {
            if (look.total && sent >= look.total) break;
            float age = (due - 1) / look.rate;            // when it was due within this frame
            if (int(flying.size()) < look.most && age < look.life.from) send(age);
        }
        if ((look.total && sent >= look.total) || (look.duration > 0 && time >= look.duration)) sending = false;
    }
    if (sending || !flying.empty() || !finished) return;
    auto listener = std::exchange(finished, {});
    listener();
}

Rect Particles::inked() const {
    float life = look.life.to, far = look.speed.to * life + look.force.length() * life * life / 2;
    for (float size : look.sizes) far = std::max(far, size) + size;
    Vec2 reach = look.area + Vec2{far, far};
    return {size().w / 2 - reach.x, size().h / 2 - reach.y, 2 * reach.x, 2 * reach.y};
}

void Particles::draw(Canvas& canvas) {
    if (flying.empty() || !picture.texture) return;
    Canvas::Layer space(canvas, look.grouped ? Affine{} : toParent().inverse(), {}, 1);
    canvas.blend(look.add ? Blend::add : Blend::normal);
    struct Grain {
        Vec2 at;
        float size, turn;
        Color color;
    };
    static std::vector<Grain> grains;
    grains.clear();
    Rect reach;
    for (const Particle& p : flying) {
        float share = p.age / p.life, size = p.size * along(look.sizes, share, 0.f, between);
        Color color = along(look.colors, share, Color{}, blended);
        if (size <= 0 || !color.a) continue;
        Vec2 at = p.start + p.speed * p.age + look.force * (p.age * p.age / 2), speed = p.speed + look.force * p.age;
        Rect around{at.x - size, at.y - size, 2 * size, 2 * size};
        reach = grains.empty() ? around : reach.with(around);
        grains.push_back({at, size, look.aligned ? std::atan2(speed.y, speed.x) : -(p.turn + p.turning * p.age) * radians, color});
    }
    if (grains.empty() || !canvas.pieces(*picture.texture, reach)) return;
    float broad = picture.source.w / std::max(1.f, picture.source.h);
    for (const Grain& g : grains) {
        float cos = std::cos(g.turn), sin = std::sin(g.turn);
        canvas.piece(picture.source, {-g.size * broad / 2, -g.size / 2, g.size * broad, g.size}, {cos, sin, -sin, cos, g.at.x, g.at.y}, g.color);
    }
}

// --- as an element of a layout

void Particles::teach() {
    Layout::teach("particles", [](const Layout::Attributes& a) {
        auto node = engine::make<Particles>(a.string("picture", "effect_puff.png"));
        Style& s = node->style();
        auto range = [&](const char* name, Range otherwise) {
            auto given = a.numbers(name);
            return given.empty() ? otherwise : Range{given.front(), given.back()};
        };
        auto point = [&](const char* name) {
            Range given = range(name, {});
            return Vec2{given.from, given.to};
        };
        s.rate = a.number("rate", s.rate);
        s.most = int(a.number("most", float(s.most)));
        s.total = int(a.number("total"));
        s.duration = a.number("duration");
        s.life = range("life", s.life);
        s.speed = range("speed", s.speed);
        s.direction = a.number("direction", s.direction);
        s.spread = a.number("spread");
        s.area = point("area");
        s.force = point("force");
        s.turn = range("turn", {});
        s.turning = range("turning", {});
        s.aligned = a.flag("aligned");
        if (a.has("sizes")) s.sizes = a.numbers("sizes");
        s.vary = a.number("vary");
        if (a.has("colors")) s.colors = a.colors("colors");
        s.add = a.flag("add");
        s.grouped = a.flag("grouped", true);
        if (!a.flag("sending", true)) node->stop();
        if (a.flag("once")) node->removeWhenFinished();
        return node;
    });
}

}  // namespace engine
