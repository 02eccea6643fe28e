// The people in the streets of the city: how many walk where, and who of them talks.
#pragma once

#include "engine/Node.h"

class Worker;

namespace WorkerManager {

void init(engine::Node& city);  // as many as the level of the command center brings; they stay as long as the city does
void setVisible(bool yes);      // who is hidden walks on, but takes no tap

// Who is there, or nullptr: the one whose sign floats above all houses, else the foremost of those who stand there.
Worker* signAt(engine::Vec2 world);
Worker* bodyAt(engine::Vec2 world);

bool isQuiet(int area);  // nobody of the area talks or wants to
void rest(int area);

}  // namespace WorkerManager
