// Where the mails of a player lie.
#pragma once

#include "server/World.h"
#include "state/mail.pb.h"

namespace server {

// The mails of one player lie side by side, the oldest first.
constexpr int64_t keyOfMail(int64_t userId, int64_t instanceId) { return userId << 32 | (instanceId & 0xffffffff); }
constexpr int64_t ownerOfMail(int64_t key) { return key >> 32; }
std::vector<std::pair<int64_t, const state::Mail*>> mailsOf(const World& world, int64_t userId);

void fileMail(World& world, int64_t userId, int tab, msg::MailBean mail);     // as the newest one
void deliverMail(World& world, int64_t userId, int tab, msg::MailBean mail);  // ... sent now, and he is told

bool hasBlocked(const Player& player, int64_t userId);

}  // namespace server
