// Checks the names that players choose.
#pragma once

#include <string>

#include "rules/Names.h"
#include "server/World.h"

namespace server {

// Returns a `rules::Result`: 0, or why the name is refused. Names of players, names of alliances and tags must each be unique,
// ignoring case; `owner` (a player or an alliance) may keep the present one.
int checkName(const World& world, const std::string& name, int type, int64_t owner = 0);

// Checks the name and the tag of an alliance, and that its logo, colour and language exist.
int checkIdentity(const World& world, const msg::AllianceInfo& alliance);

}  // namespace server
