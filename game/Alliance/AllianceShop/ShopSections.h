// The list of the alliance's shop or of its catalogue: sections that fold, each with a grid of items. At first, only the first
// one is unfolded.
#pragma once

#include <functional>
#include <set>

#include "engine/TableView.h"
#include "rules/AllianceShop.h"

struct ShopTile {
    int item = 0;
    int64_t price = 0;
    std::string number;  // items in stock, or members who want the item
    bool marked = false;
    std::function<void()> tapped;
};

class ShopSections {
 public:
    using Tiles = std::function<std::vector<ShopTile>(const rules::AllianceSection&)>;
    void show(engine::TableView& table, bool rules::AllianceSection::*listed, std::string coin, Tiles tiles);
    void update() { table->reload(); }

 private:
    void fill(engine::Node& cell, int row);
    void toggle(int row, size_t items);

    engine::TableView* table = nullptr;
    std::vector<const rules::AllianceSection*> sections;
    std::set<int> unfolded;
    std::string coin;
    Tiles tiles;
};
