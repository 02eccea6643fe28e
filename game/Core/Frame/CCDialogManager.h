// The open dialogs, the newest on top. `UIViewLayer::open` opens them.
#pragma once

#include <string_view>

#include "game/Core/Frame/Screen.h"

namespace CCDialogManager {

size_t getDialogNum();
bool checkExsit(std::string_view name);
Screen* getDialogByName(std::string_view name);
void pop();  // closes the top one
void closeDialog(std::string_view name);
void clearup();  // closes all that are not persistent, from the top down
void clearupAll();

}  // namespace CCDialogManager
