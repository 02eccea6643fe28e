// What lies over the commander's tab while he is held or dead: where he is, how long that lasts, and what can be done.
#pragma once

#include <optional>

#include "game/Core/Frame/Screen.h"

namespace msg {
class PlayerInfo;
}

// Says who holds the commander and where, and offers a bounty, a rescue and a letter to the captor.
class CommaderCapturedPanel : public Screen {
 public:
    CommaderCapturedPanel() : Screen("CommaderCapturedPanel") {}

 private:
    void setup() override;
    void askForCaptor();
    void showCaptor(const msg::PlayerInfo& captor);
    void refresh() override;
    void rescue();
    void setOut();
    void writeToCaptor();

    int64_t captorId = 0;
    std::optional<std::string> captorName;
};

// Says how long the commander can still be brought back, and offers that or a successor.
class CommaderExecutedPanel : public Screen {
 public:
    CommaderExecutedPanel() : Screen("CommaderExecutedPanel") {}

 private:
    void setup() override;
    void refresh() override;
};
