// What stands over the city alone: the top bar with the player's state, and the buttons around the city. The events take turns on
// their one button; the store's offers share another one.
#pragma once

#include "game/Core/Hook.h"
#include "game/Data/EventData.h"
#include "game/GameLayer/HudLayer.h"

class TopLayer : public HudLayer {
 public:
    TopLayer() : HudLayer("topLayer", "mainPanel.lyt") {}
    void refresh() override;
    static void showStocks(engine::Node& bar);  // the five resources and the gold, also over the world map

    // An offer of the store stands on the main screen with the picture of its occasion, and counts down.
    struct Offer {
        std::string picture;
        double endTime = 0;
    };
    static inline Hook<std::vector<Offer>()> offers;

 private:
    void setup() override;
    void showCommander();
    void showVip();
    void showTruce();
    void turnEvents();
    void showEvent();
    void showOffer();

    int event = 0;
    double opened = 0;
};
