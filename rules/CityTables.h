// What the city shows and gives at each level of its command center, and what moves in it.
#pragma once

#include "rules/Buildings.h"

namespace rules {

struct CityUpgrade {
    std::string cityIcon;  // the city on the world map
    std::vector<Amount> itemReward;
    Resources resReward;
    int building = 0;  // the kind that the level unlocks
    void read(Row& row) {
        row("cityIcon", cityIcon)("itemReward", itemReward)("resReward", resReward).link("building", building, buildingList);
    }
};
inline const Table<CityUpgrade> cityUpgradeReward{"Configure/config_gp/CityUpgrade", "cityUpgradeReward"};

// The slots that buildings stand on: 1 the command center, 2 the wall, up to 27 the city, beyond it the resource area.
struct CitySlot {
    std::string btn;  // its node in the city
    std::string buildType;
    bool floor = false;           // has a ground of its own, which shows whether it is hidden, locked or free
    int visible = 0, unlock = 0;  // levels of the command center
    std::string slotResBeforeVisible, slotResBeforeUnlock;
    void read(Row& row) {
        row("btn", btn)("buildType", buildType)("floor", floor)("visible", visible)("unlock", unlock);
        row("slotResBeforeVisible", slotResBeforeVisible)("slotResBeforeUnlock", slotResBeforeUnlock);
    }
};
inline const Table<CitySlot> TilePosId{"Configure/config_gp/TilePosId", "TilePosId"};

// What the levels of a building add to its picture: each picture covers a part of those before it. Places are those of its
// middle, from the lower left of the building's own picture.
struct BuildingDecorations {
    struct Decoration {
        int level = 0;  // from which on it shows
        std::string displayFrame;
        int x = 0, y = 0;
        void read(Row& row) { row("level", level)("displayFrame", displayFrame)("x", x)("y", y); }
    };
    std::vector<Decoration> decorations;
    void read(Row& row) { row("decorations", decorations); }
};
inline const Table<BuildingDecorations> buildingUpgradeInfor{"Configure/BuildingUpgradeInfo", "buildingUpgradeInfor"};

// The layouts that show whether the buildings of a kind work (`aniR`) or stand still (`aniS`).
struct BuildingAnimation {
    bool on = false;  // works from the start
    std::string aniR, aniS;
    void read(Row& row) { row("on", on)("aniR", aniR)("aniS", aniS); }
};
inline const Table<BuildingAnimation> buildingAnimation{"Configure/config_gp/CityScene", "buildingAnimation"};

// The way of a plane or a train, in points of the city; a train takes a new depth on each leg.
struct Route {
    struct Point {
        double x = 0, y = 0;
        void read(Row& row) { row("x", x)("y", y); }
    };
    std::string layout;
    double speed = 0;  // points a second
    std::vector<Point> path;
    std::vector<int> depth;
    void read(Row& row) { row("layout", layout)("speed", speed)("path", path)("depth", depth); }
};
inline const Table<Route> planeRoute{"Configure/config_gp/CityScene", "planeRoute"};
inline const Table<Route> trainRoute{"Configure/config_gp/CityScene", "trainRoute"};

// The streets that the figures of the city walk: from each waypoint they go on to one of `parm`.
struct Waypoint {
    int area = 0;
    int coordx = 0, coordy = 0;
    double posx = 0, posy = 0;
    bool talkEnabled = false;
    std::vector<int> parm;
    void read(Row& row);
};
inline const Table<Waypoint> npcAnimationConfig{"Configure/config_gp/npc", "npcAnimationConfig"};
inline void Waypoint::read(Row& row) {
    row("area", area)("coordx", coordx)("coordy", coordy)("posx", posx)("posy", posy)("talkEnabled", talkEnabled);
    row.link("parm", parm, npcAnimationConfig);
}

// How many farmers, soldiers and officers walk in each area, up to the level of the command center that is the key.
struct NpcArea {
    std::vector<int> areaFar, areaPri, areaCom;
    void read(Row& row) { row("areaFar", areaFar)("areaPri", areaPri)("areaCom", areaCom); }
};
inline const Table<NpcArea> npcArea{"Configure/config_gp/npc", "npcArea"};

// The legs a figure of an area walks before it wants to talk.
struct NpcWalkPace {
    int pace = 0;
    void read(Row& row) { row("pace", pace); }
};
inline const Table<NpcWalkPace> npcWalkPace{"Configure/config_gp/npc", "npcWalkPace"};

// What a figure says: the keys of its texts, one after the other.
struct NpcInteraction {
    std::vector<std::string> language;
    void read(Row& row) { row("language", language); }
};
inline const Table<NpcInteraction> npcInteraction{"Configure/config_gp/npc", "npcInteraction"};

struct NpcAnimate {
    std::string key;  // names its sheet and its frames
    void read(Row& row) { row("key", key); }
};
inline const Table<NpcAnimate> npcAnimate{"Configure/config_gp/npc", "npcAnimate"};

}  // namespace rules
