// The two pages that end a membership, each after a warning and a question: a member leaves, or the leader dismisses all.
#pragma once

#include "game/Core/Frame/Screen.h"

class LeaveAlliancePanel : public Screen {
 public:
    LeaveAlliancePanel() : Screen("LeaveAlliancePanel") {}

 private:
    void setup() override;
};

class AllianceDismissPanel : public Screen {
 public:
    AllianceDismissPanel() : Screen("AllianceDismissPanel") {}

 private:
    void setup() override;
};
