// How a node holds on to its parent's box, and how it lines up its own children.
//
// Each edge that is given keeps its distance to the parent's edge; two opposite edges stretch the node between them. Without
// edges an axis holds on to the middle, or stays where `position` puts it. Only nodes with `Constraints` are ever placed.
#pragma once

#include <cmath>
#include <limits>

#include "engine/Geometry.h"

namespace engine {

constexpr float unset = std::numeric_limits<float>::quiet_NaN();
inline bool isSet(float value) { return !std::isnan(value); }

struct Constraints {
    float left = unset, right = unset, top = unset, bottom = unset;
    float middleX = unset, middleY = unset;  // distance of the middles, to the right and upwards

    // A node with a flow places its visible children one after another and ignores their edges on that axis.
    // A grid fills lines from the left and goes on below; its lines are as high as their highest child.
    enum class Flow { none, row, column, grid };
    Flow flow = Flow::none;
    float gap = 0;
    Insets padding;
    float align = 0;                           // where the whole line stands in the room that is left: 0 start, .5 middle, 1 end
    bool fitWidth = false, fitHeight = false;  // the node becomes as large as its flow
};

}  // namespace engine
