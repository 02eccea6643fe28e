// What a subject does once, when the game starts and the window is there: fills the hooks that lead to it, and listens to pushes.
//
//     const Start start{[] { Hooks::commanderLevelUp = showLevelUp; }};
//
// What needs the player's data is a `LoadFunction` instead. Starts must not rely on their order.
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
