// The dialog after the city has reached a new level, with what the level has brought the player; other code applies this. If the
// player was away, or the game data was loaded again before the player had closed the dialog, it opens after the next loading.
//
// After some levels, UnLockPanel follows when the player closes the dialog, but not when the game closes it.
#pragma once

#include "game/Core/Frame/Dialog.h"

class StrongHoldUpgradePanel : public Dialog {
 public:
    explicit StrongHoldUpgradePanel(int level) : Dialog("StrongHoldUpgradePanel"), level(level) {}
    static void start();  // from now on, opens the dialog at each new level, except in the tutorial

 private:
    bool isPersistent() const override { return true; }
    void setup() override;
    engine::Node& add(const char* layout);
    void addTitle(const char* text);
    void addRow(const std::string& icon, const std::string& name, const std::string& amount);

    const int level;
};
