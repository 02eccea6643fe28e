// The door to all quests: growth, daily, alliance and VIP, each with what waits there. It looks at them once a second.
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
