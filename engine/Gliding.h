// How scrolled content moves on after the finger has left it; the same in lists and on the map.
#pragma once

namespace engine::Gliding {

constexpr float friction = 3.2f;       // gliding content keeps exp(-friction * seconds) of its speed
constexpr float frictionOutside = 18;  // the same while it is beyond an edge
constexpr float pull = 13;             // exp(-pull * seconds) of the way to the goal is left
constexpr float slowest = 30;          // points a second; slower content stops

}  // namespace engine::Gliding
