// One area of the world map while it is in view: its ground, the layers on it, and the cities, resources and rebels near the
// screen. These are loaded in units (rules::MapUnit). Loading a unit also subscribes to its changes, which arrive even while
// another scene covers the map.
//
// All layers have the coordinates of the ground, so `middleOf(tile)` and `tileAt(point)` are valid for each.
#pragma once

#include <map>
#include <memory>
#include <optional>

#include "game/Map/Ground.h"
#include "game/Request/Pushes.h"

namespace msg {
class MapDetailResp;
}

class GameTmxMap : public Ground {
 public:
    explicit GameTmxMap(int area);
    ~GameTmxMap() override;
    void destory();  // ends the subscriptions, removes marches of others in the area, and then this node

    // The layers, from the lowest to the highest.
    engine::TileLayer* const touchEffectLayer;
    engine::TileLayer* const mapLayer;  // what stands on a tile, by rules::MapChildTag
    engine::TileLayer* const nameLayer;
    engine::Node* const lineLayer;  // the routes of marches
    engine::Node* const armLayer;   // the figures of marches, except camps

    // --- units
    void loadUnit(rules::MapUnit unit);  // does nothing if the unit is loaded or requested
    void dropUnitsOutside(rules::MapUnit first, rules::MapUnit last);
    void cleanupLoadedIndices();
    bool isLoading() const;
    bool watches(rules::Place place) const;  // whether pushes report changes there
    bool knows(rules::Place place) const;    // whether the server has also said what is there

    // --- what is on a tile; nullptr if there is nothing
    const msg::PlayerInfo* getPlayerInfo(rules::Place place) const;
    const msg::MapResource* getResInfo(rules::Place place) const;
    const msg::RebelInfo* getRebelInfo(rules::Place place) const;
    // Returns the nearest loaded resource tile that is free and can be reached without crossing the forbidden zone.
    std::optional<rules::Place> getNearestResTile(rules::Place city) const;

    void changeCityNameForChangeAlliance(int64_t allianceId);

 private:
    struct Store;
    void listen();
    void store(const msg::MapDetailResp& resp);
    void dropUnit(rules::MapUnit unit);

    void addPlayer(const msg::PlayerInfo& city, bool arrives);
    void changePlayer(const msg::PlayerInfo& city);
    void removePlayer(const msg::PlayerInfo& city);
    void addResourceInfo(const msg::MapResource& tile);
    void addRebelArmyInfo(const msg::RebelInfo& rebel);
    void addHeadQuarter();

    struct Request {
        int number;  // answers to requests with another number are ignored
        enum { asked, refused, answered } state = asked;
    };
    std::map<rules::MapUnit, Request> units;
    int requests = 0;
    std::unique_ptr<Store> known;
    Pushes pushes;
};
