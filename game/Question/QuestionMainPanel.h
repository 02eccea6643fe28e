// The overview of growth, daily, alliance and VIP quests: how many can be started, and whether one can be claimed.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"

class QuestionMainPanel : public CommonTopPanel {
 public:
    QuestionMainPanel();

 private:
    void setup() override;
    void refresh() override;
    void openTimed(int kind);
};
