// How cities, resource tiles, rebels and the headquarters look on an area of the map, with their signs and effects. Everything
// stands on the middle of its tile and is found there again by its tag; what is drawn takes the place of what had that tag.
#pragma once

#include <functional>

#include "game/Map/GameTmxMap.h"

namespace MapObjects {

void drawCity(GameTmxMap& map, const msg::PlayerInfo& city);
void drawResource(GameTmxMap& map, const msg::MapResource& tile);
void drawRebel(GameTmxMap& map, const msg::RebelInfo& rebel);
void drawHeadQuarter(GameTmxMap& map);
void clear(GameTmxMap& map, rules::Place place);         // all but a camp
void revealForest(GameTmxMap& map, rules::Place place);  // unless something stands there, a camp included
// A city, a resource tile or a rebel, with all that belongs to it. What else stands there stays, also a city that is arriving.
void remove(GameTmxMap& map, rules::Place place, rules::MapChildTag thing);

engine::Node* standingOn(const GameTmxMap& map, rules::Place place);  // one of the four; nullptr for none
inline bool isDrawn(const GameTmxMap& map, rules::Place place) { return standingOn(map, place); }
bool hasCity(const GameTmxMap& map, rules::Place place);            // to be seen; one that is arriving is known before
rules::Place touchedAt(const GameTmxMap& map, engine::Vec2 world);  // a roof belongs to its own tile, not to the one behind

std::string pictureOfResource(const msg::MapResource& tile);

// --- effects
void addBattleEffect(GameTmxMap& map, rules::Place place, int64_t defendTime,
                     bool won);     // fire or smoke, for what is left of an hour
void followTruce(GameTmxMap& map);  // a dome stands over the headquarters while it lasts
enum class Teleport { departure, arrival };
engine::Node& addTeleportEffect(GameTmxMap& map, rules::Place place, Teleport kind, std::function<void()> done = {});
bool hasTeleportEffect(const GameTmxMap& map, rules::Place place);

void updateBuildRunning(GameTmxMap& map, engine::Rect seen);  // flags, shields and effects move only there, in the world

}  // namespace MapObjects
