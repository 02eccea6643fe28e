/*
 * Fills three grids from the player's stock. Tapping a piece replaces this page by its detail
 * page, whose way back reopens the warehouse at the same scroll position; tapping a material or
 * medal opens a tip for it.
 */
#include "game/Forge/ExhibitionPanel.h"

#include "engine/TableView.h"
#include "game/Core/CCTranslater.h"
#include "game/Data/EquipMaterialGemHelper.h"
#include "game/Forge/EquipDetailPanel.h"
#include "game/Forge/ForgeTipPanel.h"
#include "proto/equipment.pb.h"

using engine::TableView;

ExhibitionPanel::ExhibitionPanel(float offset) : ForgeBasePanel("ExhibitionPanel", GetLanByKey("装备仓库")), offset(offset) {}

void ExhibitionPanel::setup() {
    load("equipmentPackagePanel.lyt");
    showPieces();
    node<TableView>("pieces").setOffset({0, offset});
    showStock("materials", COMBINE_TYPE::MATERIAL);
    showStock("gems", COMBINE_TYPE::GEM);
}

// Updates the warehouse if it is open: the player may have returned to it before the server's answer.
void ExhibitionPanel::pieceChanged() {
    // Looks the page up by name, because the instance that passed this callback was closed by
    // moveOn.
    auto* page = dynamic_cast<ExhibitionPanel*>(Screen::named("ExhibitionPanel"));
    if (page) page->showPieces();
}

void ExhibitionPanel::showPieces() {
    auto& list = node<TableView>("pieces");
    // Drawing and tapping share this one snapshot, so an index means the same piece in both.
    auto pieces = std::make_shared<std::vector<msg::EquipmentBean>>(EquipMaterialGemHelper::sortEquipment());
    auto open = [this, &list, pieces](size_t i) {
        // The scroll position is read at the tap, while the list still exists; moveOn closes the
        // page before it opens the next.
        moveOn<EquipDetailPanel>((*pieces)[i].instance_id(), [at = list.offset().y] { UIViewLayer::open<ExhibitionPanel>(at); },
                                 atAnyTime(pieceChanged));
    };
    std::vector<int64_t> ids;
    for (const auto& piece : *pieces) ids.push_back(piece.instance_id());
    ForgeGoods::showGrid(list, {ids, [pieces](auto& unit, size_t i) { ForgeGoods::showPieceUnit(unit, (*pieces)[i]); }, open});
}

void ExhibitionPanel::showStock(const char* list, COMBINE_TYPE type) {
    auto stock = ForgeGoods::stock(type);
    ForgeGoods::showGrid(node<TableView>(list), {ForgeGoods::idsOf(stock),
                                                 [=](auto& unit, size_t i) { ForgeGoods::showStockUnit(unit, type, stock[i]); },
                                                 [=](size_t i) { ForgeTipPanel::open(type, stock[i].id); }});
}
