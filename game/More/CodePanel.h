// The tab to redeem a gift code. The gifts arrive by a push and a mail.
#pragma once

#include "game/Core/Frame/Screen.h"

class CodePanel : public Screen {
 public:
    CodePanel() : Screen("CodePanel") {}

 private:
    void setup() override;
    void redeem();
};
