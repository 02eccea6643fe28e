/*
 * Keeps the queue of toasts: `add` puts one at the back, and `next` hands out the one at the
 * front.
 */
#include "game/Core/RewardTip.h"

#include <algorithm>
#include <deque>

namespace {
std::deque<RewardTipDialog::Toast> waiting;
}

void RewardTipDialog::add(std::string title, std::string text, std::string icon) {
    waiting.push_back({std::move(title), std::move(text), std::move(icon)});
    // Runs before `arrived`, whose handler may take the toast out of the queue.
    added(waiting.back());
    arrived();
}

bool RewardTipDialog::waits(const std::string& text) { return std::ranges::count(waiting, text, &Toast::text); }

bool RewardTipDialog::next(Toast& toast) {
    if (waiting.empty()) return false;
    toast = std::move(waiting.front());
    waiting.pop_front();
    return true;
}

void RewardTipDialog::clear() {
    waiting.clear();
    cleared();
}
