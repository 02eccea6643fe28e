/*
 * Draws the route of a march as footprints between two points of a layer. A hostile route has a
 * full band and two fading stubs, and `show` alone decides from `shown` and `whole` which of them
 * are visible and move. The setters therefore change these fields first and then call it.
 */
#include "game/March/MarchLine.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/Sprite.h"
#include "rules/IconNames.h"

using engine::PatternLine, engine::Vec2;

namespace {

constexpr float STEP_SPEED = 40;  // points a second
constexpr double LEAST_FACTOR = .1;
constexpr float STUB_SHARE = .2f, LONGEST_STUB = 128;
constexpr int FLAG_Z = 1;  // above all footprints, so that these are drawn in one batch

}  // namespace

MarchLine::MarchLine(engine::Node& layer, Vec2 src, Vec2 dest, ColorId color, bool isBack, bool isHarmless) {
    auto pattern = [&](Vec2 from, Vec2 to, PatternLine::Fade fade) {
        engine::Ref made = layer.make<PatternLine>("feet.png");
        made->setLine(from, to);
        made->setColor(getColor3(color));
        made->setFade(fade);
        return made;
    };
    band = pattern(src, dest, PatternLine::Fade::none);
    bool hostile = color == other && !isHarmless;
    if (hostile) {
        // A stub is a fifth of the route, but at most 128 points: a route of 500 gets stubs of
        // 100, one of 1000 gets 128.
        Vec2 way = dest - src, stub = way * std::min(STUB_SHARE, LONGEST_STUB / way.length());
        stubs = {pattern(src, src + stub, PatternLine::Fade::end), pattern(dest - stub, dest, PatternLine::Fade::start)};
    }
    if (!isBack) {
        flag = layer.add(engine::make<engine::Sprite>(hostile ? "map_march_enemy.png" : "map_march_self.png"), FLAG_Z);
        flag->setAnchor({1, 0});
        flag->setPosition(dest);
    }
    show();
}

MarchLine::~MarchLine() {
    band->remove();
    for (auto& stub : stubs) stub->remove();
    if (flag) flag->remove();
}

void MarchLine::show() {
    band->setVisible(shown && whole);
    band->setUpdating(band->visible());
    for (auto& stub : stubs) {
        stub->setVisible(shown && !whole);
        stub->setUpdating(stub->visible());
    }
    if (flag) flag->setVisible(shown);
}

void MarchLine::setVisible(bool yes) {
    if (std::exchange(shown, yes) != yes) show();
}

// A factor of 2 halves the speed to 20 points a second. The lower bound prevents a division by
// zero and caps the speed at 400.
void MarchLine::setMultiply(double factor) { band->setSpeed(STEP_SPEED / float(std::max(factor, LEAST_FACTOR))); }

void MarchLine::setSingleModel(bool followed) {
    // Without stubs there is nothing to show in place of the band, so it stays.
    whole = followed || stubs.empty();
    show();
}

engine::Color MarchLine::getColor3(ColorId color) {
    const auto& row = rules::greyScaleConfig.at(color);
    return {uint8_t(row.red), uint8_t(row.green), uint8_t(row.blue)};
}

MarchLine::Direction MarchLine::directionTo(Vec2 way) {
    constexpr int STEP = 30, UPRIGHT = 90;
    // The absolute x folds left onto right: a way of (-100, 60) gives about 31 degrees, so 30,
    // mirrored. Upright pictures are not mirrored.
    double degrees = std::atan2(way.y, std::abs(way.x)) * 180 / std::numbers::pi;
    int angle = STEP * int(std::lround(degrees / STEP));
    return {angle, way.x < 0 && std::abs(angle) != UPRIGHT};
}
