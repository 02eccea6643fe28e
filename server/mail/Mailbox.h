// The stored mails of players.
#pragma once

#include "server/World.h"
#include "state/mail.pb.h"

namespace server {

// The keys sort mails by player, and those of a player in the order in which they were added.
constexpr int64_t keyOfMail(int64_t userId, int64_t instanceId) { return userId << 32 | (instanceId & 0xffffffff); }
constexpr int64_t ownerOfMail(int64_t key) { return key >> 32; }
std::vector<std::pair<int64_t, const state::Mail*>> mailsOf(const World& world, int64_t userId);

// Adds a mail, without notifying the player.
void fileMail(World& world, int64_t userId, int tab, msg::MailBean mail);
// Adds a mail sent now, and notifies the player.
void deliverMail(World& world, int64_t userId, int tab, msg::MailBean mail);

bool hasBlocked(const Player& player, int64_t userId);

}  // namespace server
