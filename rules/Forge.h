// The rules of the forge: the odds and the time of a craft, refining, and what it takes to get a medal out of a piece.
#pragma once

#include <array>

#include "rules/Equipment.h"

namespace msg {
class EquipmentBean;
}

namespace rules {

constexpr int CRAFT_SLOTS = 4;       // for materials
constexpr int GEM_SOCKETS = 3;       // of each piece, numbered from 1
constexpr int COMBINE_NEED_NUM = 4;  // materials or medals that make one of the next level

// The chance of each quality, the lowest first, in parts of CERTAIN.
using QualityOdds = std::array<int, EQUIP_QUALITY_NUM>;
constexpr int CERTAIN = 10000;

struct QualityConfig {
    std::vector<int> dValue;   // the steps from each material's quality to the next better one's
    std::vector<int> chances;  // of the lowest material's quality, and of those above it
    void read(Row& row) { row("dValue", dValue)("chances", chances); }
};
inline const Table<QualityConfig> qualityConfig{"Configure/config_gp/Equipment", "qualityConfig"};

// By quality.
struct EquipmentTime {
    int coefficient = 0;  // each material multiplies the time by its own
    int constant = 0;     // ... and the best one by this too
    void read(Row& row) { row("coefficient", coefficient)("constant", constant); }
};
inline const Table<EquipmentTime> equipmenttime{"Configure/config_gp/Equipment", "equipmenttime"};

// What the armament center offers.
struct ForgeFunction {
    std::string icon;
    TextKey funName;
    void read(Row& row) { row("icon", icon)("funName", funName); }
};
inline const Table<ForgeFunction> forgeFun{"Configure/config_gp/Forge", "forgeFun"};

// The chapters of the book of recipes.
struct ForgeCategory {
    std::string icon;
    TextKey name;
    int equipType = 0;
    void read(Row& row) { row("icon", icon)("name", name)("equipType", equipType); }
};
inline const Table<ForgeCategory> forgeItem{"Configure/config_gp/Forge", "forgeItem"};

constexpr int getMaterialId(int type, int quality) { return (type - 1) * EQUIP_QUALITY_NUM + quality; }

// Of materials, by their ids.
int getRecipeOf(const std::vector<int>& materials);             // the first row of the family that they make; 0 for none
int getBestQuality(const std::vector<int>& materials);          // 0 of none
QualityOdds getQualityOdds(const std::vector<int>& materials);  // all 0 for fewer than two
int64_t getCraftTime(const Equipment& recipe, const std::vector<int>& materials, double speedBuff);
int64_t getCraftRefund(int equipId);  // the cash that comes back when its craft is given up

int getGemIn(const msg::EquipmentBean& piece, int socket);      // 0 for an empty one
bool holdsGemLike(const msg::EquipmentBean& piece, int gemId);  // a piece takes one medal of each type

// The items that take a medal out unharmed, with the highest level that each is good for.
struct GemRemover {
    int itemId, gemLevel;
};
constexpr std::array<GemRemover, 3> GEM_REMOVERS{{{594, 2}, {595, 4}, {596, 6}}};
bool canRemoveGem(int itemId, int gemLevel);

// --- where the commander wears what. The first slots take the kind of their own number, all further ones epaulettes.
constexpr int EPAULETTE = 5, LAST_SLOT = 7;
constexpr int LAST_SLOT_FORGE_LEVEL = 21;
constexpr bool isSlotOpen(int slot, int forgeLevel) { return slot < LAST_SLOT || forgeLevel >= LAST_SLOT_FORGE_LEVEL; }
constexpr int getKindOfSlot(int slot) { return slot < EPAULETTE ? slot : EPAULETTE; }

}  // namespace rules
