// The open dialogs. `UIViewLayer::open` opens them.
#pragma once

#include <string_view>

#include "game/Core/Frame/Screen.h"

namespace CCDialogManager {

size_t getDialogNum();
bool checkExsit(std::string_view name);
Screen* getDialogByName(std::string_view name);
void pop();  // closes the newest one
void closeDialog(std::string_view name);
void clearup();  // closes all that are not persistent, the newest first
void clearupAll();

}  // namespace CCDialogManager
