/*
 * Links an amount control to the display of its costs and time, which are computed anew for each
 * amount.
 */
#include "game/Common/AmountBoard.h"

#include <algorithm>

#include "engine/Amount.h"
#include "game/Common/Price.h"
#include "game/Core/CCTimeDate.h"

void setupAmountBoard(engine::Node& board, int64_t most, int64_t value, std::function<Outlay(int64_t)> outlayOf) {
    auto show = [&board, outlayOf = std::move(outlayOf)](int64_t amount) {
        Outlay outlay = outlayOf(amount);
        showCosts(board.get("costs"), outlay.cost);
        board.get<engine::Label>("timeLabel").setText(CCTimeDate::secondToString(outlay.seconds));
    };
    auto& amount = board.get<engine::Amount>("amount");
    // A negative maximum counts as 0, so the range is never reversed.
    amount.setRange(0, std::max<int64_t>(0, most));
    amount.setValue(value);
    amount.onChange(show);
    // Shows the first outlay for the value that the control really holds after the range was
    // applied.
    show(amount.value());
}

int64_t amountOf(engine::Node& board) { return board.get<engine::Amount>("amount").value(); }
