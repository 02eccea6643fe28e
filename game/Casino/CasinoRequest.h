// Spins the wheel and opens its chests. Price and prize are booked when the answer comes, whatever becomes of the screen.
#pragma once

#include <functional>
#include <vector>

#include "game/Core/CommonDialog.h"
#include "rules/Prizes.h"

namespace CasinoRequest {

struct Draw {
    int cell = 0;  // from 1
    rules::WeightedPrize prize;
};
// A toast tells what `show` no longer can.
void spin(int mode, ExpiringCallback<const Draw&> show);
void tellPrize(const rules::WeightedPrize& prize);  // by that toast, unless it is a chest, which waits for him

void getCasionBox(std::function<void(int mode)> done);  // of the chest that has not been opened yet; 0 when there is none

// `show` gets what the three chests hold, the one that he has chosen first, or nothing when it is refused. Likewise.
void openChests(int mode, rules::CasinoBoxType type, ExpiringCallback<const std::vector<rules::Amount>&> show);

}  // namespace CasinoRequest
