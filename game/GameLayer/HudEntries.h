// The features that the main screen leads to: what opens each, and what its button shows. Each registers its own entry:
//
//     const HudEntry::Registration mail{{.name = "mail", .open = openMail, .count = unreadMails}};
//
// The button of an entry is the one of that name in the layouts; see HudLayer.h.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/ClientLog/LogProxy.h"

struct HudEntry {
    const char* name;
    void (*open)() = nullptr;

    int (*count)() = nullptr;         // number of things that wait for the player
    const char* many = "99";          // shown instead of a number above 99; nullptr: shows the number
    bool (*marked)() = nullptr;       // shows a mark if true, such as when the player can collect something
    double (*left)() = nullptr;       // countdown in seconds; hidden at 0 or less, and while `marked`
    std::string (*text)() = nullptr;  // text of the button; if it is empty, the button is hidden
    std::string (*icon)() = nullptr;  // picture of the button's first child, if it changes
    bool (*shown)() = nullptr;        // nullptr: no further condition

    int level = 0;                  // least level of the command center
    const char* refusal = nullptr;  // message for lower levels; nullptr: they do not see the button

    LogProxy::Type log{};          // type of the log entry for a tap
    const char* logged = nullptr;  // field name in that entry; nullptr: no log

    void tap() const;
    bool isShown() const;

    struct Registration {
        explicit Registration(const HudEntry& entry);
    };
};

const std::vector<HudEntry>& hudEntries();
const HudEntry& hudEntry(std::string_view name);
