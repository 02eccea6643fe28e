/*
 * Turns the level table of a building into lines of title and value, once, when the page opens.
 * Row 0 of the table holds the titles and row n the values of level n. The building must exist at
 * that moment, as it is read without a check.
 */
#include "game/Buildings/EffectPanel.h"

#include "engine/Layout.h"
#include "game/Core/Frame/CommonDescPanel.h"
#include "game/Data/BuildingDataHelper.h"
#include "proto/building.pb.h"

namespace {

// Where a level changes nothing, what an earlier one brought still holds.
std::string valueAt(const std::vector<std::vector<std::string>>& table, int level, size_t column) {
    while (level && table[size_t(level)][column].empty()) --level;
    // With "10%" at level 3 and blanks at 4 and 5, level 5 yields "10%". Stopping at 0 keeps the
    // title row from being taken for a value.
    return level ? table[size_t(level)][column] : "";
}

}  // namespace

void EffectPanel::setup() {
    load("effectPanel.lyt");
    const auto& building = *BuildingDataHelper::getBuildingByPosId(posId);
    int kind = building.config_id(), level = building.level();
    auto table = CommonDescPanel::getMoreInfo(kind);
    auto& lines = node("lines");
    // Starts at 1, as the first column is not shown as an effect. Columns without a value up to
    // this level get no line.
    for (size_t column = 1; column < table[0].size(); ++column) {
        std::string value = valueAt(table, level, column);
        if (value.empty()) continue;
        auto line = engine::Layout::load("effectLine.lyt", lines.size());
        line->find<engine::Label>("titleLabel")->setText(table[0][column]);
        line->find<engine::Label>("valueLabel")->setText(value);
        lines.add(line);
    }
    lines.setVisible(!lines.children().empty());
    node<engine::Button>("upgradeCenterBtn").onClick([kind, level] { CommonDescPanel::openBuilding(kind, level); });
}
