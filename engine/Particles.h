// A source of many small pictures that fly and fade, such as smoke, fire or sparks.
//
//     <particles style="smoke" x="126" y="143"/>                          the theme has smoke, fire, sparks, stars and glow
//     <particles picture="effect_star.png" rate="20" life="0.5 1" speed="40 80" spread="180"
//                sizes="4 20 0" colors="#ffffff #ffd25a00"/>
//
// Two numbers are a range, from which each particle gets a random value; those of `area` and `force` are x and y. Lists of sizes
// and colours are the course of its life.
// The style may be changed at any time: sizes, colours, force and blending change for all particles, start values such as the
// speed for new ones.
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
        float rate = 20;                   // particles a second
        int most = 300;                    // particles at a time
        int total = 0;                     // particles in all; 0: no limit
        float duration = 0;                // seconds until the source stops; 0: no limit
        Range life{1, 1};                  // seconds
        Range speed{0, 0};                 // points a second
        float direction = 90, spread = 0;  // degrees; 0: right, 90: up; `spread`: the largest deviation
        Vec2 area;                         // largest distance from the node's middle at the start
        Vec2 force;                        // gravity and wind, in points per second squared
        Range turn, turning;               // degrees at the start, and degrees a second
        bool aligned = false;              // particles point where they fly, instead of turning
        std::vector<float> sizes{20};      // points
        float vary = 0;                    // random deviation of the size, as a fraction
        std::vector<Color> colors{Color{}};
        bool add = false;     // adds its light to what is behind, as fire does
        bool grouped = true;  // particles move with the node; otherwise they keep their place in its parent
    };
    explicit Particles(std::string_view picture = "effect_puff.png");
    // Do not keep the reference: each call resets what was computed from the style.
    Style& style() {
        courseKnown = false;
        redraw();
        visualBoundsChanged();
        return look;
    }
    void setPicture(std::string_view name) { picture = Sheets::picture(name); }

    void stop() { sending = false; }  // sends no more particles; the others live on
    size_t count() const;             // particles alive
    // Called once, when the source has stopped and its last particle is gone.
    void onFinish(std::function<void()> listener) { finished = std::move(listener); }
    void removeWhenFinished() {
        onFinish([this] { remove(); });
    }

    void update(float seconds) override;
    void draw(Canvas& canvas) override;
    Rect visualBounds() const override;  // as far as particles can fly from a still node
    static void registerElement();       // the layout element `particles`

 private:
    struct Particle {
        Vec2 start, speed;
        double born;
        float pace, turn, turning, size;  // `pace`: 1 / seconds of life
    };
    // Size and colour at one moment of a particle's life, computed in advance for equal steps.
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
    size_t enough = 0;              // number of particles at which the dead ones are removed
    double now = 0, lastDeath = 0;  // seconds since the first `update`
    float due = 0, time = 0;
    int sent = 0;
    bool sending = true;
    std::function<void()> finished;
};

}  // namespace engine
