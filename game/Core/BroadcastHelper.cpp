/*
 * Shows one text at a time: `push` shows a text or queues it while another rolls, and `rollFunc`
 * feeds the next one back through `push`.
 */
#include "game/Core/BroadcastHelper.h"

#include <algorithm>
#include <deque>

namespace {
std::deque<std::string> unread;
bool rolling = false;
}  // namespace

void BroadcastHelper::push(std::string text) {
    std::replace(text.begin(), text.end(), '\n', ' ');
    if (text.find_first_not_of(' ') == text.npos) return;  // skips blank texts; an empty one would never call `rollFunc`
    if (rolling) return unread.push_back(std::move(text));
    rolling = true;
    show(text);
}

void BroadcastHelper::rollFunc() {
    // Must come before `push`, which would otherwise put the text back at the end of the queue.
    rolling = false;
    if (unread.empty()) return show("");
    std::string next = std::move(unread.front());
    unread.pop_front();
    push(std::move(next));
}

void BroadcastHelper::setRolling(bool yes) { rolling = yes; }

void BroadcastHelper::clear() {
    unread.clear();
    rollFunc();
}
