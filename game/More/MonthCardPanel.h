// The tab of the month card. Without a card, it offers one. With a card, it has a button for the daily reward, and shows how many
// rewards and how much time are left.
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

    bool offers = false;  // whether the tab offers a card now
};
