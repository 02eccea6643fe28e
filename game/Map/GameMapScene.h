// The world map. It is not built yet: an empty ground, so that the way there and back can be gone.
#pragma once

#include "engine/Node.h"
#include "game/Core/Hook.h"

namespace msg {
class Point;
}

namespace GameMapScene {

engine::Ref<engine::Node> make(const msg::Point* at);  // the scene, with that place in its middle; nullptr: the player's own city

inline Hook<bool()> isSliding;  // its bars are on their way out of the picture, or back

}  // namespace GameMapScene
