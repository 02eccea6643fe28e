// Toasts about reinforcements, in the words of the player who reads them: his own, those for his city, and those at the
// headquarters.
#pragma once

#include <string>

#include "proto/Rows.h"

namespace msg {
class MarchInfo;
class RadarEntry;
class RallyRecord;
}

namespace ReinforceTip {

// --- the player's own; without a name they go to the headquarters
void sendReinforceMem(const std::string& target, bool headquarters);
void selfReinforceMemArrived(const std::string& target, bool headquarters);
void receiveBackReinforceMem(const msg::Rows<msg::MarchInfo>& marches);  // the player's marches that turned back

// --- those of others
void newReinforceMem(const msg::Rows<msg::RadarEntry>& marches);     // set out
void modifyReinforceMem(const msg::Rows<msg::RadarEntry>& marches);  // faster now
void ReinforceMemArrived(const msg::Rows<msg::MarchInfo>& marches);
void recallReinforceMem(const msg::Rows<msg::MarchInfo>& marches);

// An enemy gathers against a member of the alliance.
void newAlliReinforce(const msg::RallyRecord& rally);

}  // namespace ReinforceTip
