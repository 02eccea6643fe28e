// The contents of the map's tiles, and pushes to the players who watch them.
//
// Resource tiles and rebels are generated from the world's seed. Only tiles that differ are stored; a used up one comes back
// after an hour. A city or a camp hides the tile below it. Callers need not report changes of cities: every commit that moves one
// or changes its look, such as its name or shield, notifies the players who watch its place.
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
    enum Kind { nowhere, land, lake, headquarters, city, camp, resource, rebel };  // `headquarters`: its whole zone
    Kind kind = nowhere;
    int64_t userId = 0, marchId = 0;  // the city's owner, or the player who camps or gathers there, with that leg
    msg::MapResource tile;            // for a resource
    int rebelId = 0;
};
TileContent contentAt(const World& world, Place place);
void describe(const World& world, rules::MapUnit unit, msg::MapDetailResp& resp);  // adds cities, resource tiles and rebels

// Saves a tile where gathering has begun or ended, and notifies the players who watch it. A capacity of 0 means used up.
void changeResource(World& world, const msg::MapResource& tile);
void removeRebel(World& world, Place place);

Place freeLandNear(const World& world, Place place);  // not in the forbidden zone; `place` itself if its kingdom has no map
// Moves a city to a random free place, and notifies its owner.
void relocateCity(World& world, Player& player);

// Returns what others see of a player. Sets both `alliance_info` and the flat fields, since clients read one or the other.
msg::PlayerInfo playerInfo(const World& world, const Player& player);

// --- watching the map. This is not saved: a client registers again after each login.
void watch(int64_t userId, rules::MapUnit unit);
void stopWatching(int64_t userId, rules::MapUnit unit);
void stopWatching(int64_t userId);
bool watches(int64_t userId, rules::MapUnit unit);

// Send the change of a tile or a city to all who watch its block, and a march or a battle to all who watch a part of the area.
void tellWatchers(World& world, Place place, const msg::NotifyMessageResp& news);
void tellWatchers(World& world, int area, const msg::NotifyMessageResp& news);

}  // namespace server
