// What the player can build on a free tile, in the city or in the resource area. A row leads to the page of its kind, which says
// what is missing; only a kind that may stand once and does is left out.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"

class BuildingList : public CommonTopPanel {
 public:
    explicit BuildingList(int posId);

    struct Row {
        int kind;
        bool condition;  // the buildings that it takes are there
    };
    std::vector<Row> getList() const;

 private:
    void setup() override;
    void refresh() override;
    engine::Node* outlet(std::string_view name) override;
    void fill(engine::Node& cell, const Row& row);
    void goToBuildingPanel(int kind);

    const int posId;
    const bool urban;
    std::vector<Row> rows;
};
