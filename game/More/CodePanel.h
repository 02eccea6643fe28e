// The tab to redeem a gift code. A push brings the gifts, and a mail lists them.
#pragma once

#include "game/Core/Frame/Screen.h"

class CodePanel : public Screen {
 public:
    CodePanel() : Screen("CodePanel") {}

 private:
    void setup() override;
    void redeem();
};
