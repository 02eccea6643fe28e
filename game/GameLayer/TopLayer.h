// The top bar with the player's state, and the buttons around the city. It is part of the city scene.
#pragma once

#include "game/Core/Hook.h"
#include "game/Data/EventData.h"
#include "game/GameLayer/HudLayer.h"

class TopLayer : public HudLayer {
 public:
    TopLayer() : HudLayer("topLayer", "mainPanel.lyt") {}
    void refresh() override;
    static void showStocks(engine::Node& bar);  // the five resources and the gold; the world map uses it too

    // An offer of the store, with its picture and a countdown on the main screen.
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
