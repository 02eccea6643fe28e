// Draws cities, resource tiles, rebels and headquarters with their signs and effects. Each node has a tile and a tag, and
// replaces any other with the same ones.
#pragma once

#include <functional>

#include "game/Map/GameTmxMap.h"

namespace MapObjects {

void drawCity(GameTmxMap& map, const msg::PlayerInfo& city);
void drawResource(GameTmxMap& map, const msg::MapResource& tile);
void drawRebel(GameTmxMap& map, const msg::RebelInfo& rebel);
void drawHeadQuarter(GameTmxMap& map);
void clear(GameTmxMap& map, rules::Place place);         // removes everything but marches
void revealForest(GameTmxMap& map, rules::Place place);  // does nothing if something is there, such as a camp
// Removes a city, a resource tile or a rebel with its signs and effects. A teleport effect on the tile is removed only with a
// city.
void remove(GameTmxMap& map, rules::Place place, rules::MapChildTag thing);

// Returns the city, resource tile, rebel or headquarters on a tile, or nullptr.
engine::Node* standingOn(const GameTmxMap& map, rules::Place place);
inline bool isDrawn(const GameTmxMap& map, rules::Place place) { return standingOn(map, place); }
bool hasCity(const GameTmxMap& map, rules::Place place);  // whether a city is drawn there already
// Returns the tile of what is seen at a point. A roof counts for its own tile, not for the one behind.
rules::Place touchedAt(const GameTmxMap& map, engine::Vec2 world);

std::string pictureOfResource(const msg::MapResource& tile);

// --- effects
// Shows fire or smoke at a city for the rest of `Constant::attackFire` seconds after an attack.
void addBattleEffect(GameTmxMap& map, rules::Place place, int64_t defendTime, bool won);
void followTruce(GameTmxMap& map);  // shows a dome over the headquarters during a truce
enum class Teleport { departure, arrival };
engine::Node& addTeleportEffect(GameTmxMap& map, rules::Place place, Teleport kind, std::function<void()> done = {});
bool hasTeleportEffect(const GameTmxMap& map, rules::Place place);

// Animates flags, shields and effects only within `seen`, in world coordinates.
void updateBuildRunning(GameTmxMap& map, engine::Rect seen);

}  // namespace MapObjects
