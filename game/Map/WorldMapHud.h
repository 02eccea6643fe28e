// The HUD of the world map: the player's resources, buttons, and the headquarters' countdown. While the player drags the map, it
// shows the coordinates of the middle. If the player has set that, all bars slide away, those of the main screen too.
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
    float out = 0;  // how far the bars have slid away, 0 to 1
    ScheduleController::Id returning = 0;
};
