// Limits a box to so many letters and says beside it how many of them are used: "12/150".
#pragma once

#include "engine/EditBox.h"

void countLetters(engine::EditBox& box, engine::Label& counter, int limit, std::function<void()> changed = {});
