// Limits a box to so many letters and says beside it how many of them are used: "12/150".
#pragma once

#include "engine/EditBox.h"

void showLetterCount(engine::Label& counter, const std::string& text, int limit);  // after code has set the text
void countLetters(engine::EditBox& box, engine::Label& counter, int limit, std::function<void()> changed = {});
