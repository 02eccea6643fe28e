// The rules of the forge: chances, time and refund of crafting, refining, and how to remove medals from equipment.
#pragma once

#include <array>

#include "rules/Equipment.h"

namespace msg {
class EquipmentBean;
}

namespace rules {

constexpr int CRAFT_SLOTS = 4;       // slots for materials
constexpr int GEM_SOCKETS = 3;       // of each piece of equipment, numbered from 1
constexpr int COMBINE_NEED_NUM = 4;  // this many materials or medals make one of the next level

// The chance of each quality, lowest first. CERTAIN is 100 %.
using QualityOdds = std::array<int, EQUIP_QUALITY_NUM>;
constexpr int CERTAIN = 10000;

struct QualityConfig {
    std::vector<int> dValue;   // the steps between the materials' qualities, sorted from the lowest
    std::vector<int> chances;  // of getting the lowest material's quality, and each one above it
    void read(Row& row) { row("dValue", dValue)("chances", chances); }
};
inline const Table<QualityConfig> qualityConfig{"Configure/config_gp/Equipment", "qualityConfig"};

// The factors of the crafting time, keyed by a material's quality.
struct EquipmentTime {
    int coefficient = 0;  // applies once for each material
    int constant = 0;     // applies once, for the best material
    void read(Row& row) { row("coefficient", coefficient)("constant", constant); }
};
inline const Table<EquipmentTime> equipmenttime{"Configure/config_gp/Equipment", "equipmenttime"};

// An entry in the menu of the armament center.
struct ForgeFunction {
    std::string icon;
    TextKey funName;
    void read(Row& row) { row("icon", icon)("funName", funName); }
};
inline const Table<ForgeFunction> forgeFun{"Configure/config_gp/Forge", "forgeFun"};

// The categories of the recipes.
struct ForgeCategory {
    std::string icon;
    TextKey name;
    int equipType = 0;
    void read(Row& row) { row("icon", icon)("name", name)("equipType", equipType); }
};
inline const Table<ForgeCategory> forgeItem{"Configure/config_gp/Forge", "forgeItem"};

constexpr int getMaterialId(int type, int quality) { return (type - 1) * EQUIP_QUALITY_NUM + quality; }

// In these functions, `materials` are ids.
int getRecipeOf(const std::vector<int>& materials);             // the first row of the family that they make; 0: none
int getBestQuality(const std::vector<int>& materials);          // 0 without materials
QualityOdds getQualityOdds(const std::vector<int>& materials);  // all 0 for fewer than two
int64_t getCraftTime(const Equipment& recipe, const std::vector<int>& materials, double speedBuff);
int64_t getCraftRefund(int equipId);  // the cash that is refunded if crafting is cancelled

int getGemIn(const msg::EquipmentBean& piece, int socket);      // 0: the socket is empty
bool holdsGemLike(const msg::EquipmentBean& piece, int gemId);  // whether it has a medal of the same type; only one is allowed

// The items that remove a medal without destroying it, each up to a certain medal level.
struct GemRemover {
    int itemId, gemLevel;
};
constexpr std::array<GemRemover, 3> GEM_REMOVERS{{{594, 2}, {595, 4}, {596, 6}}};
bool canRemoveGem(int itemId, int gemLevel);

// --- the commander's equipment slots. Slots 1 to 4 take the `equipType` of the same number, slots 5 to 7 take epaulettes.
constexpr int EPAULETTE = 5, LAST_SLOT = 7;
constexpr int LAST_SLOT_FORGE_LEVEL = 21;
constexpr bool isSlotOpen(int slot, int forgeLevel) { return slot < LAST_SLOT || forgeLevel >= LAST_SLOT_FORGE_LEVEL; }
constexpr int getKindOfSlot(int slot) { return slot < EPAULETTE ? slot : EPAULETTE; }

}  // namespace rules
