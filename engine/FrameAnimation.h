// Pictures shown one after another on a sprite: people who walk, a pump that swings, a flame.
//
//     walker->run(frames("farmer_walk_45_#.png"));                                      for ever, 12 a second
//     flash->run(sequence(wait(1), frames("flash_#.png", 20, 1), removeNode()));        once
//
// The # stands for the numbers from 0 on.
#pragma once

#include <string_view>

#include "engine/Action.h"
#include "engine/Texture.h"

namespace engine {

// `times` 0: for ever. Up to `last`, gaps in the numbers are passed over; without it, the pictures end at the first one.
Ref<Action> frames(std::string_view pictures, float perSecond = 12, int times = 0, int last = -1);
Ref<Action> frames(std::vector<Picture> pictures, float perSecond = 12, int times = 0);

void registerFrames();  // the element `frames`, a sprite that runs by itself

}  // namespace engine
