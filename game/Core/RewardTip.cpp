#include "game/Core/RewardTip.h"

#include <algorithm>
#include <deque>

namespace {
std::deque<RewardTipDialog::Toast> waiting;
}

void RewardTipDialog::add(std::string title, std::string text, std::string icon) {
    if (std::ranges::any_of(waiting, [&](const Toast& toast) { return toast.title == title && toast.text == text; })) return;
    waiting.push_back({std::move(title), std::move(text), std::move(icon)});
    added(waiting.back());
    arrived();
}

size_t RewardTipDialog::count() { return waiting.size(); }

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
