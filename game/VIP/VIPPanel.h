// VIP and super VIP: how far the player is, until when the benefits hold, and what each level brings.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"

class VIPPanel : public CommonTopPanel {
 public:
    VIPPanel() : CommonTopPanel("VIPPanel", "VIP") {}

    // What tells the player's level, here and on the main screen. It is grey while no VIP time runs.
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
