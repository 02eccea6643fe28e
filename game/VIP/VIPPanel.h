// VIP and super VIP: how far the player is, until when the benefits hold, and what each level brings.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"

class VIPPanel : public CommonTopPanel {
 public:
    VIPPanel() : CommonTopPanel("VIPPanel", "VIP") {}

 private:
    void setup() override;
    void refresh();
    void showBenefits(int level);
    std::string levelName(int level) const;

    int shown = 0;  // the level whose benefits are listed
};
