/*
 * Turns gestures into touch events on the stage, and lets time pass between them. `down` records
 * the place and time of a touch; `up`, `tapAgain` and `rest` depend on these, so `down` must come
 * first.
 */
#include "tools/pilot/Hand.h"

#include <algorithm>

#include "engine/Stage.h"

using engine::Stage;
using engine::Vec2;

void Hand::rest() {
    constexpr double pause = .5;
    // For a touch at 10.0, a dialog change at 10.2 and the time 10.3, this waits .4 seconds, until
    // 10.7.
    double left = std::max(tapped, Stage::get().lastBlockerChange) + pause - Stage::get().now();
    if (left > 0) advance(left);
}

void Hand::down(Vec2 at) {
    finger = at;
    tapped = Stage::get().now();
    Stage::get().press(0, at);
}

void Hand::up() { Stage::get().touchUp(0, finger); }

void Hand::tapAgain(const Pace& pace) {
    // Counts the tap already done: 3 times means two more taps.
    for (int more = pace.times; --more > 0;) {
        constexpr double answer = .05;  // seconds that the game gets to react to a tap
        advance(answer);
        advance(pace.pause - answer);
        down(finger);
        up();
    }
}

void Hand::drag(Vec2 from, Vec2 by) {
    down(from);
    for (int step = 1; step <= 10; ++step) {
        Stage::get().touchMove(0, from + by * (float(step) / 10));
        // Moves the stage by ten short frames, .1 seconds in all, without calling `advance`.
        Stage::get().frame(.01f, false);
    }
    finger = from + by;
}

void Hand::swipe(Vec2 from, Vec2 by, const Pace& pace) {
    for (int i = 0; i < pace.times; ++i) {
        if (i) advance(pace.pause);
        drag(from, by);
        up();
    }
}

void Hand::pinch(Vec2 middle, float factor) {
    auto& stage = Stage::get();
    auto spread = [&](float k) { return Vec2{150 * k, 0}; };
    stage.touchDown(0, middle - spread(1));
    stage.touchDown(1, middle + spread(1));
    for (int i = 1; i <= 10; ++i) {
        // With factor 2, `k` grows from 1.1 to 2, and the fingers end 600 apart instead of 300.
        float k = 1 + (factor - 1) * float(i) / 10;
        stage.touchMove(0, middle - spread(k));
        stage.touchMove(1, middle + spread(k));
        stage.frame(.01f, false);
    }
    stage.touchUp(1, middle + spread(factor));
    stage.touchUp(0, middle - spread(factor));
}
