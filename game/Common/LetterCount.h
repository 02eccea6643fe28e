// Limits the number of characters in a text field, and shows beside it how many are used: "12/150".
#pragma once

#include "engine/EditBox.h"

void showLetterCount(engine::Label& counter, const std::string& text, int limit);  // call it after code has changed the text
void countLetters(engine::EditBox& box, engine::Label& counter, int limit, std::function<void()> changed = {});
