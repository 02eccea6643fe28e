// Toasts about reinforcements: those that the player sends, those for the player's city, and those for the headquarters.
#pragma once

#include <string>

#include "proto/Rows.h"

namespace msg {
class MarchInfo;
class RadarEntry;
class RallyRecord;
}

namespace ReinforceTip {

// --- sent by the player; `target` is the reinforced player, whom texts about the headquarters do not name
void sendReinforceMem(const std::string& target, bool headquarters);
void selfReinforceMemArrived(const std::string& target, bool headquarters);
void receiveBackReinforceMem(const msg::Rows<msg::MarchInfo>& marches);  // on their way home

// --- sent by others
void newReinforceMem(const msg::Rows<msg::RadarEntry>& marches);     // troops have set out
void modifyReinforceMem(const msg::Rows<msg::RadarEntry>& marches);  // a march has been sped up
void ReinforceMemArrived(const msg::Rows<msg::MarchInfo>& marches);
void recallReinforceMem(const msg::Rows<msg::MarchInfo>& marches);

// Says that an enemy has called a rally against a member of the alliance or its headquarters.
void newAlliReinforce(const msg::RallyRecord& rally);

}  // namespace ReinforceTip
