// The page of VIP and super VIP: the player's points, the remaining time, and the benefits of each level.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"

class VIPPanel : public CommonTopPanel {
 public:
    VIPPanel() : CommonTopPanel("VIPPanel", "VIP") {}

    // The badge with the player's level, here and on the main screen. It is grey while VIP is not active.
    struct Badge {
        const char* picture;
        std::string level;
        engine::Color color;
    };
    static Badge badge();

 private:
    void setup() override;
    void refresh() override;
    void showBenefits(int level);

    int shown = 0;  // the level whose benefits are listed
};
