// Whether a name may be taken.
#pragma once

#include <string>

#include "rules/Names.h"
#include "server/World.h"

namespace server {

// 0, or the result that says why not. Players, alliances and tags are each called differently, whatever the case of their
// letters; `owner` may keep his own.
int checkName(const World& world, const std::string& name, int type, int64_t owner = 0);

// Checks the name and the tag that it has, and that logo, colour and language exist.
int checkIdentity(const World& world, const msg::AllianceInfo& alliance);

}  // namespace server
