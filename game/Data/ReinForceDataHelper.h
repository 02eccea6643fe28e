// The reinforcements that allies have stationed in the player's city, as the embassy last heard of them.
#pragma once

#include <cstdint>

#include "proto/Rows.h"

namespace msg {
class MarchInfo;
}

namespace ReinForceDataHelper {

void syncData(const msg::Rows<msg::MarchInfo>& reinforces);
const msg::Rows<msg::MarchInfo>& getReinforceData();
void clear();  // the player has left his alliance
bool hasReinforceTroop();
int64_t getHelpTroopNum();  // units of all of them

}  // namespace ReinForceDataHelper
