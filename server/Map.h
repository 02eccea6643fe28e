// What stands on the tiles of the world, and who is told when that changes.
//
// Resource tiles and rebels follow from the place; only those that differ are kept, and what is used up comes back after an hour.
// A city or a camp hides what lies below it. Cities need no telling: whenever a change is committed that moves one or gives it
// another look (name, level, alliance, title, prisoners, shield, last defence), those who watch its place hear of it.
#pragma once

#include "proto/map.pb.h"
#include "rules/WorldMap.h"
#include "server/World.h"

namespace msg {
class MapDetailResp;
}

namespace server {

using rules::Place;

struct TileContent {
    enum Kind { nowhere, land, lake, headquarters, city, camp, resource, rebel };  // `headquarters`: all of its zone
    Kind kind = nowhere;
    int64_t userId = 0, marchId = 0;  // whose city it is, or who camps or gathers there, and with which leg
    msg::MapResource tile;            // of a resource
    int rebelId = 0;
};
TileContent contentAt(const World& world, Place place);
void describe(const World& world, rules::MapUnit unit, msg::MapDetailResp& resp);  // its cities, resource tiles and rebels

// Somebody has begun or ended to gather there. A tile with a capacity of 0 is gone.
void changeResource(World& world, const msg::MapResource& tile);
void removeRebel(World& world, Place place);

Place freeLandNear(const World& world, Place place);  // outside of the forbidden zone
// Moves a city to free land that chance chooses, and tells its owner.
void banish(World& world, Player& player);

// A player as others see him, with his alliance in both forms.
msg::PlayerInfo playerInfo(const World& world, const Player& player);

// --- who looks at the map. It is no part of the world: a client says it anew when it has entered the game.
void watch(int64_t userId, rules::MapUnit unit);
void stopWatching(int64_t userId, rules::MapUnit unit);
void stopWatching(int64_t userId);
bool watches(int64_t userId, rules::MapUnit unit);

void tellWatchers(World& world, Place place, const msg::NotifyMessageResp& news);  // of its unit: what stands there
void tellWatchers(World& world, int area, const msg::NotifyMessageResp& news);     // of any unit of the area: legs and battles

}  // namespace server
