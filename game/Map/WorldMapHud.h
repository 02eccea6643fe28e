// What stands over the world map alone: the player's stocks, the buttons that lead somewhere on the map, the headquarters' clock,
// and while the map is dragged, where its middle lies. Meanwhile the bars make way, those of the main screen too.
#pragma once

#include "game/GameLayer/HudLayer.h"

class GameMapView;

class WorldMapHud : public HudLayer {
 public:
    static constexpr const char* NAME = "worldMainPanel";
    explicit WorldMapHud(GameMapView& view) : HudLayer(NAME, "worldMainPanel.lyt"), view(view) {}
    void refresh() override;

 private:
    void setup() override;
    void closed() override;
    void showHeadquarters();
    void dragBegan();
    void dragEnded();
    void showWhereabouts();
    void slide(float to);
    void placeBars(float share);

    GameMapView& view;
    float out = 0;  // how far the bars have made way, 0 to 1
    ScheduleController::Id returning = 0;
};
