// The quiz's tab in the hub: when it is next, the way in, and the dialogs with its rewards and its last ranking.
#pragma once

#include "game/Core/Frame/Screen.h"

class AnswerAccessPanel : public Screen {
 public:
    AnswerAccessPanel() : Screen("AnswerAccessPanel") {}

 private:
    void setup() override;
    void refresh() override;
};
