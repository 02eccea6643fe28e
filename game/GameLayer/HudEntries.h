// Everything that the main screen leads to: what opens it, and what its button tells of it. A subject enters its own:
//
//     const HudEntry::Registration mail{{.name = "mail", .open = openMail, .count = unreadMails}};
//
// The button of an entry has its name in the layouts; see HudLayer.h.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/ClientLog/LogProxy.h"

struct HudEntry {
    const char* name;
    void (*open)() = nullptr;

    int (*count)() = nullptr;         // things that wait for the player
    const char* many = "99";          // what more than 99 of them are written as; nullptr: as they are
    bool (*marked)() = nullptr;       // there is something to be had
    double (*left)() = nullptr;       // seconds until something changes; 0 or less for nothing
    std::string (*text)() = nullptr;  // what its button says; an empty one hides it
    std::string (*icon)() = nullptr;  // the picture that comes first in its button, where that changes
    bool (*shown)() = nullptr;        // by default always

    int level = 0;                  // of the command center, from which on the player may use it:
    const char* refusal = nullptr;  // what he is told before; without it there is no button yet

    LogProxy::Type log{};          // what is written down of a tap, for the makers of the game,
    const char* logged = nullptr;  // and under which name

    void tap() const;
    bool isShown() const;

    struct Registration {
        explicit Registration(const HudEntry& entry);
    };
};

const std::vector<HudEntry>& hudEntries();
const HudEntry& hudEntry(std::string_view name);
