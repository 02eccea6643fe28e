// Players and their friends. The birth id identifies a player even after a move to another kingdom.
#pragma once

#include "server/World.h"
#include "state/social.pb.h"

namespace server {

inline int64_t birthIdOf(const Player& player) { return player.game().user_info().birth_id(); }
const Player* findByBirthId(const World& world, int64_t birthId);
msg::SocialUserInfo socialInfoOf(const Player& player);

// This server also simulates the social network. All players have an account there, and up to 30 others as friends.
std::string socialIdOf(const Player& player);
inline bool isBound(const Player& player) { return player.GetExtension(state::social).has_platform_id(); }
std::vector<const Player*> friendsOf(const World& world, const std::string& socialId);

// Connects a player with an account. Returns false if the id is invalid or another player's. Leaves out an invalid photo address.
bool bindSocial(World& world, Player& player, const std::string& platformId, const std::string& photoUrl);

}  // namespace server
