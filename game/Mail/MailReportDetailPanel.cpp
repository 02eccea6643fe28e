/*
 * Turns a battle report into a flat list of rows and shows them in a table. addSide() goes through
 * the players of one side, and addUnits() adds a title and a row for each kind of unit. A row
 * holds its layout, texts and icon, so the table can build a cell from the index alone. The number
 * of rows is passed once, so they must all be added before setRows().
 */
#include "game/Mail/MailReportDetailPanel.h"

#include <map>

#include "engine/Sprite.h"
#include "engine/TableView.h"
#include "game/Core/CCTranslater.h"
#include "game/Mail/DataReader/Readers.h"

using MailWords::count;

void MailReportDetailPanel::setup() {
    load("mailReportDetailsPanel.lyt");
    rows.push_back({"mailReportUnit1.lyt", {{"titleLabel", GetLanByKey("进攻者")}}});
    if (againstRebels) {
        LooseJson detail = report["attackerDetail"];
        addUnits(MailWords::playerLabel(report["attackerPlayerInfo"]), rules::troopConfig, detail["selfSurvivedTroops"],
                 detail["selfKilledTroops"]);
        rows.push_back({"mailReportUnit5.lyt"});
    } else {
        addSide(true);
        rows.push_back({"mailReportUnit1.lyt", {{"titleLabel", GetLanByKey("防守者")}}});
        addSide(false);
    }
    auto& list = node<engine::TableView>("battleDetailsNode");
    list.setRows(int(rows.size()), engine::TableView::Make([this, &list](int index) {
                     const Row& row = rows[size_t(index)];
                     auto cell = engine::Layout::load(row.layout, list.size());
                     for (auto& [name, text] : row.texts) cell->get<engine::Label>(name).setText(text);
                     if (!row.troopIcon.empty()) cell->get<engine::Sprite>("troopIcon").setPicture(row.troopIcon);
                     if (row.hidden) cell->get<engine::Node>(row.hidden).setVisible(false);
                     return cell;
                 }));
}

void MailReportDetailPanel::addSide(bool attacker) {
    LooseJson side = BattleReader::getSide(report, attacker);
    bool atCity = !attacker && report["battleTotalResult"]["inStrongHold"].flag();
    for (const auto& member : side["userDetailResult"].members()) {
        LooseJson detail = member.second;
        std::string name = detail["name"].text();
        // Adds a line such as name + "摧毁部队数量:" + count; `number` is the key of the count in this
        // player's details.
        auto sumUp = [&](const std::string& what, const char* number) {
            rows.push_back({"mailReportUnit4.lyt", {{"troopLeftLabel", name + what + count(detail[number])}}});
        };
        addUnits(name, rules::troopConfig, detail["selfSurvivedTroops"], detail["selfKilledTroops"]);
        bool hasTraps = !detail["selfSurvivedTraps"].elements().empty() || !detail["selfDestroyedTraps"].elements().empty();
        // Traps get rows only for a defence in the stronghold, and only under the member whose id
        // is that of the side itself.
        if (hasTraps && atCity && detail["userId"].number() == side["userId"].number())
            addUnits(GetLanByKey("防守城防"), rules::trapConfig, detail["selfSurvivedTraps"], detail["selfDestroyedTraps"]);
        sumUp(GetLanByKey("摧毁部队数量:"), "enemyKilledTroopsNum");
        if (attacker) sumUp(GetLanByKey("摧毁城防数量:"), "enemyDestroyedTrapsNum");
    }
}

void MailReportDetailPanel::addUnits(const std::string& title, const rules::Table<rules::UnitKind>& table, LooseJson survived,
                                     LooseJson fallen) {
    rows.push_back({"mailReportUnit2.lyt", {{"playerNameLabel", title}}});
    // Joins both lists by id, since a kind may be in just one of them. Survivors {1: 50} and
    // fallen {1: 20, 2: 5} give the rows 50/20 and, for kind 2, an empty value/5. The map also
    // sorts the rows by id.
    std::map<int, std::pair<LooseJson, LooseJson>> kinds;
    for (LooseJson entry : survived.elements()) kinds[entry["id"].id()].first = entry["num"];
    for (LooseJson entry : fallen.elements()) kinds[entry["id"].id()].second = entry["num"];
    bool odd = false;
    for (auto& [id, numbers] : kinds) {
        odd = !odd;
        auto unit = MailWords::unitRow(table, id, "");
        rows.push_back({"mailReportUnit3.lyt",
                        {{"troopTypeNameLabel", unit.name},
                         {"troopLeftLabel", count(numbers.first)},
                         {"troopKilledLabel", count(numbers.second)}},
                        odd ? "evenBg" : "oddBg",
                        unit.icon});
    }
}
