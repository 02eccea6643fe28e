// The interface of the world map. While the player is in the city, only `show` and `make` have an effect.
//
//     GameMapScene::show(report.position());      // from a mail, a chat line, a list
#pragma once

#include <optional>

#include "engine/Node.h"
#include "game/Core/Hook.h"
#include "rules/WorldMap.h"

class GameTmxMap;

namespace GameMapScene {

// Closes all panels and moves the middle of the map to the place, from any scene. If the place does not exist, only says so.
void show(rules::Place place);

bool gotoTiledPos(rules::Place place);  // leaves pages open; false, with a notice, if the place does not exist
void onHomeBtnClicked();                // moves to the player's city
void reload();                          // call it after a reconnect, or when the game comes back from the background

GameTmxMap* getGameTmxMap(int area);  // nullptr if the area is not in view
void addBattleEffect(rules::Place city, int64_t defendTime, bool won);
std::optional<rules::Place> getNearestResTile();  // see GameTmxMap.h

// --- for switching between city and map
engine::Ref<engine::Node> make(const msg::Point* at);  // a new scene, centred on `at`; nullptr: on the player's city
void close();                                          // call it before the scene is removed
inline Hook<bool()> isSliding;                         // whether the map's bars have slid away, partly or fully

}  // namespace GameMapScene
