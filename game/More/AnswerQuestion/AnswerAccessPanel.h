// The tab of the quiz in MorePanel: the time until the quiz begins or ends, and buttons to join, for the rewards and for the last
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
