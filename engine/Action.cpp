/*
 * Builds the actions that change a node over time. The functions at the end make a `Tween`, or
 * join other actions in a `Sequence`, `Parallel` or `Repeat`. `begin` must come before the first
 * `step` and resets the progress. `step` takes the time that has passed and hands back what it did
 * not need, so that a following action can use the rest of the same frame.
 */
#include "engine/Action.h"

#include <cmath>

namespace engine {

namespace ease {
float linear(float t) { return t; }
float in(float t) { return t * t; }
float out(float t) { return 1 - (1 - t) * (1 - t); }
float inOut(float t) { return t < .5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t); }
float expoIn(float t) { return t <= 0 ? 0 : std::exp2(10 * (t - 1)); }
float expoOut(float t) { return t >= 1 ? 1 : 1 - std::exp2(-10 * t); }
// Falls below 0 first: at .5 it is .25 * (1.35079 - 1.70158), about -.088. `backOut` therefore
// passes 1 before it settles.
float backIn(float t) { return t * t * (2.70158f * t - 1.70158f); }
float backOut(float t) { return 1 - backIn(1 - t); }
float bounceOut(float t) {
    // Four parabolas that meet at 1, because 7.5625 is 2.75 squared. At t = 2 / 2.75, the second
    // gives .25 + .75 and the third .0625 + .9375.
    auto hop = [t](float middle, float lowest) {
        float x = t - middle / 2.75f;
        return 7.5625f * x * x + lowest;
    };
    if (t < 1 / 2.75f) return hop(0, 0);
    if (t < 2 / 2.75f) return hop(1.5f, .75f);
    if (t < 2.5f / 2.75f) return hop(2.25f, .9375f);
    return hop(2.625f, .984375f);
}
float elasticOut(float t) {
    return t <= 0 || t >= 1 ? t : std::exp2(-10 * t) * std::sin((t - .075f) * 2 * float(M_PI) / .3f) + 1;
}
}  // namespace ease

namespace {

class Tween final : public Action {
 public:
    Tween(float seconds, std::function<void(Node&, float)> set, Easing easing, std::function<void(Node&)> start)
        : duration(seconds), set(std::move(set)), easing(easing), start(std::move(start)) {}
    void begin(Node& node) override {
        passed = 0;
        if (start) start(node);
    }
    float step(Node& node, float seconds) override {
        passed += seconds;
        bool done = passed >= duration;
        // The last call passes exactly `easing(1)`, however far the frame overshoots. This also
        // keeps a duration of 0 out of the division. A tween without `set`, such as `wait`, only
        // counts time.
        if (set) set(node, done ? easing(1) : easing(float(passed / duration)));
        // With a duration of .3 and .25 passed, a step of .1 returns .05 for the next action.
        return done ? float(passed - duration) : -1;
    }

 private:
    double duration, passed = 0;  // double: an action can take an hour, and a float would lose precision
    std::function<void(Node&, float)> set;
    Easing easing;
    std::function<void(Node&)> start;
};

class Sequence final : public Action {
 public:
    explicit Sequence(std::vector<Ref<Action>> steps) : steps(std::move(steps)) {}
    void begin(Node& node) override {
        next = 0;
        begun = !steps.empty();
        // Begins only the first step. Later ones begin when their turn comes, so that they read
        // the node's values as the earlier steps left them.
        if (begun) steps[0]->begin(node);
    }
    float step(Node& node, float seconds) override {
        while (next < steps.size()) {
            if (!std::exchange(begun, true)) steps[next]->begin(node);
            seconds = steps[next]->step(node, seconds);
            if (seconds < 0) return -1;
            // A callback within the step may have cancelled this action, and then no further step
            // may begin.
            if (cancelled) return 0;
            begun = false;
            // If the node is no longer in the running scene, the next step waits until it is back.
            if (++next < steps.size() && !node.inScene()) return -1;
        }
        return seconds;
    }

 private:
    std::vector<Ref<Action>> steps;
    size_t next = 0;
    bool begun = false;
};

class Parallel final : public Action {
 public:
    explicit Parallel(std::vector<Ref<Action>> parts) : parts(std::move(parts)) {}
    void begin(Node& node) override {
        // A negative entry marks a part that still runs. Other entries hold the time left at the
        // part's end, and such a part is not stepped again.
        left.assign(parts.size(), -1);
        for (auto& part : parts) part->begin(node);
    }
    float step(Node& node, float seconds) override {
        // Ends with the part that takes longest. For parts of .2 and .3, a step of .25 leaves .05
        // and -1, so it goes on; a further step of .1 skips the first part and returns .05.
        float least = seconds;
        bool done = true;
        for (size_t i = 0; i < parts.size() && !cancelled; ++i) {
            if (left[i] >= 0) continue;
            left[i] = parts[i]->step(node, seconds);
            if (left[i] < 0) done = false;
            else least = std::min(least, left[i]);
        }
        return done ? least : -1;
    }

 private:
    std::vector<Ref<Action>> parts;
    std::vector<float> left;
};

class Repeat final : public Action {
 public:
    Repeat(std::function<Ref<Action>()> make, int times) : make(std::move(make)), times(times) {}
    void begin(Node& node) override {
        done = 0;
        (current = make())->begin(node);
    }
    float step(Node& node, float seconds) override {
        for (;;) {
            float before = seconds;
            seconds = current->step(node, seconds);
            if (seconds < 0 || cancelled) return cancelled ? 0 : -1;
            if (times && ++done >= times) return seconds;
            (current = make())->begin(node);
            // After a round that took no time, waits for the next frame. Otherwise, this loop might never end.
            if (seconds >= before) return -1;
        }
    }

 private:
    std::function<Ref<Action>()> make;
    Ref<Action> current;
    int times, done = 0;
};

// Returns an action that reads the start value with `get`, and then calls `set` with this value and the progress.
template <class T, class Get, class Set>
Ref<Action> change(float seconds, Easing easing, Get get, Set set) {
    // Both functions below share this value: one writes it when the action begins, and the other
    // reads it in every step.
    auto from = std::make_shared<T>();
    return tween(
        seconds, [from, set](Node& node, float share) { set(node, *from, share); }, easing,
        [from, get](Node& node) { *from = get(node); });
}
Vec2 position(Node& node) { return node.position(); }

}  // namespace

Ref<Action> tween(float seconds, std::function<void(Node&, float)> set, Easing easing, std::function<void(Node&)> start) {
    return make<Tween>(seconds, std::move(set), easing, std::move(start));
}
Ref<Action> moveTo(float seconds, Vec2 to, Easing easing) {
    return change<Vec2>(seconds, easing, position, [to](Node& n, Vec2 from, float t) { n.setPosition(from + (to - from) * t); });
}
Ref<Action> moveBy(float seconds, Vec2 by, Easing easing) {
    // `by` counts from the position at the beginning, and each step sets an absolute position. Two
    // moves of one node in parallel therefore do not add up; the later part wins.
    return change<Vec2>(seconds, easing, position, [by](Node& n, Vec2 from, float t) { n.setPosition(from + by * t); });
}
Ref<Action> bezierTo(float seconds, Vec2 c1, Vec2 c2, Vec2 to, Easing easing) {
    return change<Vec2>(seconds, easing, position, [=](Node& n, Vec2 from, float t) {
        // The four weights add up to 1; at t = .5 they are 1/8, 3/8, 3/8 and 1/8. `c1` and `c2`
        // are positions, not offsets from the start.
        float s = 1 - t;
        n.setPosition(from * (s * s * s) + c1 * (3 * s * s * t) + c2 * (3 * s * t * t) + to * (t * t * t));
    });
}
Ref<Action> jumpBy(float seconds, Vec2 by, float height, int jumps) {
    return change<Vec2>(seconds, ease::linear, position, [=](Node& n, Vec2 from, float t) {
        // The progress within the current jump. With 2 jumps, t = .25 gives .5, where 4 * .5 * (1
        // - .5) reaches the full height.
        float hop = std::fmod(t * jumps, 1.f);
        n.setPosition(from + by * t + Vec2{0, t < 1 ? height * 4 * hop * (1 - hop) : 0});
    });
}
Ref<Action> scaleTo(float seconds, Vec2 to, Easing easing) {
    return change<Vec2>(
        seconds, easing, [](Node& n) { return n.scale(); },
        [to](Node& n, Vec2 from, float t) { n.setScale(from + (to - from) * t); });
}
Ref<Action> fadeTo(float seconds, float opacity, Easing easing) {
    return change<float>(
        seconds, easing, [](Node& n) { return n.opacity(); },
        [opacity](Node& n, float from, float t) { n.setOpacity(from + (opacity - from) * t); });
}
Ref<Action> tintTo(float seconds, Color color) {
    return change<Color>(
        seconds, ease::linear, [](Node& n) { return n.color(); },
        [color](Node& n, Color from, float t) { n.setColor(blend(from, color, t)); });
}
Ref<Action> rotateBy(float seconds, float degrees, Easing easing) {
    return change<float>(
        seconds, easing, [](Node& n) { return n.rotation(); },
        [degrees](Node& n, float from, float t) { n.setRotation(from + degrees * t); });
}
Ref<Action> wait(float seconds) { return tween(seconds, {}); }
Ref<Action> call(std::function<void()> function) {
    // With a duration of 0, the function runs once in the first `step`, and all of the time is
    // left for what follows.
    return tween(0, [function = std::move(function)](Node&, float) { function(); });
}
Ref<Action> removeNode() {
    return tween(0, [](Node& node, float) { node.remove(); });
}
Ref<Action> sequence(std::vector<Ref<Action>> steps) { return make<Sequence>(std::move(steps)); }
Ref<Action> parallel(std::vector<Ref<Action>> parts) { return make<Parallel>(std::move(parts)); }
Ref<Action> repeat(std::function<Ref<Action>()> maker, int times) { return make<Repeat>(std::move(maker), times); }

}  // namespace engine
