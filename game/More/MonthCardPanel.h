// The tab of the month card. Without a card it offers one; with one it hands out the reward of the day and tells what is left.
#pragma once

#include "game/Core/Frame/Screen.h"

class MonthCardPanel : public Screen {
 public:
    MonthCardPanel() : Screen("MonthCardPanel") {}

 private:
    void setup() override;
    void refresh() override;
    void showOffer();
    void claim();

    bool offers = false;  // a card
};
