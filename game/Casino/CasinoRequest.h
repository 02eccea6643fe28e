// The requests to spin the wheel and to open its chests. Costs and prizes are applied even if the screen has closed.
#pragma once

#include <vector>

#include "game/Core/Expiring.h"
#include "rules/Prizes.h"

namespace CasinoRequest {

struct Draw {
    int cell = 0;  // from 1
    rules::WeightedPrize prize;
};
// If the screen behind `show` has closed, a toast shows the prize.
void spin(int mode, ExpiringCallback<const Draw&> show);
void tellPrize(const rules::WeightedPrize& prize);  // shows that toast, except for a chest, which can still be opened

void getCasionBox(ExpiringCallback<int> done);  // `done` gets the mode of the chest that is still to be opened, or 0

// `show` gets the contents of the three chests, the chosen one first, or an empty list after an error. If its screen has closed,
// toasts show the prizes.
void openChests(int mode, rules::CasinoBoxType type, ExpiringCallback<const std::vector<rules::Amount>&> show);

}  // namespace CasinoRequest
