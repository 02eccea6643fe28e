// The people in the streets of the city. In each area, only one at a time talks.
#pragma once

#include "engine/Node.h"

class Worker;

namespace WorkerManager {

void init(engine::Node& city);  // the level of the command center sets their number; `city` owns them
void setVisible(bool yes);      // hidden workers walk on, but cannot be tapped

// Return the worker whose sign or (foremost) body is at a point, or nullptr. Signs float above all houses.
Worker* signAt(engine::Vec2 world);
Worker* bodyAt(engine::Vec2 world);

bool isQuiet(int area);  // true if no worker of the area talks or shows a sign
void rest(int area);

}  // namespace WorkerManager
