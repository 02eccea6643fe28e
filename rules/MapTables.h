// The resource tiles and the rebels on the world map.
#pragma once

#include "rules/Buffs.h"
#include "rules/Resources.h"

namespace rules {

// --- resource tiles

// A resource, keyed by its code in messages: 0 gold, 1 to 5 as in RES_NUM, 6 loyalty, which has only a name.
struct ResourceKind {
    TextKey cnName, tileName;
    std::string resIconPath, resQuestIconPath;
    void read(Row& row) {
        row("cnName", cnName)("tileName", tileName)("resIconPath", resIconPath)("resQuestIconPath", resQuestIconPath);
    }
};
inline const Table<ResourceKind> resourceTileConfig{"Configure/config_gp/resourceTile", "resourceTileConfig"};

struct ResourceTile {
    int resType = 0, level = 0;
    int needLoad = 0;              // the load that one unit of the resource takes up
    int64_t resourceCapacity = 0;  // the amount in a new tile
    double gatherSpeed = 0;        // units per second
    // Troops that finish gathering find nothing (weight `weight_0`) or one of these materials (`weight_1`).
    int weight_0 = 0, weight_1 = 0;
    std::vector<int> material_1;
    TextKey commonTIp, tip;
    void read(Row& row);
};
inline const Table<ResourceTile> resourceCapacity{"Configure/config_gp/resourceTile", "resourceCapacity"};
inline const Table<ResourceTile> nationEventRssCapacity{"Configure/config_gp/resourceTile", "nationEventRssCapacity"};
// Returns nullptr if there is none. A `category` other than 0 means a gold tile that a kingdom event awards.
const ResourceTile* resourceTile(int type, int level, int category = 0);

// The resources in a square ring around the middle of an area. The key is the distance from the middle to the ring's outer edge,
// in tiles.
struct ResourceRing {
    std::vector<int> res, lv;  // weights of the resource codes, and of the levels from 1 on
    int rssTileAmount = 0;     // about how many resource tiles there are
    void read(Row& row) { row("res", res)("lv", lv)("rssTileAmount", rssTileAmount); }
};
inline const Table<ResourceRing> resourceConfig{"Configure/config_gp/resourceTile", "resourceConfig"};
struct RebelRing {
    std::vector<int> rebel;  // weights of the levels, from 1 on
    int rssTileAmount = 0;   // about how many rebels there are
    void read(Row& row) { row("rebel", rebel)("rssTileAmount", rssTileAmount); }
};
inline const Table<RebelRing> rebelConfig{"Configure/config_gp/resourceTile", "rebelConfig"};

// --- rebels

// The items that a beaten rebel can drop. Each has its own chance: its weight in 10,000.
struct RebelReward {
    static constexpr int CERTAIN = 10000;
    std::vector<int> reward, weight;
    void read(Row& row);
};
inline const Table<RebelReward> npcRewardConfig{"Configure/config_gp/rebel", "npcRewardConfig"};

struct Rebel {
    static constexpr int LEVELS = 21, TYPES = 3;  // its id is level + LEVELS × type
    TextKey Name;
    int level = 0, type = 0;
    int limitLevel = 0;  // the least level of the attacker's command center
    int vitality = 0;    // the energy that an attack costs
    int model = 0;       // selects its pictures
    int npcDrop = 0;
    std::vector<Amount> troops;
    BuffValue Buff_1, Buff_2;  // {target, property, fraction} for attack and for health, or empty
    void read(Row& row);
};
inline const Table<Rebel> information{"Configure/config_gp/rebel", "information"};

struct Taunt {
    TextKey language;
    void read(Row& row) { row("language", language); }
};
inline const Table<Taunt> npcLanguage{"Configure/config_gp/rebel", "npcLanguage"};

// --- settings for the operators of a live server; the game does not use them
struct OperatorRow {
    void read(Row&) {}
};
inline const Table<OperatorRow> eventReward{"Configure/config_gp/resourceTile", "eventReward"};
inline const NamedTable<OperatorRow> resourceConstant{"Configure/config_gp/resourceTile", "resourceConstant"};
inline const NamedTable<OperatorRow> rebelConstant{"Configure/config_gp/rebel", "rebelConstant"};
inline const Table<OperatorRow> newServerRebel{"Configure/config_gp/rebel", "newServerRebel"};
inline const Table<OperatorRow> rebelGeneratorConfig{"Configure/config_gp/rebel", "rebelGeneratorConfig"};

}  // namespace rules
