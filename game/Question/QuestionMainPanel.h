// The overview of growth, daily, alliance and VIP quests: whether any are done, and how many timed ones have not begun.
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
