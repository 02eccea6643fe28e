// Marches: their route and speed, the data of a march record, and the limits of transports.
//
// A march consists of legs: the way out, perhaps a camp, and the way home. Each leg is a `MarchInfo` with an id of its own.
#pragma once

#include <optional>

#include "rules/MarchKinds.h"
#include "rules/Resources.h"

namespace msg {
class MarchInfo;
class MarchTroopInfo;
class Point;
}

namespace rules {

// --- tables

struct Expedition {
    std::string expeditionType;
    TextKey expeditionNote;
    void read(Row& row) { row("expeditionType", expeditionType)("expeditionNote", expeditionNote); }
};
inline const Table<Expedition> expedition{"Configure/config_gp/expeditionType", "expedition"};

// The times that a rally can wait for allies.
struct RallyTime {
    int rallyTime = 0;
    TextKey rallyDesc;
    void read(Row& row) { row("rallyTime", rallyTime)("rallyDesc", rallyDesc); }
};
inline const Table<RallyTime> rallyTimeConfig{"Configure/config_gp/rallyTime", "rallyTimeConfig"};

// How the list of marches describes each kind of march or camp, and its way home.
struct TroopDesc {
    TextKey action, actionBack, place, placeBack;
    std::string icon, iconBack;
    void read(Row& row) { row("1", action)("2", actionBack)("3", place)("4", placeBack)("5", icon)("6", iconBack); }
};
inline const Table<TroopDesc> localTroopDesc{"Configure/config_gp/troopInfoPanelConfig", "localTroopDesc"};

// --- the route

constexpr int MARCH_SPEED_MULT = 8;  // marches are this many times slower in the forbidden zone

// The straight route between two tiles.
class MarchRoute {
 public:
    MarchRoute(const msg::Point& src, const msg::Point& dest);

    double getMarchDistance() const { return length; }  // in tiles
    bool crossesZone() const { return exit > entry; }
    double getMarchTime(double speed) const;  // in seconds; `speed` is in millionths of a tile per second

    // Returns the fraction of the route that a march has covered after a fraction of its time; `isSlow` tells whether that place
    // is in the forbidden zone.
    double getWayShare(double timeShare) const;
    bool isSlow(double wayShare) const { return wayShare >= entry && wayShare < exit; }

 private:
    double weight() const { return 1 + (exit - entry) * (MARCH_SPEED_MULT - 1); }
    double length = 0;
    double entry = 0, exit = 0;  // where the route enters and leaves the zone, from 0 to 1
};

struct SpeedBuffs {
    double troopSpeed = 0, resHelpSpeed = 0;
};
// Returns the speed of a march. Scouts, transports and freed commanders have speeds of their own; troops are as fast as their
// slowest kind. Of the bonuses, `resHelpSpeed` applies only to transports, and none to scouts.
double getMarchSpeed(int marchType, const std::vector<Amount>& troops, SpeedBuffs buffs);

// --- the data of a march record

std::vector<Amount> getTroops(const msg::MarchInfo& march);
void setTroops(msg::MarchTroopInfo& record, const std::vector<Amount>& troops);  // skips kinds without units
int64_t getTroopNumber(const msg::MarchInfo& march);
std::vector<Amount> getCargo(const msg::MarchInfo& march);  // {resource, 0 for gold; amount after tax}

int64_t getDuration(const msg::MarchInfo& march);                // of the journey, of gathering or of a rally's wait
std::optional<int64_t> getEndTime(const msg::MarchInfo& march);  // none if the march waits without a time limit
int64_t getGathered(const msg::MarchInfo& march, double now);

// Returns the fraction of the route that a moving march has covered. After a speed-up, it moves faster from where it is.
double getWayShare(const msg::MarchInfo& march, const MarchRoute& route, double now);
msg::Point getCurCoord(const msg::MarchInfo& march, double now);  // for a camp, its tile

// --- transports

struct TransferTerms {
    int64_t capacity = 0;  // the most that one march can deliver
    double tax = 0;
    int64_t gross = 0;  // the most that it can take from the stock, tax included
};
TransferTerms getTransferTerms(int marketLevel, double tradeLimit);

// Returns the load with a new amount of one resource. If the total exceeds `gross`, the others are reduced in proportion.
Resources loadTransport(Resources load, int resource, int64_t amount, int64_t gross);

}  // namespace rules
