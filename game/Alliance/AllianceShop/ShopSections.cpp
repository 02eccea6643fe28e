/*
 * Draws a folding list from the rules table. show keeps the sections whose flag is set, and fill
 * draws one row for each, asking the tiles callback for its items at every drawing, so that a
 * reload shows new stock or prices. The set of unfolded rows is the state that fill reads and
 * toggle changes. show has to run before update, which uses the table pointer stored there.
 */
#include "game/Alliance/AllianceShop/ShopSections.h"

#include "engine/Button.h"
#include "game/Common/Goods.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"

using engine::Button, engine::Label, engine::Node;

namespace {
constexpr size_t LONG_SECTION = 6;  // items
constexpr float QUARTER_TURN = 90;
}

void ShopSections::show(engine::TableView& view, bool rules::AllianceSection::*listed, std::string coinPicture, Tiles source) {
    table = &view;
    coin = std::move(coinPicture);
    tiles = std::move(source);
    // Holds row numbers, not section ids, so it has to start afresh whenever the list of sections
    // is built again.
    unfolded = {0};
    sections.clear();
    // The list keeps addresses of entries in this table, not copies, so the table must outlive it.
    for (const auto& [id, section] : rules::allianceItemType)
        if (section.*listed) sections.push_back(&section);
    table->setRows(int(sections.size()), [this](Node& cell, int row) { fill(cell, row); });
}

void ShopSections::fill(Node& cell, int row) {
    const auto& section = *sections[size_t(row)];
    // Needed for a folded section too, since the head button passes the item count to toggle.
    auto items = tiles(section);
    bool isOpen = unfolded.contains(row);
    cell.get<Label>("storeLabel").setText(GetLanByKey(section.tabName));
    cell.get("arrowSprite").setRotation(isOpen ? QUARTER_TURN : 0);
    cell.get<Button>("headBtn").onClick([this, row, count = items.size()] { toggle(row, count); });
    Node& grid = cell.get("grid");
    grid.setVisible(isOpen);
    if (!isOpen) return;
    for (const ShopTile& item : items) {
        auto& tile = grid.add(engine::Layout::load("allianceStoreUnitPlus.lyt"))->get<Button>("tile");
        tile.setName(fillText("item%d", item.item));
        if (item.marked) tile.setPicture("common_cell_on.png", true);
        showItem(tile.get("item"), item.item);
        tile.get<Label>("numberLabel").setText(item.number);
        tile.get<Label>("nameLabel").setText(goodsOfItem(item.item).name);
        tile.get<engine::Sprite>("coin").setPicture(coin);
        tile.get<Label>("priceLabel").setText(numberAddThousandSeparator(double(item.price)));
        tile.onClick(item.tapped);
    }
}

// Folds or unfolds a section. Folding a long last one folds all, and scrolls to the start.
void ShopSections::toggle(int row, size_t items) {
    // erase returns 1 if the row was unfolded and 0 if not, so one call both tests and folds.
    if (!unfolded.erase(row)) {
        unfolded.insert(row);
    } else if (size_t(row) + 1 == sections.size() && items > LONG_SECTION) {
        // With four sections, folding row 3 with 7 items gets here (3 + 1 == 4, 7 > 6); with 6
        // items just that row is rebuilt.
        unfolded.clear();
        table->reload();
        return table->scrollToStart();
    }
    table->rebuild(row);
}
