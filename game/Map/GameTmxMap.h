// One area of the world map while it is in view: its ground, the layers on it, and what the server has told of the units near
// the screen. A unit is watched from its request until it is dropped, and pushes keep it current meanwhile, also while another
// scene covers the map.
//
// Points are those of the ground: `middleOf(tile)` and `tileAt(point)` hold for all layers alike.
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
    void destory();  // tells the server and the marches that nobody looks any more, and leaves the view

    // From the ground up.
    engine::TileLayer* const touchEffectLayer;
    engine::TileLayer* const mapLayer;  // what stands on a tile, by rules::MapChildTag
    engine::TileLayer* const nameLayer;
    engine::Node* const lineLayer;  // the routes of marches
    engine::Node* const armLayer;   // their figures

    // --- units
    void loadUnit(rules::MapUnit unit);  // unless it is there, or on its way
    void dropUnitsOutside(rules::MapUnit first, rules::MapUnit last);
    void cleanupLoadedIndices();
    bool isLoading() const;
    bool watches(rules::Place place) const;  // hears of changes there
    bool knows(rules::Place place) const;    // ... and has been told what is there

    // --- what they hold; nullptr for nothing
    const msg::PlayerInfo* getPlayerInfo(rules::Place place) const;
    const msg::MapResource* getResInfo(rules::Place place) const;
    const msg::RebelInfo* getRebelInfo(rules::Place place) const;
    std::optional<rules::Place> getNearestResTile(rules::Place city) const;  // free, and not beyond the forbidden zone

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
        int number;  // an answer to an earlier one is out of date
        enum { asked, refused, answered } state = asked;
    };
    std::map<rules::MapUnit, Request> units;
    int requests = 0;
    std::unique_ptr<Store> known;
    Pushes pushes;
};
