// Smoke, fire, sparks: many small pictures that one source sends out, each with a life of its own.
//
//     <particles style="smoke" x="126" y="143"/>                          the theme has smoke, fire, sparks, stars and glow
//     <particles picture="effect_star.png" rate="20" life="0.5 1" speed="40 80" spread="180"
//                sizes="4 20 0" colors="#ffffff #ffd25a00"/>
//
// Two numbers are a range that each particle draws its own value from; lists of sizes and colours are passed through in the
// course of its life. The style may be changed at any time and holds for what is sent out from then on, its sizes, colours and
// blending also for what already flies.
#pragma once

#include <array>
#include <functional>
#include <string>
#include <vector>

#include "engine/Node.h"
#include "engine/Texture.h"

namespace engine {

class Particles : public Node {
 public:
    struct Range {
        float from = 0, to = 0;
    };
    struct Style {
        float rate = 20;                   // a second
        int most = 300;                    // at a time
        int total = 0;                     // then the source is exhausted; 0: never
        float duration = 0;                // seconds until it is; 0: never
        Range life{1, 1};                  // seconds
        Range speed{0, 0};                 // points a second
        float direction = 90, spread = 0;  // degrees, 0 to the right, 90 up; and how far to both sides of it
        Vec2 area;                         // how far from the node's middle they begin, to all sides
        Vec2 force;                        // gravity and wind, points a second a second
        Range turn, turning;               // degrees at the start, and a second
        bool aligned = false;              // instead, they look where they fly
        std::vector<float> sizes{20};      // points across
        float vary = 0;                    // by which share sizes differ
        std::vector<Color> colors{Color{}};
        bool add = false;     // light on light, instead of covering what lies below
        bool grouped = true;  // fly along with the node; else they stay where they are on its parent
    };
    explicit Particles(std::string_view picture = "effect_puff.png");
    // To be changed at once, not kept for later.
    Style& style() { return courseKnown = false, redraw(), forgetReach(), look; }
    void setPicture(std::string_view name) { picture = Sheets::picture(name); }

    void stop() { sending = false; }  // what flies flies on
    size_t count() const;             // of what flies
    // Once, when the source has stopped and nothing flies any more.
    void onFinish(std::function<void()> listener) { finished = std::move(listener); }
    void removeWhenFinished() {
        onFinish([this] { remove(); });
    }

    void update(float seconds) override;
    void draw(Canvas& canvas) override;
    Rect visualBounds() const override;  // as far as they can fly
    static void registerElement();       // the element `particles`

 private:
    struct Particle {
        Vec2 start, speed;
        double born;
        float pace, turn, turning, size;  // pace: lives a second
    };
    // What every particle goes through: its sizes and colours at equal steps of its life.
    struct Moment {
        float size;
        Color color;
    };
    static constexpr int moments = 32;
    void plan();
    void send(float age);
    void forgetDead();

    Style look;
    Picture picture;
    std::array<Moment, moments + 2> course;
    bool courseKnown = false;
    std::vector<Particle> flying;
    size_t enough = 0;              // as many as may be there before the dead are taken out
    double now = 0, lastDeath = 0;  // seconds since there was a first particle
    float due = 0, time = 0;
    int sent = 0;
    bool sending = true;
    std::function<void()> finished;
};

}  // namespace engine
