/*
 * Keeps one list of reinforcement marches that each sync replaces as a whole, and works out
 * answers from it at each call.
 */
#include "game/Data/ReinForceDataHelper.h"

#include "game/Core/State.h"
#include "proto/march.pb.h"
#include "rules/Numbers.h"

static Synced<msg::Rows<msg::MarchInfo>> reinforcements;

namespace ReinForceDataHelper {

void syncData(const msg::Rows<msg::MarchInfo>& reinforces) { *reinforcements = reinforces; }
const msg::Rows<msg::MarchInfo>& getReinforceData() { return *reinforcements; }
void clear() { reinforcements->Clear(); }
bool hasReinforceTroop() { return !reinforcements->empty(); }

// Adds up all unit types of all marches: one march with 10 and 5 units and another with 20 give
// 35.
int64_t getHelpTroopNum() {
    int64_t sum = 0;
    for (const auto& march : *reinforcements)
        for (int64_t num : march.troop_info().troops_num()) sum = rules::addAmounts(sum, num);
    return sum;
}

}  // namespace ReinForceDataHelper
