/*
 * Sends out particles at a steady rate and draws each one from its start values and its age alone.
 * `update` advances the clock `now`, sends the particles that have come due and reports the end;
 * `draw` works out place, size and angle for the current moment and leaves the particles
 * unchanged. Sizes and colours come from the table `course`, which `plan` fills again after a call
 * of `style`. Dead particles may stay in `flying` for a while, so code that reads the list has to
 * compare age with life.
 */
#include "engine/Particles.h"

#include <array>
#include <cmath>
#include <random>

#include "engine/Canvas.h"
#include "engine/Layout.h"

namespace engine {

namespace {

// Both ends can come up, and `from` may be larger than `to`. One generator with the default seed
// serves all sources.
float any(float from, float to) {
    static std::minstd_rand source;
    return from + (to - from) * (float(source() - source.min()) / float(source.max() - source.min()));
}
float any(Particles::Range range) { return any(range.from, range.to); }

constexpr float radians = float(M_PI) / 180;

// Returns the value at a fraction of a particle's life, interpolated in a list of values.
template <class T, class Mix>
T along(const std::vector<T>& values, float share, T none, const Mix& mix) {
    if (values.size() < 2) return values.empty() ? none : values[0];
    float at = share * float(values.size() - 1);
    // The cap keeps `before + 1` inside the list when the share is 1. For the sizes 4, 20, 0 and a
    // share of 0.75, `at` is 1.5, so the result is halfway between 20 and 0: 10.
    int before = std::min(int(at), int(values.size()) - 2);
    return mix(values[size_t(before)], values[size_t(before) + 1], at - float(before));
}

// Returns {sin(angle), cos(angle)} faster than these functions, with an error of about a thousandth.
Vec2 upright(float angle) {
    constexpr int steps = 128;
    constexpr float step = 2 * float(M_PI) / steps;
    static const auto circle = [] {
        std::array<Vec2, steps> all;
        for (int i = 0; i < steps; ++i) all[size_t(i)] = {std::sin(float(i) * step), std::cos(float(i) * step)};
        return all;
    }();
    int nearest = int(angle * (1 / step));
    // A negative `nearest` also finds its entry, since unsigned numbers wrap at a multiple of 128:
    // -1 becomes 127.
    Vec2 at = circle[unsigned(nearest) % steps];
    // Less than one step, about 0.049, remains. Following the tangent from the table entry is then
    // off by at most half its square, 0.0012.
    float rest = angle - float(nearest) * step;
    return {at.x + rest * at.y, at.y - rest * at.x};
}

float between(float a, float b, float t) { return a + (b - a) * t; }

}  // namespace

Particles::Particles(std::string_view name) : picture(Sheets::picture(name)) { setUpdating(true); }

// The birth is set back by `age`, so that particles sent in the same frame are spread along their
// way instead of starting as a clump.
void Particles::send(float age) {
    float way = (look.direction + any(-look.spread, look.spread)) * radians, fast = any(look.speed);
    Particle p{{size().w / 2 + any(-look.area.x, look.area.x), size().h / 2 + any(-look.area.y, look.area.y)},
               {fast * std::cos(way), fast * std::sin(way)},
               now - age,
               1 / std::max(1e-3f, any(look.life)),
               any(look.turn),
               any(look.turning),
               1 + any(-look.vary, look.vary)};
    // Ungrouped particles are kept in the parent's coordinates, so that later movements of the
    // node do not carry them along. The speed is a direction, so it takes no translation from the
    // matrix.
    if (!look.grouped) {
        const Affine& m = toParent();
        p.start = m * p.start;
        p.speed = {m.a * p.speed.x + m.c * p.speed.y, m.b * p.speed.x + m.d * p.speed.y};
    }
    lastDeath = std::max(lastDeath, p.born + 1 / p.pace);
    flying.push_back(p);
    ++sent;
}

size_t Particles::count() const {
    return size_t(std::count_if(flying.begin(), flying.end(), [this](const Particle& p) { return (now - p.born) * p.pace < 1; }));
}

void Particles::forgetDead() {
    std::erase_if(flying, [this](const Particle& p) { return (now - p.born) * p.pace >= 1; });
    // Letting the list grow to about twice the living keeps these sweeps rare: with 10 alive, the
    // next one comes at 28. The cap at `most` removes the dead before `update` compares the list
    // with that limit.
    enough = std::min(size_t(std::max(0, look.most)), 2 * flying.size() + 8);
}

void Particles::update(float seconds) {
    now += seconds;
    // Must come before the list is cleared, or the last particles would stay on the screen.
    if (!flying.empty()) redraw();
    if (now >= lastDeath) flying.clear();
    if (sending) {
        time += seconds;
        due += look.rate * seconds;
        // At a rate of 20, a frame of 0.12 seconds makes `due` 2.4: two particles start, with ages
        // of 0.07 and 0.02 seconds, and 0.4 is left for the next frame.
        for (; due >= 1; --due) {
            if (look.total && sent >= look.total) break;
            float age = (due - 1) / look.rate;  // time since the particle was due
            if (flying.size() >= enough) forgetDead();
            // After a long frame, this skips particles that could already be dead. They use up
            // `due` but do not count towards `total`.
            if (int(flying.size()) < look.most && age < look.life.from) {
                send(age);
                redraw();
            }
        }
        if ((look.total && sent >= look.total) || (look.duration > 0 && time >= look.duration)) sending = false;
    }
    if (sending || !flying.empty() || !finished) return;
    // The listener is moved out first, so that it runs once and may remove this node: nothing here
    // touches a member after the call.
    auto listener = std::exchange(finished, {});
    listener();
}

Rect Particles::visualBounds() const {
    // Adds up the worst case: highest speed, longest life, the force pulling the same way, and the
    // largest size with its deviation.
    float life = look.life.to, far = look.speed.to * life + look.force.length() * life * life / 2, largest = 0;
    for (float size : look.sizes) largest = std::max(largest, size);
    far += largest * (1 + look.vary);
    Vec2 half = look.area + Vec2{far, far};
    return {size().w / 2 - half.x, size().h / 2 - half.y, 2 * half.x, 2 * half.y};
}

void Particles::plan() {
    for (int i = 0; i < int(course.size()); ++i) {
        // Entries 32 and 33 both hold the values at the end of life, so the entry after any that
        // `draw` looks up exists.
        float share = std::min(1.f, float(i) / moments);
        course[size_t(i)] = {along(look.sizes, share, 0.f, between), along(look.colors, share, Color{}, blend)};
    }
    courseKnown = true;
}

void Particles::draw(Canvas& canvas) {
    if (flying.empty() || !picture.texture) return;
    if (!courseKnown) plan();
    // For ungrouped particles, the inverse cancels the node's own transform, because `send` stored
    // them in the parent's coordinates.
    Canvas::StateScope space(canvas, look.grouped ? Affine{} : toParent().inverse(), {}, 1);
    canvas.blend(look.add ? Blend::add : Blend::normal);
    static std::vector<Canvas::Grain> grains;
    grains.clear();
    Vec2 least{INFINITY, INFINITY}, most{-INFINITY, -INFINITY};
    for (const Particle& p : flying) {
        float age = float(now - p.born), at = age * p.pace * moments;
        if (at >= moments) continue;
        const Moment *before = &course[size_t(int(at))], *after = before + 1;
        float size = p.size * between(before->size, after->size, at - float(int(at)));
        if (size <= 0 || !before->color.a) continue;
        // The place follows from the age without adding up steps, so a new force also bends the
        // way already flown. With speed 40, force -10 and age 2, the particle is 80 - 20 = 60 from
        // its start.
        Vec2 place = p.start + p.speed * age + look.force * (age * age / 2);
        least = {std::min(least.x, place.x - size), std::min(least.y, place.y - size)};
        most = {std::max(most.x, place.x + size), std::max(most.y, place.y + size)};
        float angle = (p.turn + p.turning * age) * radians;
        if (look.aligned) {
            Vec2 speed = p.speed + look.force * age;
            // `atan2` counts counterclockwise, but angles here count clockwise from {0, 1}, hence
            // the minus.
            angle = -std::atan2(speed.y, speed.x);
        }
        grains.push_back({place, upright(angle) * (size / 2), before->color});
    }
    canvas.grains(picture, {least.x, least.y, most.x - least.x, most.y - least.y}, grains);
}

// --- layout element

void Particles::registerElement() {
    Layout::registerElement("particles", [](const Layout::Attributes& a) {
        auto node = engine::make<Particles>(a.string("picture", "effect_puff.png"));
        Style& s = node->style();
        auto range = [&](const char* name, Range fallback) {
            auto given = a.numbers(name);
            // A single number serves as both ends: life="2" gives 2 to 2. For `point`, it becomes
            // both x and y.
            return given.empty() ? fallback : Range{given.front(), given.back()};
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
        if (a.flag("once")) node->removeWhenFinished();
        return node;
    });
}

}  // namespace engine
