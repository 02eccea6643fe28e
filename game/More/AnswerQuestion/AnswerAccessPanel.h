// The tab of the quiz in MorePanel: the time until the next quiz, a button to join, and dialogs with the rewards and the last
// ranking.
#pragma once

#include "game/Core/Frame/Screen.h"

class AnswerAccessPanel : public Screen {
 public:
    AnswerAccessPanel() : Screen("AnswerAccessPanel") {}

 private:
    void setup() override;
    void refresh() override;
};
