// Toasts about the rallies of the player's alliance, in the words of the player who reads them: leader, member or neither.
#pragma once

#include <cstdint>

namespace msg {
class RallyMember;
class RallyRecord;
}

namespace AllianceRallyTip {

void setRally(const msg::RallyRecord& rally);  // has begun, or has changed
void cancelRally(int64_t rallyId);             // while its data is still there
void newRallyMem(const msg::RallyMember& member);
void modifyRallyMem(const msg::RallyMember& member);
void recallRallyMem(const msg::RallyMember& member);

}  // namespace AllianceRallyTip
