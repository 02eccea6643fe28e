// The third tab of the chat: the blocked players, each with a button to unblock them.
#pragma once

#include "game/Core/Frame/Screen.h"

class ChatShieldPanel : public Screen {
 public:
    explicit ChatShieldPanel(engine::Label& countLabel) : Screen("ChatShieldPanel"), countLabel(countLabel) {}
    void update();  // call it when its tab is selected

 private:
    void setup() override { load("chatShield.lyt"); }
    void show();

    engine::Label& countLabel;
};
