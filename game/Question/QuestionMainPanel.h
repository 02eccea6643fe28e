// The overview of growth, daily, alliance and VIP quests: whether any can be claimed, and how many timed ones can be started.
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
