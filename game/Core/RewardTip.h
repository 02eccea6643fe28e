// Toasts: short notices, shown one after the other. They disappear by themselves.
//
//     RewardTip(rules::Notice::memberRank, member, rank);    // fills the placeholders of the text
#pragma once

#include <string>

#include "game/Core/CCTranslater.h"
#include "game/Core/Hook.h"
#include "rules/Notices.h"

namespace RewardTipDialog {

struct Toast {
    std::string title, text, icon;  // name of a picture, or empty
};

void add(std::string title, std::string text, std::string icon = {});
bool waits(const std::string& text);  // whether a toast with this text is still waiting
bool next(Toast& toast);              // moves the oldest waiting toast to `toast`; false if none is waiting
void clear();                         // removes all toasts, when the player leaves the game

inline Hook<void()> arrived;            // called when a toast is waiting
inline Hook<void()> cleared;            // called by `clear`, to hide the visible toast, too
inline Hook<void(const Toast&)> added;  // called for each new toast, for tools that observe the game

}  // namespace RewardTipDialog

template <class... Args>
void RewardTip(rules::Notice notice, const Args&... args) {
    const auto& tip = rules::notifyTips.at(int(notice));
    RewardTipDialog::add(GetLanByKey(tip.title), fillText(GetLanByKey(tip.body), args...), tip.iconIcon);
}
