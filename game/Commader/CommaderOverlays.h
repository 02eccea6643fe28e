// What lies over the commander's tab while he is not his own man: where he is, how long that lasts, and what can be done.
#pragma once

#include <optional>

#include "game/Core/Frame/Screen.h"

// Who holds him and where; a bounty, a rescue, a letter to the captor.
class CommaderCapturedPanel : public Screen {
 public:
    CommaderCapturedPanel() : Screen("CommaderCapturedPanel") {}

 private:
    void setup() override;
    void askForCaptor();
    void update();
    void setBounty();
    void rescue();
    void writeToCaptor();

    std::optional<std::string> captorName;
};

// How long he can still be brought back; his resurrection, or a successor.
class CommaderExecutedPanel : public Screen {
 public:
    CommaderExecutedPanel() : Screen("CommaderExecutedPanel") {}

 private:
    void setup() override;
    void update();
};
