// The tab of the month card. It offers a card, or gives the daily reward and shows how much of the card is left.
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

    bool offers = false;  // whether the tab sells a card; false while the player has one
};
