// The main screen over city and world map: the bars, the buttons around them, the list of running jobs, and the change between
// the two scenes. `update` refreshes it at once.
//
// Each layer is a screen of its own ("topLayer/buySprite"). Layers for a single scene are created with it; the others move from
// scene to scene.
#pragma once

#include <cstddef>

#include "game/Core/Hook.h"

namespace engine {
class Node;
}
namespace msg {
class Point;
}

namespace GameLayerPanel {

void start();                    // once, when the game starts
void setup(engine::Node& city);  // for every new city scene
void update();

// --- the function bar
void setBottomClickEnable(bool yes);  // false: taps only close the open pages; used while the city is being built up
void setChatLayerVisible(bool yes);

// --- the pages above
size_t getOpenPanelNum();
void closeAllPanel();  // dialogs stay open

// --- between city and world map
void switchScene();  // closes the open pages or, without any, changes the scene; from the view of all kingdoms, does both
void switchToMapScene(const msg::Point* at = nullptr);  // nullptr: to the player's own city
void switchToMainScene(bool noEffect = false);

double getDestroyTime();  // seconds that the city still burns after a lost defence

inline Hook<double()> quizStart;  // returns when today's quiz begins, for the marquee; 0: not known

}  // namespace GameLayerPanel
