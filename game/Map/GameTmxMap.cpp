/*
 * Holds the records and pictures of one area and keeps them in step with the server. `loadUnit`
 * asks for a unit; its answer goes through `store` to the same methods that the pushes use, and
 * `dropUnit` ends the subscription and clears its tiles. Things are added only in units that are
 * being watched, so a late message leaves nothing behind. A city may be on record before it is
 * drawn, and code that redraws cities has to check for that.
 */
#include "game/Map/GameTmxMap.h"

#include "game/KingDom/KingDomHelper.h"
#include "game/Map/MapObjects.h"
#include "game/March/MarchHelper.h"
#include "game/March/MarchTroopManager.h"
#include "game/Request/RequestHelper.h"
#include "proto/map.pb.h"
#include "proto/requests/Map.h"

using rules::MapUnit, rules::Place;

// The key is the thing's position including its area. Pointers handed out by the getters stay
// valid while other tiles change, until the record itself is erased.
struct GameTmxMap::Store {
    std::map<Place, msg::PlayerInfo> players;
    std::map<Place, msg::MapResource> resources;
    std::map<Place, msg::RebelInfo> rebels;
};

namespace {

// The position in the request is the column and row of the unit, not a tile.
msg::MapDetailReq requestFor(MapUnit unit) {
    msg::MapDetailReq req;
    *req.mutable_pos() = Place(unit.d, unit.column, unit.row).point();
    return req;
}

template <class Record>
const Record* recordAt(const std::map<Place, Record>& records, Place place) {
    auto found = records.find(place);
    return found == records.end() ? nullptr : &found->second;
}

// Whether a push is about another thing than the known one on its tile. A push with the place alone matches any.
bool isOther(const msg::MapResource& known, const msg::MapResource& pushed) {
    return pushed.level() && (pushed.level() != known.level() || pushed.type() != known.type());
}
bool isOther(const msg::RebelInfo& known, const msg::RebelInfo& pushed) { return pushed.id() && pushed.id() != known.id(); }

// Its corner and size match the map's, so a position in it is a point of the map and not a tile.
engine::Node* plainLayer(engine::Node& map, int z) {
    engine::Node* layer = map.add(engine::make<engine::Node>(), z);
    layer->setAnchor({0, 0});
    layer->setSize(map.size());
    return layer;
}

}  // namespace

// The numbers give the drawing order of the layers: touch effects lowest, troops highest.
GameTmxMap::GameTmxMap(int area)
    : Ground(area),
      touchEffectLayer(addLayer(1)),
      mapLayer(addLayer(2)),
      nameLayer(addLayer(3)),
      lineLayer(plainLayer(*this, 4)),
      armLayer(plainLayer(*this, 5)),
      known(std::make_unique<Store>()) {
    // Last, because the handlers use the layers and the store.
    listen();
}

// Defined here because `std::unique_ptr` needs the complete `Store` to delete it.
GameTmxMap::~GameTmxMap() = default;

// Pushes end first, so that none adds to an area being emptied. `remove` must stay last, as it may
// release the last reference to this object.
void GameTmxMap::destory() {
    pushes.clear();
    cleanupLoadedIndices();
    MarchTroopManager::clearnUpWithoutMyInArea(area);
    remove();
}

// --- units

void GameTmxMap::loadUnit(MapUnit unit) {
    // `settle` asks for the same units again and again; only new and refused ones go out.
    if (units.contains(unit) && units[unit].state != Request::refused) return;
    // The number tells apart two requests for one unit. If it is requested as 5, dropped and
    // requested as 6, the late answer to 5 no longer matches and is ignored.
    int number = ++requests;
    units[unit] = {number};
    if (unit == MapUnit::of(rules::getKingDomPosition(area))) addHeadQuarter();

    // The area may be gone when the answer comes, so this check holds it weakly. The handlers
    // below use plain `this` and rely on the check.
    auto awaited = [map = engine::Weak(this), unit, number] {
        return map && map->units.contains(unit) && map->units[unit].number == number;
    };
    Expiring handle(awaited, [this, unit](const msg::MapDetailResp& resp) {
        units[unit].state = Request::answered;
        store(resp);
    });
    // GameMapView::settle requests the unit again.
    Expiring refuse(awaited, [this, unit](int) { units[unit].state = Request::refused; });
    RequestHelper::sendRequestPurely(msg::REQUEST_MAP_DETAIL_ID, requestFor(unit),
                                     {.onData = handle, .onError = refuse, .isHandled = RequestHelper::isNoConnection});
}

void GameTmxMap::store(const msg::MapDetailResp& resp) {
    auto here = [this](auto record) {  // adds the area, which the answer may leave out
        record.mutable_position()->set_d(area);
        return record;
    };
    // Cities in an answer were there before, so they appear without the teleport effect.
    for (auto& city : resp.players()) addPlayer(here(city), false);
    for (auto& tile : resp.map_reses()) addResourceInfo(here(tile));
    for (auto& rebel : resp.npcs()) addRebelArmyInfo(here(rebel));
    for (auto& march : resp.marches()) MarchTroopManager::showTroop(march);
}

void GameTmxMap::dropUnit(MapUnit unit) {
    // Sent in the background: nothing depends on the answer, and a lost connection ends the subscription anyway.
    RequestHelper::sendInBackground(msg::REQUEST_UNREGISTER_MAP_DETAIL_MESSAGE, requestFor(unit));
    units.erase(unit);
    auto inUnit = [&](const auto& entry) {
        // Clears the pictures while it picks the records to erase, so both go together.
        if (MapUnit::of(entry.first) != unit) return false;
        MapObjects::clear(*this, entry.first);
        return true;
    };
    std::erase_if(known->players, inUnit);
    std::erase_if(known->resources, inUnit);
    std::erase_if(known->rebels, inUnit);
    // The headquarters is not in the store and needs its own cleanup. On an effective server it
    // stays, with its chief's data. Elsewhere the data goes too, and `addHeadQuarter` requests it
    // again.
    if (unit != MapUnit::of(rules::getKingDomPosition(area)) || KingDomHelper::isEffectiveServer(area)) return;
    MapObjects::clear(*this, rules::getKingDomPosition(area));
    KingDomHelper::removeKingDomInfo(area);
}

void GameTmxMap::dropUnitsOutside(MapUnit first, MapUnit last) {
    // A copy, because `dropUnit` erases from `units`. Both limits are inclusive.
    for (auto [unit, request] : std::map(units))
        if (unit.column < first.column || unit.column > last.column || unit.row < first.row || unit.row > last.row)
            dropUnit(unit);
}

void GameTmxMap::cleanupLoadedIndices() {
    while (!units.empty()) dropUnit(units.begin()->first);
}

bool GameTmxMap::isLoading() const {
    // A refused unit does not count, so the spinner does not turn for it.
    return std::any_of(units.begin(), units.end(), [](auto& entry) { return entry.second.state == Request::asked; });
}

// A unit counts from the moment it is requested: a push may overtake the answer, and what it
// brings must not be lost.
bool GameTmxMap::watches(Place place) const {
    auto found = units.find(MapUnit::of(place));
    return found != units.end() && found->second.state != Request::refused;
}
// True only after the answer, so that a tile without records can be told from one not yet loaded.
bool GameTmxMap::knows(Place place) const { return watches(place) && units.at(MapUnit::of(place)).state == Request::answered; }

// --- what is on the tiles

const msg::PlayerInfo* GameTmxMap::getPlayerInfo(Place place) const { return recordAt(known->players, place); }
const msg::MapResource* GameTmxMap::getResInfo(Place place) const { return recordAt(known->resources, place); }
const msg::RebelInfo* GameTmxMap::getRebelInfo(Place place) const { return recordAt(known->rebels, place); }

std::optional<Place> GameTmxMap::getNearestResTile(Place city) const {
    // The distance is the larger of the two differences: from a city at (10, 10), a tile at (12,
    // 12) is 2 away and one at (13, 11) is 3. Among equals the first in the order of the store
    // wins. Occupied tiles and those behind a forbidden zone are left out.
    auto ring = [city](Place place) { return std::max(std::abs(place.x - city.x), std::abs(place.y - city.y)); };
    std::optional<Place> nearest;
    for (auto& [place, tile] : known->resources)
        if (!tile.owner_id() && (!nearest || ring(place) < ring(*nearest)) && !MarchHelper::crossesForbiddenZone(tile.position()))
            nearest = place;
    return nearest;
}

void GameTmxMap::changeCityNameForChangeAlliance(int64_t allianceId) {
    // A city still waiting for its teleport effect is left out; it gets the right colours when it
    // is first drawn.
    for (auto& [place, city] : known->players)
        if (city.alliance_info().id() == allianceId && MapObjects::hasCity(*this, place)) MapObjects::drawCity(*this, city);
}

// Adds a city. If it `arrives`, pushes find its data at once, but it is drawn only after the first teleport effect.
void GameTmxMap::addPlayer(const msg::PlayerInfo& city, bool arrives) {
    Place place = city.position();
    if (city.is_encamp() || !watches(place)) return;
    // The push for a new city may come before the one that removes the old city from the tile.
    if (const auto* before = getPlayerInfo(place); before && before->player_id() != city.player_id()) removePlayer(*before);
    // Ignores a repeated city only if it is drawn. One that is known but waits for its effect goes
    // on, so an answer from the server can draw it at once.
    if (getPlayerInfo(place) && MapObjects::hasCity(*this, place)) return;
    known->players[place] = city;
    auto draw = [this, place] {
        // Reads the record at the time of drawing, as `changePlayer` may have replaced it during
        // the first effect.
        const msg::PlayerInfo& city = known->players.at(place);
        MapObjects::drawCity(*this, city);
        MapObjects::addBattleEffect(*this, place, city.last_defend_time(), city.last_defend_victory());
    };
    if (!arrives) return draw();
    MapObjects::addTeleportEffect(*this, place, MapObjects::Teleport::departure, [this, place, draw] {
        draw();
        MapObjects::addTeleportEffect(*this, place, MapObjects::Teleport::arrival);
    });
}

void GameTmxMap::changePlayer(const msg::PlayerInfo& city) {
    Place place = city.position();
    if (city.is_encamp() || !getPlayerInfo(place)) return;
    msg::PlayerInfo before = std::exchange(known->players[place], city);
    // Without a picture yet, the new record is enough: `addPlayer` draws from it later.
    if (!MapObjects::hasCity(*this, place)) return;
    MapObjects::drawCity(*this, city);
    // Only a new battle starts the effect; other changes, such as a new level, would otherwise
    // replay the old one.
    if (before.last_defend_time() != city.last_defend_time() || before.last_defend_victory() != city.last_defend_victory())
        MapObjects::addBattleEffect(*this, place, city.last_defend_time(), city.last_defend_victory());
}

// Removes a city, unless the tile has another one by now: the push for the new city may come first.
void GameTmxMap::removePlayer(const msg::PlayerInfo& city) {
    // Copied first, because `city` may be the stored record itself, as when `addPlayer` calls
    // this, and is gone after the erase.
    Place place = city.position();
    const auto* here = getPlayerInfo(place);
    if (city.is_encamp() || !here || (city.player_id() && here->player_id() != city.player_id())) return;
    known->players.erase(place);
    MapObjects::remove(*this, place, rules::MAP_CHILD_TAG_CITY);
}

void GameTmxMap::addResourceInfo(const msg::MapResource& tile) {
    // `try_emplace` adds nothing if the tile has a record, so a thing that comes by push and again
    // in an answer is drawn once. To replace another thing, it must be taken away first.
    if (watches(tile.position()) && known->resources.try_emplace(tile.position(), tile).second)
        MapObjects::drawResource(*this, tile);
}

void GameTmxMap::addRebelArmyInfo(const msg::RebelInfo& rebel) {
    // As with resources, the first record on a tile stays until it is removed.
    if (watches(rebel.position()) && known->rebels.try_emplace(rebel.position(), rebel).second)
        MapObjects::drawRebel(*this, rebel);
}

// Draws the headquarters. In another kingdom, that waits until the server has said who holds it.
void GameTmxMap::addHeadQuarter() {
    if (KingDomHelper::isEffectiveServer(area)) {
        if (!KingDomHelper::getChiefInfo(area)) KingDomHelper::requestKingDomInfo(area);  // the first request may have failed
        return MapObjects::drawHeadQuarter(*this);
    }
    // The area is copied because the map may be gone by then. If it is, or the unit has been
    // dropped meanwhile, the data that just came is removed again, as `dropUnit` would have done.
    auto draw = [map = engine::Weak(this), area = area] {
        if (map && map->watches(rules::getKingDomPosition(area))) MapObjects::drawHeadQuarter(*map.get());
        else KingDomHelper::removeKingDomInfo(area);
    };
    KingDomHelper::requestKingDomInfo(area, atAnyTime(draw));
}

void GameTmxMap::listen() {
    using namespace CALLBACK_TYPE;
    // The type of record follows from the kind of push, and `handle` is called for each record of
    // the list in turn.
    auto each = [this]<class Record>(CallbackType<List<Record>> kind, auto handle) {
        pushes.on(kind, [handle](const List<Record>& records) {
            for (const Record& record : records) handle(record);
        });
    };
    // `take` removes the known thing on the tile of `pushed` if it is another thing (`other`) or the same one (not `other`). The
    // push for a new thing may come before the one that removes the old thing.
    auto take = [this](auto& records, const auto& pushed, rules::MapChildTag thing, bool other) {
        auto found = records.find(pushed.position());
        // If level 3 is known and level 4 of the same type is pushed as new, they differ and the
        // old tile goes. When the removal of level 3 comes afterwards, it differs from the known
        // level 4, and the new tile stays.
        if (found == records.end() || isOther(found->second, pushed) != other) return;
        records.erase(found);
        MapObjects::remove(*this, pushed.position(), thing);
    };
    auto takeRes = [this, take](auto& tile, bool other) { take(known->resources, tile, rules::MAP_CHILD_TAG_RESOURCE, other); };
    auto takeRebel = [this, take](auto& rebel, bool other) { take(known->rebels, rebel, rules::MAP_CHILD_TAG_REBEL, other); };
    // `true` plays the teleport effects, as this city has just moved here.
    each(NEW_PLAYERS, [this](auto& city) { addPlayer(city, true); });
    each(MODIFY_PLAYERS, [this](auto& city) { changePlayer(city); });
    each(REMOVED_PLAYERS, [this](auto& city) { removePlayer(city); });
    each(NEW_RESES, [this, takeRes](auto& tile) {
        // Must come before the adding, which would otherwise keep the old tile and ignore the new
        // one.
        takeRes(tile, true);
        addResourceInfo(tile);
    });
    // Replaces the record alone, without a redraw; later calls such as `getNearestResTile` then
    // see the new owner. A change to an unknown tile is ignored, so that it does not get a record
    // without a picture.
    each(CHANGED_RESES, [this](auto& tile) {
        if (getResInfo(tile.position())) known->resources[tile.position()] = tile;
    });
    each(REMOVED_RESES, [takeRes](auto& tile) { takeRes(tile, false); });
    each(NEW_REBELS, [this, takeRebel](auto& rebel) {
        takeRebel(rebel, true);
        addRebelArmyInfo(rebel);
    });
    each(REMOVED_REBELS, [takeRebel](auto& rebel) { takeRebel(rebel, false); });
}
