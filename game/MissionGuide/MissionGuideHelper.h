// The guide that shows a player the way to what a quest asks for. It is not built yet.
#pragma once

#include "game/Core/Hook.h"

namespace MissionGuideHelper {

inline Hook<void()> nextGuide;             // a page of buildings is open: the guide points at what comes next
inline Hook<void(int kind)> isValidGuide;  // the player has chosen this kind; the guide ends when it led to another one

}  // namespace MissionGuideHelper
