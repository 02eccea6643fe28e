// The route of a walking march: footprints that run from its start to its goal in the colour of whose it is, and a flag at the
// goal. Of a stranger's route that the player has looked at and left, only the two ends stay.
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
    void setMultiply(double factor);  // how many times longer than at its own pace the march takes for a step
    void setSingleModel(bool followed);

    static engine::Color getColor3(ColorId color);

    // Seven pictures serve twelve directions: those to the left are mirrored.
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
