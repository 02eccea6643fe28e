// Legs of marches begin and end only here, and the players concerned are notified; see News.h. Searches return copies, since
// ending a leg may end others.
#pragma once

#include <functional>
#include <optional>

#include "rules/MarchKinds.h"
#include "rules/Marches.h"
#include "server/March.h"
#include "server/Players.h"

namespace msg {
class UserNotifyMessageResp;
}
namespace rules {
struct SpeedBuffs;
}

namespace server {

using rules::Place;

inline Place cityOf(const Player& player) { return player.game().user_info().position(); }
Player& upToDate(World& world, int64_t userId);  // for changing the player; adds what the city has produced
void tellPlayer(World& world, int64_t userId, const msg::UserNotifyMessageResp& news);

// --- finding legs, the oldest first
std::vector<Leg> legsWhere(const World& world, const std::function<bool(const Leg&)>& which);
std::optional<Leg> findLeg(const World& world, int64_t marchId);
int64_t countTroops(const std::vector<Leg>& legs);

inline bool hasCommander(const Leg& leg) { return leg.troop_info().hero_id() > 0; }
inline bool isAlive(const Leg& leg) { return rules::getTroopNumber(leg) || hasCommander(leg); }  // has troops or a commander
inline bool isToHeadquarters(const Leg& leg) { return Place(leg.dest()).isHeadquarters(); }
inline bool isInRally(const Leg& leg) { return rules::isOfRally(leg.march_type()) && !leg.is_back(); }
inline bool leadsRally(const Leg& leg) { return isInRally(leg) && leg.user_id() == leg.rally_user_id(); }
inline bool reinforces(const Leg& leg) { return rules::isReinforcement(leg.march_type()) && !leg.is_back(); }

// --- creating and ending legs
Leg nextLeg(const World& world, const Leg& leg, int marchType, Place src);  // same troops, cargo and target; starts now
void setWay(const World& world, Leg& leg, Place dest);  // sets the destination, and the duration for this owner
rules::SpeedBuffs speedBuffsOf(const Player& owner, const Leg& leg);
int64_t loadOf(const Player& owner, const Leg& leg);

Leg startLeg(World& world, Leg leg);
void keepLeg(World& world, const Leg& changed);  // saves changes, without notifying players

enum class Ending { arrived, turned };
void endMarch(World& world, const Leg& leg, Ending how);
Leg goOn(World& world, const Leg& leg, Leg next, Ending how = Ending::arrived);

// Sends a march home from its current place, with its cargo. If nothing is left of it, it just ends.
void goHome(World& world, const Leg& leg);

}  // namespace server
