// The route of a march: moving footprints from its start to its target, coloured by who owns the march. On the way out, there is
// a flag at the target. When the player stops following a hostile march, only the two ends of its route stay.
#pragma once

#include <vector>

#include "engine/PatternLine.h"

class MarchLine {
 public:
    enum ColorId { own = 4, king, ally, other };  // rows of `greyScaleConfig`
    MarchLine(engine::Node& layer, engine::Vec2 src, engine::Vec2 dest, ColorId color, bool isBack, bool isHarmless);
    MarchLine(const MarchLine&) = delete;
    ~MarchLine();

    void setVisible(bool yes);
    void setMultiply(double factor);  // `factor`: the time that the march takes for a step, 1 being normal
    void setSingleModel(bool followed);

    static engine::Color getColor3(ColorId color);

    // Seven pictures are enough for twelve directions: those to the left are mirrored.
    struct Direction {
        int angle;  // -90 to 90 in steps of 30, from the right upwards
        bool flip;
        bool operator==(const Direction&) const = default;
    };
    static Direction directionTo(engine::Vec2 way);

 private:
    void show();

    engine::Ref<engine::PatternLine> band;
    std::vector<engine::Ref<engine::PatternLine>> stubs;
    engine::Ref<engine::Node> flag;
    bool shown = true, whole = true;
};
