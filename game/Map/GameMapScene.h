// The world map, as the rest of the game reaches it. While the player is in his city, all but `show` does nothing and gives
// nothing.
//
//     GameMapScene::show(report.position());      // from a mail, a chat line, a list
#pragma once

#include <optional>

#include "engine/Node.h"
#include "game/Core/Hook.h"
#include "rules/WorldMap.h"

class GameTmxMap;

namespace GameMapScene {

// Closes what is open and brings the place to the middle of the map, from whichever scene.
void show(rules::Place place);

bool gotoTiledPos(rules::Place place);  // moves the map alone; false, with a notice, for a place that does not exist
void onHomeBtnClicked();                // to the player's city
void reload();                          // after the line was broken, or the game put away

GameTmxMap* getGameTmxMap(int area);  // while that area is in view
void addBattleEffect(rules::Place city, int64_t defendTime, bool won);
std::optional<rules::Place> getNearestResTile();  // to the player's city

// --- for the way between city and map
engine::Ref<engine::Node> make(const msg::Point* at);  // the scene, with that place in its middle; nullptr: the player's own city
void close();                                          // before it goes
inline Hook<bool()> isSliding;                         // its bars are out of the picture, or on their way

}  // namespace GameMapScene
