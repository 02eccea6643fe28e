// The open pages, the newest on top. They are opened with UIViewLayer::open.
#pragma once

#include <functional>
#include <string_view>

#include "game/Core/Frame/Screen.h"

namespace CCPanelManager {

size_t getPanelNum();
Screen* top();  // nullptr when none is open
bool checkExsit(std::string_view name);
Screen* getPanelByName(std::string_view name);
void pop();  // closes the top one
void popByName(std::string_view name);
void popFrom(std::string_view name);  // closes it with all that was opened from it; see `standsAlone`
void clearup();                       // closes all, from the top down
// Closes the page on which the screen stands, and those through which the player came there; what he has opened above stays.
void leave(const Screen& screen);

// Hears when a page has been opened or closed.
void whenChanged(std::function<void()> listener);
void changed();

}  // namespace CCPanelManager
