// Frame animations: a sprite shows pictures one after another, such as a person who walks or a flame.
//
//     walker->run(frames("farmer_walk_45_#.png"));                                      forever, 12 a second
//     flash->run(sequence(wait(1), frames("flash_#.png", 20, 1), removeNode()));        once
//
// The # stands for the numbers from 0 up.
#pragma once

#include <string_view>

#include "engine/Action.h"
#include "engine/Texture.h"

namespace engine {

// `times` 0: forever. The pictures end before the first missing number; with `last`, they end there, and gaps are skipped.
Ref<Action> frames(std::string_view pictures, float perSecond = 12, int times = 0, int last = -1);
Ref<Action> frames(std::vector<Picture> pictures, float perSecond = 12, int times = 0);

void registerFrames();  // the layout element `frames`, an animated sprite

}  // namespace engine
