// The city scene: its slots, the decorations and animations of buildings, planes, trains and walking figures. Also the rewards
// for each level of the command center.
#pragma once

#include "rules/Buildings.h"

namespace rules {

struct CityUpgrade {
    std::string cityIcon;  // part of the name of the city's picture on the map
    std::vector<Amount> itemReward;
    Resources resReward;
    int building = 0;  // the building kind that this level unlocks
    void read(Row& row) {
        row("cityIcon", cityIcon)("itemReward", itemReward)("resReward", resReward).link("building", building, buildingList);
    }
};
inline const Table<CityUpgrade> cityUpgradeReward{"Configure/config_gp/CityUpgrade", "cityUpgradeReward"};

// A building slot. Slot 1 is the command center, 2 the wall; 3 to 27 are in the city, all others in the resource area.
struct CitySlot {
    std::string btn;  // the name of its node in the city
    std::string buildType;
    bool floor = false;           // shows a ground that tells whether the slot is hidden, locked or free
    int visible = 0, unlock = 0;  // the levels of the command center that show and unlock the slot
    std::string slotResBeforeVisible, slotResBeforeUnlock;
    void read(Row& row) {
        row("btn", btn)("buildType", buildType)("floor", floor)("visible", visible)("unlock", unlock);
        row("slotResBeforeVisible", slotResBeforeVisible)("slotResBeforeUnlock", slotResBeforeUnlock);
    }
};
inline const Table<CitySlot> TilePosId{"Configure/config_gp/TilePosId", "TilePosId"};

// Pictures that are added to a building at certain levels; later ones cover parts of the earlier ones. `x` and `y` are the middle
// of a picture, from the lower left corner of the building's own picture or, if it has none, of its slot.
struct BuildingDecorations {
    struct Decoration {
        int level = 0;  // the first level with this picture
        std::string displayFrame;
        int x = 0, y = 0;
        void read(Row& row) { row("level", level)("displayFrame", displayFrame)("x", x)("y", y); }
    };
    std::vector<Decoration> decorations;
    void read(Row& row) { row("decorations", decorations); }
};
inline const Table<BuildingDecorations> buildingUpgradeInfor{"Configure/BuildingUpgradeInfo", "buildingUpgradeInfor"};

// The animations of a building kind: at work (`aniR`) and idle (`aniS`).
struct BuildingAnimation {
    bool on = false;  // at work from the start
    std::string aniR, aniS;
    void read(Row& row) { row("on", on)("aniR", aniR)("aniS", aniS); }
};
inline const Table<BuildingAnimation> buildingAnimation{"Configure/config_gp/CityScene", "buildingAnimation"};

// The path of a plane or a train, in points of the city. `depth` has the z order for each leg; planes need none.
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

// A waypoint of the figures that walk in the city. From here, they go on to one of the waypoints in `parm`.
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

// How many farmers, soldiers and officers walk in each area. The key is the highest level of the command center
// for which a row applies.
struct NpcArea {
    std::vector<int> areaFar, areaPri, areaCom;
    void read(Row& row) { row("areaFar", areaFar)("areaPri", areaPri)("areaCom", areaCom); }
};
inline const Table<NpcArea> npcArea{"Configure/config_gp/npc", "npcArea"};

// How many waypoints a figure of this area passes at least before it offers to talk.
struct NpcWalkPace {
    int pace = 0;
    void read(Row& row) { row("pace", pace); }
};
inline const Table<NpcWalkPace> npcWalkPace{"Configure/config_gp/npc", "npcWalkPace"};

// What a figure says in one talk: the keys of its texts, in order.
struct NpcInteraction {
    std::vector<std::string> language;
    void read(Row& row) { row("language", language); }
};
inline const Table<NpcInteraction> npcInteraction{"Configure/config_gp/npc", "npcInteraction"};

struct NpcAnimate {
    std::string key;  // part of the names of its sheet and frames
    void read(Row& row) { row("key", key); }
};
inline const Table<NpcAnimate> npcAnimate{"Configure/config_gp/npc", "npcAnimate"};

}  // namespace rules
