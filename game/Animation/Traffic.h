// What crosses the city now and then on one of its routes: planes above it, trains through it. Of each there is at most one; when
// it has gone, or when `start` is called, the next one is a few minutes away.
#pragma once

#include "engine/Node.h"

namespace PlaneManager {
void setParentLayer(engine::Node& layer);
void start();
void playEffect();  // while the city is on the screen
void stopEffect();
}  // namespace PlaneManager

namespace TrainManager {
void setParentLayer(engine::Node& layer);
void start();
}  // namespace TrainManager
