// Everything that the main screen leads to, one line an entry in HudEntries.cpp: what opens it, and what its button tells of it.
// An entry whose screen is not built yet opens an empty page that says its title.
//
// The button of an entry has its name in the layouts; see HudLayer.h.
#pragma once

#include <span>
#include <string>
#include <string_view>

#include "game/ClientLog/LogProxy.h"

struct HudEntry {
    const char *name, *title;
    void (*open)() = nullptr;

    int (*count)() = nullptr;         // things that wait for the player
    const char* many = "99";          // what more than 99 of them are written as; nullptr: as they are
    bool (*marked)() = nullptr;       // there is something to be had
    double (*left)() = nullptr;       // seconds until something changes; 0 or less for nothing
    std::string (*text)() = nullptr;  // what its button says; an empty one hides it
    bool (*shown)() = nullptr;        // by default always

    int level = 0;                  // of the command center, from which on the player may use it:
    const char* refusal = nullptr;  // what he is told before; without it there is no button yet

    LogProxy::Type log{};          // what is written down of a tap, for the makers of the game,
    const char* logged = nullptr;  // and under which name

    void tap() const;
    bool isShown() const;
};

std::span<const HudEntry> hudEntries();
const HudEntry& hudEntry(std::string_view name);
