// The tab of the quiz in MorePanel: when the next quiz begins, a button to join, the rewards and the last ranking.
#pragma once

#include "game/Core/Frame/Screen.h"

class AnswerAccessPanel : public Screen {
 public:
    AnswerAccessPanel() : Screen("AnswerAccessPanel") {}

 private:
    void setup() override;
    void refresh() override;
};
