// The main screen over city and world map: the bars, the buttons around them, the list of running jobs, and the way between the
// two. It shows what the player's data says and refreshes itself once a second, so nobody has to tell it of a change; `update` is
// for those who want to see it at once.
//
// Each layer is a screen of its own ("topLayer/buySprite"). What stands in the city alone is made with it; the other layers
// travel with the player.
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

void start();                    // once, with the program
void setup(engine::Node& city);  // with every new city scene
void update();

// --- the function bar
void setBottomClickEnable(bool yes);  // no: a tap closes what is open and opens nothing, as while the answer of a sync is applied
void setChatLayerVisible(bool yes);

// --- the pages above
size_t getOpenPanelNum();
void closeAllPanel();  // dialogs stay

// --- between city and world map
void switchScene();                                     // what the button does: back from a page, else over to the other one
void switchToMapScene(const msg::Point* at = nullptr);  // nullptr: the player's own city
void switchToMainScene(bool noEffect = false);

double getDestroyTime();  // seconds that the city still burns after a lost defence

inline Hook<double()> quizStart;  // when the next quiz begins; the marquee announces it

}  // namespace GameLayerPanel
