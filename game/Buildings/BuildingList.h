// The kinds of buildings for a free slot, in the city or in the resource area. A row leads to the building's page, which says
// what is missing.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"

class BuildingList : public CommonTopPanel {
 public:
    explicit BuildingList(int posId);

    struct Row {
        int kind;
        bool condition;  // whether the required buildings have their levels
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
