// The content of tiles. It follows from the world's seed, unless a record, a city or a camp replaces it.
#include <algorithm>

#include "proto/Notifies.h"
#include "proto/push.pb.h"
#include "proto/requests/Map.h"
#include "rules/MapTables.h"
#include "rules/Marches.h"
#include "rules/Random.h"
#include "rules/Terrain.h"
#include "server/Map.h"
#include "server/March.h"
#include "server/Players.h"
#include "server/Prison.h"
#include "state/map.pb.h"

namespace server {

namespace {

constexpr int SIDE = rules::MapConfig::MAP_AREA_UNIT;
// This is how long a used-up tile stays bare, in the unit of world.now(). useUp adds it to the
// present time to get back_at.
constexpr double REGROWTH = 3600;
// New cities are placed around here: among the weakest rebels, and in reach of the headquarters.
constexpr int NEWCOMERS_X = 50, NEWCOMERS_Y = 255;

// Packs kingdom, x and y like the digits of a number with base SIDE. With a SIDE of 10, kingdom 2
// and tile (3, 4) would give 234. Keys are unique as long as x and y lie within 0 to SIDE - 1; the
// cast comes first so that the products are computed in 64 bits.
int64_t keyOf(Place place) { return (int64_t(place.d) * SIDE + place.x) * SIDE + place.y; }

// A square band around the centre of the map: its outer distance, which is also its key in the
// resource and rebel tables, and its number of tiles.
struct Ring {
    int reach, tiles;
};
// The distance is the larger of the two axis distances from the centre, rounded up. It is doubled
// first because the centre may lie between tiles: if LAST_TILE were 511, x = 0 would give (511 +
// 1) / 2 = 256. A square of reach r has 4 * r * r tiles, so a ring from 1 to 3 has 4 * (9 - 1) =
// 32. Rows must come in ascending reach, and the last must cover the map, because grown looks the
// result up with at().
Ring ringOf(Place place) {
    int far = (std::max(std::abs(2 * place.x - rules::LAST_TILE), std::abs(2 * place.y - rules::LAST_TILE)) + 1) / 2, inner = 0;
    for (auto& [reach, row] : rules::resourceConfig) {
        if (far <= reach) return {reach, 4 * (reach * reach - inner * inner)};
        inner = reach;
    }
    return {};
}

// Works out a tile from nothing but the seed, the place and the rule tables, so the same tile
// gives the same answer at each call and needs no record. Changes made since then, cities and
// camps are added by contentAt.
TileContent grown(const World& world, Place place) {
    if (!rules::getIsExsitArea(place.d) || !place.isInArea()) return {};
    if (place.isInHeadquartersZone()) return {TileContent::headquarters};
    TileContent content{rules::isLake(place) ? TileContent::lake : TileContent::land};
    if (place.isOnBorder()) return content;

    // The questions number the random draws for one tile, and QUESTIONS is their count.
    // Multiplying by it keeps the seeds of two kingdoms apart: a base of 7 uses 21, 22 and 23, and
    // a base of 8 starts at 24.
    enum Question { WHAT, KIND, LEVEL, QUESTIONS };
    auto random = [&](Question question) {
        return rules::randomAt(place.x, place.y, (world.seed() * SIDE + uint64_t(place.d)) * QUESTIONS + question);
    };
    auto draw = [&](const std::vector<int>& weights, Question question) {
        return int(rules::pickWeighted(weights, random(question)));
    };
    Ring ring = ringOf(place);
    const auto& resources = rules::resourceConfig.at(ring.reach);
    const auto& rebels = rules::rebelConfig.at(ring.reach);
    // Scales the draw to the size of the ring, so that the table's tile amounts act as chances. In
    // a ring of 32 tiles with 8 resources and 4 rebels, a draw of 0.2 gives 6.4, a resource; 0.3
    // gives 9.6, a rebel; 0.5 gives 16, bare land. Tiles are drawn independently, so the amounts
    // are averages and not exact counts.
    double number = random(WHAT) * ring.tiles;
    if (number < resources.rssTileAmount) {
        // A drawn index serves as the resource type as it is, but levels begin at 1.
        int type = draw(resources.res, KIND), level = 1 + draw(resources.lv, LEVEL);
        if (content.kind == TileContent::lake && type != rules::RES_NUM::cash)
            return content;  // of all resources, only villages are in lakes
        content.kind = TileContent::resource;
        *content.tile.mutable_position() = place.point();
        content.tile.set_type(type);
        content.tile.set_level(level);
        content.tile.set_capacity(rules::resourceTile(type, level)->resourceCapacity);
    } else if (number < resources.rssTileAmount + rebels.rssTileAmount && content.kind == TileContent::land) {
        content.kind = TileContent::rebel;
        // Rebel ids run through the levels of one type before the next type begins. If LEVELS were
        // 10, level index 4 of type 2 would be 1 + 4 + 20 = 25.
        content.rebelId = 1 + draw(rebels.rebel, LEVEL) + rules::Rebel::LEVELS * int(random(KIND) * rules::Rebel::TYPES);
    }
    return content;
}

msg::RebelInfo rebelInfo(Place place, int id) {
    msg::RebelInfo rebel;
    *rebel.mutable_position() = place.point();
    rebel.set_id(id);
    return rebel;
}

// Replaces whatever was recorded about the tile with the time of its return. While back_at is set,
// contentAt reports bare land or lake. The position is stored because regrow gets just the key.
void useUp(World& world, Place place) {
    auto& tile = world.edit<state::Tile>(keyOf(place));
    tile.Clear();
    *tile.mutable_position() = place.point();
    tile.set_back_at(world.now() + REGROWTH);
}

// Notifies watchers of a tile's resource or rebel, unless a city or a camp hides it.
void tellWhatGrows(World& world, Place place) {
    TileContent content = contentAt(world, place);
    msg::NotifyMessageResp news;
    if (content.kind == TileContent::resource) *news.add_new_reses() = content.tile;
    else if (content.kind == TileContent::rebel) *news.add_new_npcs() = rebelInfo(place, content.rebelId);
    else return;
    tellWatchers(world, place, news);
}

// Gives 0 for a tile that still has resources, because back_at is set by useUp alone.
double dueOfTile(const state::Tile& tile) { return tile.back_at(); }
void regrow(World& world, int64_t key) {
    Place place = world.find<state::Tile>(key)->position();
    // The position has been read by now, and the record must go before watchers are told:
    // contentAt would otherwise still find the tile bare, and no news would be sent.
    world.erase<state::Tile>(key);
    tellWhatGrows(world, place);
}
const RecordTimer regrowth{dueOfTile, regrow};

// Takes the id from the caller, since contentAt may no longer report the rebel by the time it is
// announced.
void tellRebelGone(World& world, Place place, int rebelId) {
    msg::NotifyMessageResp news;
    *news.add_remove_npcs() = rebelInfo(place, rebelId);
    tellWatchers(world, place, news);
}

// Notifies watchers when a camp leaves a tile with a resource or a rebel, and when a new camp hides a rebel.
const OnLeg campMoves{[](World& world, const Leg& ended, const Leg* next) {
    // A camp stands at the src of its leg. This relies on the ended leg being out of the player's
    // marches, or contentAt would still answer with the camp.
    if (ended.march_type() == rules::MARCH_ENCAMP_MAP) tellWhatGrows(world, ended.src());
    if (!next || next->march_type() != rules::MARCH_ENCAMP_MAP) return;
    Place place = next->src();
    // Asks grown because contentAt would answer with the camp once it is listed. That skips the
    // records, so they are checked here: a used-up tile has no rebel to remove.
    if (TileContent ground = grown(world, place); ground.kind == TileContent::rebel && !world.find<state::Tile>(keyOf(place)))
        tellRebelGone(world, place, ground.rebelId);
}};

// Frees resource tiles whose gatherers no longer exist.
const OnOpen freeTiles{[](World& world) {
    for (auto [key, tile] : world.each<state::Tile>()) {
        const Player* owner = world.findPlayer(tile->owner_id());
        // The owner must exist and still have the very march that the tile names; another march of
        // the same player does not hold it.
        bool held =
            owner && std::ranges::count(owner->game().troop_info().march_info(), tile->march_id(), &msg::MarchInfo::march_id);
        if (held || !tile->owner_id()) continue;
        // The capacity stays in the record, so what was gathered before remains gone.
        world.edit<state::Tile>(key).clear_owner_id();
        world.edit<state::Tile>(key).clear_march_id();
    }
}};

// --- cities

Place placeOf(const Player& player) { return player.game().user_info().position(); }
void setPlace(Player& player, Place place) { *player.mutable_game()->mutable_user_info()->mutable_position() = place.point(); }

// The cheap tests come first, because contentAt goes through all players. A used-up tile counts as
// land; if it grows back beneath a city, contentAt reports the city and the growth stays hidden.
bool maySettle(const World& world, Place place) {
    return !place.isOnBorder() && !place.isForbidden() && contentAt(world, place).kind == TileContent::land;
}

// Returns what the map shows of a player, and the prisoners, as bytes that can be compared to detect changes.
std::string lookOf(const World& world, const Player& player) {
    msg::PlayerInfo info = playerInfo(world, player);
    // These fields are left out so that a change in them alone sends no news to watchers.
    info.clear_power();
    info.clear_kill();
    info.clear_loyalty();
    info.clear_announcement();
    std::string look = info.SerializeAsString();
    // The prisoners are added because playerInfo tells just whether there are any, so an exchange
    // of one for another would go unnoticed.
    for (const auto& prisoner : prisonersOf(player)) look += prisoner.SerializeAsString();
    return look;
}

// A null before means a new player, who counts as moved but has no old place to clear. After a
// move, watchers of the old place lose the city and see what it hid, and then watchers of the new
// place get it as a new player. Without a move, news goes out when the look differs.
void tellCity(World& world, const Player* before, Player& player) {
    bool moved = !before || placeOf(*before) != placeOf(player);
    if (!moved && lookOf(world, *before) == lookOf(world, player)) return;
    if (msg::NotifyMessageResp gone; moved && before) {
        *gone.add_removed_players() = playerInfo(world, *before);
        tellWatchers(world, placeOf(*before), gone);
        tellWhatGrows(world, placeOf(*before));
    }
    msg::NotifyMessageResp news;
    *(moved ? news.add_new_players() : news.add_modify_players()) = playerInfo(world, player);
    tellWatchers(world, placeOf(player), news);
}
const OnChange cityChanges{tellCity};

const OnArrival settlesAmongNewcomers{[](World& world, Player& player) {
    // A position without x marks a player who has not been placed yet. The kingdom is already
    // known and is kept.
    if (!player.game().user_info().position().has_x())
        setPlace(player, freeLandNear(world, {placeOf(player).d, NEWCOMERS_X, NEWCOMERS_Y}));
}};

const OnMove settlesNearby{[](World& world, Player&, Player& moved) {
    Place wanted = placeOf(moved);
    // Takes the city off the wanted tile before the search, so that the player's own position
    // can't make that tile look occupied.
    setPlace(moved, {wanted.d, 0, 0});
    setPlace(moved, freeLandNear(world, wanted));
}};

}  // namespace

// Looks for a city or a camp first, then for what has grown, and then applies the tile's record.
// The search goes through all players and their marches at each call, which matters to callers
// that ask about many tiles.
TileContent contentAt(const World& world, Place place) {
    for (auto& [userId, player] : world.all()) {
        if (placeOf(player) == place && place.d) return {TileContent::city, userId};
        for (auto& leg : player.game().troop_info().march_info())
            if (leg.march_type() == rules::MARCH_ENCAMP_MAP && Place(leg.src()) == place)
                return {TileContent::camp, userId, leg.march_id()};
    }
    TileContent content = grown(world, place);
    // A place off the map must not be looked up, because its key would belong to another tile: x =
    // 0, y = SIDE has the same key as x = 1, y = 0.
    const auto changed = content.kind == TileContent::nowhere ? nullptr : world.find<state::Tile>(keyOf(place));
    if (!changed) return content;
    if (changed->has_back_at()) return {rules::isLake(place) ? TileContent::lake : TileContent::land};
    // The type and level still come from the seed. The record supplies what gathering changes: the
    // amount left and who gathers. The holder is also copied to userId and marchId, so callers can
    // treat a held resource tile like a camp.
    content.tile.set_capacity(changed->capacity());
    content.tile.set_owner_id(content.userId = changed->owner_id());
    content.tile.set_march_id(content.marchId = changed->march_id());
    return content;
}

// Lists cities, resources and rebels. Camps are not part of this answer.
void describe(const World& world, rules::MapUnit unit, msg::MapDetailResp& resp) {
    for (int x = unit.first().x; x <= unit.last().x; ++x)
        for (int y = unit.first().y; y <= unit.last().y; ++y) {
            TileContent content = contentAt(world, {unit.d, x, y});
            if (content.kind == TileContent::city) *resp.add_players() = playerInfo(world, *world.findPlayer(content.userId));
            if (content.kind == TileContent::resource) *resp.add_map_reses() = content.tile;
            if (content.kind == TileContent::rebel) *resp.add_npcs() = rebelInfo({unit.d, x, y}, content.rebelId);
        }
}

void changeResource(World& world, const msg::MapResource& tile) {
    msg::NotifyMessageResp news;
    // A tile with nothing left is not kept with a capacity of 0 but becomes bare until it grows
    // back.
    if (tile.capacity() > 0) {
        auto& kept = world.edit<state::Tile>(keyOf(tile.position()));
        *kept.mutable_position() = tile.position();
        kept.set_capacity(tile.capacity());
        kept.set_owner_id(tile.owner_id());
        kept.set_march_id(tile.march_id());
        *news.add_changed_reses() = tile;
    } else {
        useUp(world, tile.position());
        *news.add_removed_reses() = tile;
    }
    tellWatchers(world, Place(tile.position()), news);
}

void removeRebel(World& world, Place place) {
    // The id must be read before useUp, after which contentAt reports bare ground without a rebel.
    int rebelId = contentAt(world, place).rebelId;
    useUp(world, place);
    tellRebelGone(world, place, rebelId);
}

Place freeLandNear(const World& world, Place place) {
    // Searches square rings outward, so the first hit is among the nearest. The two outer columns
    // are walked tile by tile, and the columns between them touch just their two ends: for far = 2
    // that is 5 + 5 + 3 * 2 = 16 tiles. For far = 0 the step is 1, not 2 * far, which would be 0
    // and never end the loop.
    for (int far = 0; far < SIDE; ++far)
        for (int dx = -far; dx <= far; ++dx)
            for (int dy = -far; dy <= far; dy += std::abs(dx) == far ? 1 : 2 * far)
                if (Place near{place.d, place.x + dx, place.y + dy}; maySettle(world, near)) return near;
    return place;  // the kingdom has no map
}

// Picks a random tile of the same kingdom and takes the free land nearest to it. The message here
// goes to the player alone; watchers learn of the move through tellCity.
void relocateCity(World& world, Player& player) {
    int x = int(world.random() * SIDE), y = int(world.random() * SIDE);
    setPlace(player, freeLandNear(world, {placeOf(player).d, x, y}));
    msg::UserNotifyMessageResp news;
    *news.mutable_new_position() = placeOf(player).point();
    world.push(idOf(player), msg::REQUEST_NOTIFY_ID::USER_ID.id, news);
}

}  // namespace server
