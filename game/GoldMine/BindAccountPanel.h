// Shown in place of the gold mine's page while no social account is bound: says what an account brings, and lets the phone bind
// one.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"

class BindAccountPanel : public CommonTopPanel {
 public:
    BindAccountPanel();

 private:
    void setup() override;
};
