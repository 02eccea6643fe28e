// Vehicles that cross the city from time to time: planes above it, trains through it. There is at most one of each. After
// `start`, or after the last one has left, the next plane comes in three to five minutes, the next train in one to three.
#pragma once

#include "engine/Node.h"

namespace PlaneManager {
void setParentLayer(engine::Node& layer);
void start();
void playEffect();  // starts the sound of a plane in the air, if the city is on the screen
void stopEffect();
}  // namespace PlaneManager

namespace TrainManager {
void setParentLayer(engine::Node& layer);
void start();
}  // namespace TrainManager
