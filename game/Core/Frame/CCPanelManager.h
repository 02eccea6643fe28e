// The open pages, the newest on top. `UIViewLayer::open` opens them.
#pragma once

#include <functional>
#include <string_view>

#include "game/Core/Frame/Screen.h"

namespace CCPanelManager {

size_t getPanelNum();
Screen* top();  // nullptr if none is open
bool checkExsit(std::string_view name);
Screen* getPanelByName(std::string_view name);
void pop();  // closes the top one
void popByName(std::string_view name);
void popFrom(std::string_view name);  // closes this page and all newer ones, except those that stand alone
void clearup();                       // closes all, from the top down
// Closes the page that contains the screen, and all older pages. Newer ones stay open.
void leave(const Screen& screen);

void whenChanged(std::function<void()> listener);
void changed();

}  // namespace CCPanelManager
