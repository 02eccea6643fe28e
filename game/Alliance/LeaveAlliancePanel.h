// The pages for leaving an alliance and, as its leader, for dissolving it. Both warn the player and ask before they act.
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
