// Runs a function once at the start of the game, when the window exists: it fills the hooks of a feature, and subscribes to
// pushes.
//
//     const Start start{[] { Hooks::commanderLevelUp = showLevelUp; }};
//
// Code that needs the player's data belongs in a `LoadFunction` instead. The order of the starts is undefined.
#pragma once

#include <vector>

class Start {
 public:
    explicit Start(void (*start)()) { starts().push_back(start); }
    static void all() {
        for (auto start : starts()) start();
    }

 private:
    static std::vector<void (*)()>& starts() {
        static std::vector<void (*)()> list;
        return list;
    }
};
