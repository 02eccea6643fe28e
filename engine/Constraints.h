// Layout rules of a node: how it is anchored to its parent's box, and how it arranges its own children.
//
// An edge that is set keeps its distance to the same edge of the parent; two opposite edges stretch the node. Without edges,
// `middleX` and `middleY` count, and without these the position. A layout moves a node without `Constraints` only by a flow.
#pragma once

#include <cmath>
#include <limits>

#include "engine/Geometry.h"

namespace engine {

constexpr float unset = std::numeric_limits<float>::quiet_NaN();
inline bool isSet(float value) { return !std::isnan(value); }

struct Constraints {
    float left = unset, right = unset, top = unset, bottom = unset;
    float middleX = unset, middleY = unset;  // from the parent's middle to the node's, right and up

    // A row or a column places the visible children one after another; their own edges place them only across its direction. A
    // grid fills lines from left to right and top to bottom; each line is as high as its highest child.
    enum class Flow { none, row, column, grid };
    Flow flow = Flow::none;
    float gap = 0;
    Insets padding;
    float align = 0;                           // place of a row, column or line that leaves space: 0 start, .5 middle, 1 end
    bool fitWidth = false, fitHeight = false;  // whether the size follows the children; a grid adapts only its height
};

}  // namespace engine
