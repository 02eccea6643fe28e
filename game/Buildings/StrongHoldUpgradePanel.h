// The command center has reached a new level, and the city with it: what the level has brought the player. Nothing is booked
// here. A player who was away meanwhile, or whose game was loaded anew before he had closed it, sees it when he is back in his
// city.
//
// The guide to what a level unlocks follows when the player closes the dialog, not when something else clears it away.
#pragma once

#include "game/Core/Frame/Dialog.h"

class StrongHoldUpgradePanel : public Dialog {
 public:
    explicit StrongHoldUpgradePanel(int level) : Dialog("StrongHoldUpgradePanel"), level(level) {}
    static void start();  // from now on each new level opens it

 private:
    bool isPersistent() const override { return true; }
    void setup() override;
    engine::Node& add(const char* layout);
    void addTitle(const char* text);
    void addRow(const std::string& icon, const std::string& name, const std::string& amount);

    const int level;
};
