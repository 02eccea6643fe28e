// Players as their friends know them: by the id that they were born with, which a move to another kingdom does not change.
#pragma once

#include "server/World.h"
#include "state/social.pb.h"

namespace server {

inline int64_t birthIdOf(const Player& player) { return player.game().user_info().birth_id(); }
const Player* bornAs(const World& world, int64_t birthId);
msg::SocialUserInfo socialInfoOf(const Player& player);

// On the stand-in for the social network everybody has an account, and all are friends.
std::string socialIdOf(const Player& player);
inline bool isBound(const Player& player) { return player.GetExtension(state::social).has_platform_id(); }
std::vector<const Player*> friendsOf(const World& world, const std::string& socialId);

// False when there is no account, or it is another player's. An address that is not the network's counts as no picture.
bool bindSocial(World& world, Player& player, const std::string& platformId, const std::string& photoUrl);

}  // namespace server
