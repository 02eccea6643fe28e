// Chooses how many of a thing, and shows what they cost and how long they take: amountBoard.lyt.
//
//     setupAmountBoard(node("board"), most, most, [](int64_t num) { return Outlay{unit.cost * num, secondsOf(num)}; });
//     train(amountOf(node("board")));
#pragma once

#include <cstdint>
#include <functional>

#include "engine/Node.h"
#include "rules/Resources.h"

struct Outlay {
    rules::Resources cost;
    double seconds = 0;
};

// `outlayOf` is asked at once and at every change, so it may show more.
void setupAmountBoard(engine::Node& board, int64_t most, int64_t value, std::function<Outlay(int64_t amount)> outlayOf);
int64_t amountOf(engine::Node& board);  // from 0 to the most
