// The tutorial, as the screens that it leads through know it. It is not built yet: nothing is kept from the player.
#pragma once

#include "game/Core/Hook.h"
#include "game/Data/NewbieGuide.h"

namespace GuideController {

inline Hook<bool()> isGuide;                                // it runs: the player can only do what it points at
inline Hook<void(int from, int before)> continueGuideWhen;  // points again, over a new screen, when its step lies there

}  // namespace GuideController
