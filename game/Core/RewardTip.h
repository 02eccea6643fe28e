// Toasts: short notices with a picture that show over whatever screen is open, one after the other. Nobody closes them.
//
//     RewardTip(rules::Notice::memberRank, member, rank);    // its placeholders filled
#pragma once

#include <string>

#include "game/Core/CCTranslater.h"
#include "game/Core/Hook.h"
#include "rules/Notices.h"

namespace RewardTipDialog {

struct Toast {
    std::string title, text, icon;  // a picture of the sheets, or none
};

void add(std::string title, std::string text, std::string icon = {});
bool waits(const std::string& text);  // not yet shown
bool next(Toast& toast);              // takes the oldest one out; false when none waits
void clear();                         // the player they were for has left

inline Hook<void()> arrived;            // one waits to be shown
inline Hook<void()> cleared;            // ... and none is to be shown any more
inline Hook<void(const Toast&)> added;  // for whoever watches the game from outside

}  // namespace RewardTipDialog

template <class... Args>
void RewardTip(rules::Notice notice, const Args&... args) {
    const auto& tip = rules::notifyTips.at(int(notice));
    RewardTipDialog::add(GetLanByKey(tip.title), fillText(GetLanByKey(tip.body), args...), tip.iconIcon);
}
