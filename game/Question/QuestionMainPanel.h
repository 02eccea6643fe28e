// The overview of all quests: growth, daily, alliance and VIP. Each row shows how many quests can be started, and whether one can
// be claimed. It is updated once a second.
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
