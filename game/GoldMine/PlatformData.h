// The account of a social platform that a player may bind to his game. There is no screen for it yet: what needs such an account
// is not open.
#pragma once

#include "game/Core/Hook.h"

namespace PlatformData {

inline Hook<bool()> isBindPlatform;
inline Hook<void()> openBindAccount;

}  // namespace PlatformData
