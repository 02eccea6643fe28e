// Toasts about the rallies of the player's alliance. Their texts depend on whether the player is the leader, a member or neither.
#pragma once

#include <cstdint>

namespace msg {
class RallyMember;
class RallyRecord;
}

namespace AllianceRallyTip {

void setRally(const msg::RallyRecord& rally);  // call it when a rally has begun or changed
void cancelRally(int64_t rallyId);             // call it before the rally's data is removed
void newRallyMem(const msg::RallyMember& member);
void modifyRallyMem(const msg::RallyMember& member);
void recallRallyMem(const msg::RallyMember& member);

}  // namespace AllianceRallyTip
