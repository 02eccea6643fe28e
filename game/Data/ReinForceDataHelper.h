// The reinforcements of allies in the player's city, as last requested from the server.
#pragma once

#include <cstdint>

#include "proto/Rows.h"

namespace msg {
class MarchInfo;
}

namespace ReinForceDataHelper {

void syncData(const msg::Rows<msg::MarchInfo>& reinforces);
const msg::Rows<msg::MarchInfo>& getReinforceData();
void clear();  // when the player has left the alliance
bool hasReinforceTroop();
int64_t getHelpTroopNum();  // units in all reinforcements

}  // namespace ReinForceDataHelper
