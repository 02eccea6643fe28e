// Materials, medals (gems) and pieces of equipment. Each comes in six qualities.
#pragma once

#include "rules/Buffs.h"

namespace rules {

constexpr int EQUIP_QUALITY_NUM = 6;

struct Material {
    int materialType = 0;
    int materialQuality = 0;
    int itemId = 0;     // the item that represents it in rewards
    int combineId = 0;  // what it is refined into; 0 for the best quality
    TextKey materialName;
    std::string icon;
    void read(Row& row);
};
inline const Table<Material> material{"Configure/config_gp/Equipment", "material"};

struct EquipmentBuff {
    int type = 0;  // a buff id
    BuffValue para;
    void read(Row& row) { row.link("type", type, buffDescConfig)("para", para); }
};

struct Gem {
    int gemType = 0;
    int gemLevel = 0;
    int itemId = 0;
    int combineId = 0;  // what it is exchanged for; 0 for the highest level
    TextKey gemName, gemDesc;
    std::string gemIcon;
    EquipmentBuff buff;
    void read(Row& row);
};
inline const Table<Gem> gem{"Configure/config_gp/Equipment", "gem"};

// Every six rows are a family: the same piece in its six qualities, made from the same types of materials.
struct Equipment {
    int equipPositionId = 0;  // identifies the family
    int property = 0;         // the quality
    int equipType = 0;        // 1 cap, 2 uniform, 3 boots, 4 weapon, 5 epaulette
    int equipLevel = 0;       // the commander level that it requires
    TextKey equipName, equipDesc;
    std::string equipIcon;
    int price = 0;              // cash
    std::vector<int> material;  // the types of materials that it is made of
    std::vector<int> reward;    // dismantling gives one of these materials at random
    std::vector<EquipmentBuff> buffs;
    void read(Row& row);
};
inline const Table<Equipment> equipment{"Configure/config_gp/Equipment", "equipment"};

// Return the id of the material or gem that an item represents; 0 for other items.
int getMaterialOfItem(int itemId);
int getGemOfItem(int itemId);

// Returns the first row of the family that is made of these types of materials, in any order; 0 if there is none.
int getEquipmentOf(std::vector<int> materialTypes);

}  // namespace rules
