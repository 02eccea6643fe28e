// What covers the commander's tab while the commander is captured or dead: the time that is left, and what the player can do.
#pragma once

#include <optional>

#include "game/Core/Frame/Screen.h"

namespace msg {
class PlayerInfo;
}

// Says who holds the commander and where. The player can offer a bounty, start a rescue or write to the captor.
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

// Says how long the commander can still be resurrected, and offers that or a successor.
class CommaderExecutedPanel : public Screen {
 public:
    CommaderExecutedPanel() : Screen("CommaderExecutedPanel") {}

 private:
    void setup() override;
    void refresh() override;
};
