// How the goods of the forge look wherever they are shown: materials, medals and pieces of equipment, alone, in grids, and with
// what they give.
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

// The two kinds of goods that are counted, and of which four make a better one.
enum class COMBINE_TYPE { MATERIAL = 1, GEM };

struct ForgeGood {
    std::string name, desc, icon;
    int quality = 0;
    int combineId = 0;  // the next better one; 0 for none

    static ForgeGood of(COMBINE_TYPE kind, int id);
    static ForgeGood material(int id) { return of(COMBINE_TYPE::MATERIAL, id); }
    static ForgeGood equipment(int equipId);
};

namespace ForgeGoods {

std::vector<rules::Amount> stock(COMBINE_TYPE kind);  // what the player has, the best first
std::vector<int64_t> idsOf(const std::vector<rules::Amount>& stock);
int64_t owned(COMBINE_TYPE kind, int id);

// --- a frame is a node of forgeFrame.lyt
void showFrame(engine::Node& frame, const ForgeGood& good);
void showPiece(engine::Node& frame, const msg::EquipmentBean& piece);  // with its medals
void showEmpty(engine::Node& frame, const std::string& silhouette = {});

// --- a unit is a node of equipmentPackageUnit.lyt
void showStockUnit(engine::Node& unit, COMBINE_TYPE kind, rules::Amount stock);
void showPieceUnit(engine::Node& unit, const msg::EquipmentBean& piece);

// Fills a list whose cells hold buttons side by side, unit1 and so on. It stays where the player has scrolled it.
struct Grid {
    std::vector<int64_t> ids;  // of what its units show
    std::function<void(engine::Node& unit, size_t index)> show;
    std::function<void(size_t index)> tapped;
    size_t columns = 4;
};
void showGrid(engine::TableView& list, Grid grid);

// The buffs of a piece and its medals, those of one kind as their sum.
std::vector<rules::EquipmentBuff> mergedBuffs(const msg::EquipmentBean& piece);

// Lines of equipmentRecipeUnit5.lyt take the place of the children of `lines`.
void showBuffs(engine::Node& lines, const std::vector<rules::EquipmentBuff>& buffs);

// Into a node of equipmentRecipeUnit3.lyt; `marked` is a quality, or 0 for none.
void showOdds(engine::Node& row, const rules::QualityOdds& odds, int marked);

}  // namespace ForgeGoods
