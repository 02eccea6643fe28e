// What the world map offers: tiles to gather on, and rebels to beat.
#pragma once

#include "rules/Buffs.h"
#include "rules/Resources.h"

namespace rules {

// --- resource tiles

// By the code that every record of a resource carries: 0 gold, 1 to 5 those of RES_NUM, 6 loyalty, which has a name alone.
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
    int needLoad = 0;              // of a march, for one unit of the resource
    int64_t resourceCapacity = 0;  // of a fresh tile
    double gatherSpeed = 0;        // a second
    // A finished gathering finds nothing by `weight_0`, or one of the materials by `weight_1`.
    int weight_0 = 0, weight_1 = 0;
    std::vector<int> material_1;
    TextKey commonTIp, tip;
    void read(Row& row);
};
inline const Table<ResourceTile> resourceCapacity{"Configure/config_gp/resourceTile", "resourceCapacity"};
inline const Table<ResourceTile> nationEventRssCapacity{"Configure/config_gp/resourceTile", "nationEventRssCapacity"};
// nullptr when there is none. A category other than 0 is the gold that a kingdom's event awards.
const ResourceTile* resourceTile(int type, int level, int category = 0);

// What lies in a square ring around the middle of an area; the key is how many tiles the ring reaches out.
struct ResourceRing {
    std::vector<int> res, lv;  // tiles by resource code; weights of the levels from 1 on
    int rssTileAmount = 0;
    void read(Row& row) { row("res", res)("lv", lv)("rssTileAmount", rssTileAmount); }
};
inline const Table<ResourceRing> resourceConfig{"Configure/config_gp/resourceTile", "resourceConfig"};
struct RebelRing {
    std::vector<int> rebel;  // how many of each level, from 1 on
    int rssTileAmount = 0;
    void read(Row& row) { row("rebel", rebel)("rssTileAmount", rssTileAmount); }
};
inline const Table<RebelRing> rebelConfig{"Configure/config_gp/resourceTile", "rebelConfig"};

// --- rebels

// The items that a beaten rebel may leave, each with its weight as the chance in 10,000.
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
    int limitLevel = 0;  // of the command center of who attacks it
    int vitality = 0;    // the energy that an attack costs
    int model = 0;       // its look
    int npcDrop = 0;
    std::vector<Amount> troops;
    BuffValue Buff_1, Buff_2;  // {target, property, share} for attack and for health; empty for none
    void read(Row& row);
};
inline const Table<Rebel> information{"Configure/config_gp/rebel", "information"};

struct Taunt {
    TextKey language;
    void read(Row& row) { row("language", language); }
};
inline const Table<Taunt> npcLanguage{"Configure/config_gp/rebel", "npcLanguage"};

// --- figures for the operators of a live server, which come with the game's data; nothing here depends on them
struct OperatorRow {
    void read(Row&) {}
};
inline const Table<OperatorRow> eventReward{"Configure/config_gp/resourceTile", "eventReward"};
inline const NamedTable<OperatorRow> resourceConstant{"Configure/config_gp/resourceTile", "resourceConstant"};
inline const NamedTable<OperatorRow> rebelConstant{"Configure/config_gp/rebel", "rebelConstant"};
inline const Table<OperatorRow> newServerRebel{"Configure/config_gp/rebel", "newServerRebel"};
inline const Table<OperatorRow> rebelGeneratorConfig{"Configure/config_gp/rebel", "rebelGeneratorConfig"};

}  // namespace rules
