// Marches: their way through the forbidden zone, their time, and what a march record says.
//
// A march is a row of legs, each one `MarchInfo` with an id of its own: the way out, perhaps a camp, the way home.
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

// How long a rally may wait for allies.
struct RallyTime {
    int rallyTime = 0;
    TextKey rallyDesc;
    void read(Row& row) { row("rallyTime", rallyTime)("rallyDesc", rallyDesc); }
};
inline const Table<RallyTime> rallyTimeConfig{"Configure/config_gp/rallyTime", "rallyTimeConfig"};

// How the list of marches words a kind, on its way out and on its way home.
struct TroopDesc {
    TextKey action, actionBack, place, placeBack;
    std::string icon, iconBack;
    void read(Row& row) { row("1", action)("2", actionBack)("3", place)("4", placeBack)("5", icon)("6", iconBack); }
};
inline const Table<TroopDesc> localTroopDesc{"Configure/config_gp/troopInfoPanelConfig", "localTroopDesc"};

// --- the way

constexpr int MARCH_SPEED_MULT = 8;  // so many times slower is a march inside the forbidden zone

// The straight way between two tiles.
class MarchRoute {
 public:
    MarchRoute(const msg::Point& src, const msg::Point& dest);

    double getMarchDistance() const { return length; }  // in tiles
    bool crossesZone() const { return exit > entry; }
    double getMarchTime(double speed) const;  // seconds, at so many millionths of a tile a second

    // The share of the way that lies behind a march after this share of its time, and whether that place is in the zone.
    double getWayShare(double timeShare) const;
    bool isSlow(double wayShare) const { return wayShare >= entry && wayShare < exit; }

 private:
    double weight() const { return 1 + (exit - entry) * (MARCH_SPEED_MULT - 1); }
    double length = 0;
    double entry = 0, exit = 0;  // of the zone, as shares of the way
};

// Scouts, transports and freed commanders have a speed of their own, troops that of their slowest kind. Only transports take
// `resHelpSpeed`, and scouts no bonus at all.
struct SpeedBuffs {
    double troopSpeed = 0, resHelpSpeed = 0;
};
double getMarchSpeed(int marchType, const std::vector<Amount>& troops, SpeedBuffs buffs);

// --- what a record says

std::vector<Amount> getTroops(const msg::MarchInfo& march);
void setTroops(msg::MarchTroopInfo& record, const std::vector<Amount>& troops);  // kinds without a unit are left out
int64_t getTroopNumber(const msg::MarchInfo& march);
std::vector<Amount> getCargo(const msg::MarchInfo& march);  // by resource, 0 for gold: what is left after tax

int64_t getDuration(const msg::MarchInfo& march);                // of the way, the gathering or a rally's wait
std::optional<int64_t> getEndTime(const msg::MarchInfo& march);  // none for what stays until it is called home
int64_t getGathered(const msg::MarchInfo& march, double now);

// Where a walking march is. After a speed-up it keeps its place and moves faster.
double getWayShare(const msg::MarchInfo& march, const MarchRoute& route, double now);
msg::Point getCurCoord(const msg::MarchInfo& march, double now);  // of a camp: its tile

// --- transports

struct TransferTerms {
    int64_t capacity = 0;  // the most that one march delivers
    double tax = 0;
    int64_t gross = 0;  // the most that it takes from the stock
};
TransferTerms getTransferTerms(int marketLevel, double tradeLimit);

// The load with another amount of one resource. What it has too much is taken from the others, in proportion.
Resources loadTransport(Resources load, int resource, int64_t amount, int64_t gross);

}  // namespace rules
