// Shows the goods of the forge: materials, medals and equipment, alone or in grids, with their buffs.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "proto/Rows.h"
#include "rules/Forge.h"
#include "rules/Resources.h"

namespace engine {
class Node;
class TableView;
}
namespace msg {
class EquipmentBean;
class GemGrid;
}

// The two kinds of goods that are counted. Four equal ones can be combined into a better one.
enum class COMBINE_TYPE { MATERIAL = 1, GEM };

struct ForgeGood {
    std::string name, desc, icon;
    int quality = 0;
    int combineId = 0;  // id of the next better one; 0: none

    static ForgeGood of(COMBINE_TYPE kind, int id);
    static ForgeGood material(int id) { return of(COMBINE_TYPE::MATERIAL, id); }
    static ForgeGood equipment(int equipId);
};

namespace ForgeGoods {

std::vector<rules::Amount> stock(COMBINE_TYPE kind);  // what the player owns: materials by quality, medals by kind and level
std::vector<int64_t> idsOf(const std::vector<rules::Amount>& stock);
int64_t owned(COMBINE_TYPE kind, int id);

// --- a frame is a node of forgeFrame.lyt
void showFrame(engine::Node& frame, const ForgeGood& good);
void showPiece(engine::Node& frame, const msg::EquipmentBean& piece);  // shows a piece with its medals
void showEmpty(engine::Node& frame, const std::string& silhouette = {});

// --- a unit is a node of equipmentPackageUnit.lyt
void showStockUnit(engine::Node& unit, COMBINE_TYPE kind, rules::Amount stock);
void showPieceUnit(engine::Node& unit, const msg::EquipmentBean& piece);

// The contents of a list whose cells contain buttons side by side, called `unit1` and so on.
struct Grid {
    std::vector<int64_t> ids;  // of the goods that the units show
    std::function<void(engine::Node& unit, size_t index)> show;
    std::function<void(size_t index)> tapped;
    size_t columns = 4;
};
void showGrid(engine::TableView& list, Grid grid);  // keeps the scroll position

// Returns the buffs of a piece and its medals. Buffs of the same kind are added up.
std::vector<rules::EquipmentBuff> mergedBuffs(const msg::EquipmentBean& piece);

// Replaces the children of `lines` by an equipmentRecipeUnit5.lyt for each buff.
void showBuffs(engine::Node& lines, const std::vector<rules::EquipmentBuff>& buffs);

// Fills a node of equipmentRecipeUnit3.lyt. `marked` is the quality to highlight; 0: none.
void showOdds(engine::Node& row, const rules::QualityOdds& odds, int marked);

}  // namespace ForgeGoods
