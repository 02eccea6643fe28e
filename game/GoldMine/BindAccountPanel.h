// Stands in for the gold mine while no social account is bound: says what one brings, and asks the phone to bind it.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"

class BindAccountPanel : public CommonTopPanel {
 public:
    BindAccountPanel();

 private:
    void setup() override;
};
