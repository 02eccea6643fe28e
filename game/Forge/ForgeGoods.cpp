/*
 * Turns table rows and the player's stock into what the forge's pages show. Materials, medals and
 * equipment are first brought into the common form of ForgeGood, which a frame can draw; units add
 * names and counts to a frame, and a grid arranges units in rows. The functions keep no state
 * between calls: whatever a list needs for drawing later is owned by the closures handed to it.
 * Buffs take a separate path, from merging to one line of text each.
 */
#include "game/Forge/ForgeGoods.h"

#include <algorithm>

#include "engine/Button.h"
#include "engine/Layout.h"
#include "engine/TableView.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Data/CommaderData.h"
#include "game/Data/EquipMaterialGemHelper.h"
#include "proto/equipment.pb.h"
#include "rules/BuffDescIdConfig.h"

using engine::Label, engine::Node, engine::Sprite;

namespace {

constexpr int64_t MOST_SHOWN = 99;

// Sets all parts of the frame, including the hidden ones, so nothing remains of what it showed
// before. The medals are switched off here, and showPiece has to switch them on again afterwards.
void dress(Node& frame, const std::string& ground, const std::string& icon) {
    frame.get<Sprite>("iconBg").setPicture(ground, true);
    auto& picture = frame.get<Sprite>("icon");
    picture.setVisible(!icon.empty());
    if (!icon.empty()) picture.setPicture(icon);
    frame.get("equipGemNode").setVisible(false);
}

// Builds the text's key from the type and the leading parameters: resProdution with a first
// parameter of 3 looks up INCREASE_3_PRODUCE. A type without a case, or a key without a text,
// gives an empty name.
std::string buffName(const rules::EquipmentBuff& buff) {
    using rules::BuffDescIdConfig;
    auto key = [&](size_t i) { return int(buff.para.at(i)); };
    const rules::BufferString* text = nullptr;
    switch (buff.type) {
        case BuffDescIdConfig::buildingSpeed:
            return GetLanByKey("提高建造速度");
        case BuffDescIdConfig::researchSpeed:
            return GetLanByKey("提高科研速度");
        case BuffDescIdConfig::resProdution:
            text = rules::BufferStrings.find(fillText("INCREASE_%d_PRODUCE", key(0)));
            break;
        case BuffDescIdConfig::troopAndTrapAbility:
            text = rules::BufferStrings.find(fillText("INCREASE_%d_%d", key(0), key(1)));
            break;
    }
    return text ? GetLanByKey(text->cn) : "";
}

// The last parameter is the amount and is left out of the comparison: {2, 5, 0.1} and {2, 5, 0.05}
// match, {2, 6, 0.1} does not. Buffs without parameters match nothing, which also keeps the access
// to the last one valid for callers that add up.
bool areOfAKind(const rules::EquipmentBuff& a, const rules::EquipmentBuff& b) {
    return a.type == b.type && !a.para.empty() && a.para.size() == b.para.size() &&
           std::equal(a.para.begin(), a.para.end() - 1, b.para.begin());
}

}  // namespace

ForgeGood ForgeGood::of(COMBINE_TYPE kind, int id) {
    if (kind == COMBINE_TYPE::GEM) {
        const auto& row = rules::gem.at(id);
        // A medal's level serves as its quality, so it also selects the background of the frame.
        return {GetLanByKey(row.gemName), GetLanByKey(row.gemDesc), row.gemIcon, row.gemLevel, row.combineId};
    }
    const auto& row = rules::material.at(id);
    return {GetLanByKey(row.materialName), GetLanByKey("合成装备的材料"), row.icon, row.materialQuality, row.combineId};
}

ForgeGood ForgeGood::equipment(int equipId) {
    const auto& row = rules::equipment.at(equipId);
    // The id for combining stays 0, as equipment has no next better one here.
    return {GetLanByKey(row.equipName), GetLanByKey(row.equipDesc), row.equipIcon, row.property};
}

namespace ForgeGoods {

std::vector<rules::Amount> stock(COMBINE_TYPE kind) {
    return kind == COMBINE_TYPE::GEM ? EquipMaterialGemHelper::sortGemByTypeandLv()
                                     : EquipMaterialGemHelper::sortMatiralByQandId();
}

// Widens the ids to 64 bits, the type that a grid uses for the instance ids of equipment too.
std::vector<int64_t> idsOf(const std::vector<rules::Amount>& stock) {
    std::vector<int64_t> ids;
    for (const auto& each : stock) ids.push_back(each.id);
    return ids;
}

int64_t owned(COMBINE_TYPE kind, int id) {
    return kind == COMBINE_TYPE::GEM ? EquipMaterialGemHelper::getGemsNumById(id)
                                     : EquipMaterialGemHelper::getMaterialNumById(id);
}

void showFrame(Node& frame, const ForgeGood& good) { dress(frame, fillText("item_itemBg_%d.png", good.quality), good.icon); }
void showEmpty(Node& frame, const std::string& silhouette) { dress(frame, "forge_slot.png", silhouette); }

void showPiece(Node& frame, const msg::EquipmentBean& piece) {
    showFrame(frame, ForgeGood::equipment(piece.id()));
    // Must come first, because drawing the frame hides the medals.
    frame.get("equipGemNode").setVisible(true);
    for (int socket = 1; socket <= rules::GEM_SOCKETS; ++socket) {
        int gemId = rules::getGemIn(piece, socket);
        auto& medal = frame.get<Sprite>(fillText("gem%d", socket));
        // An id of 0 means an empty socket, whose picture is hidden and left unset.
        medal.setVisible(gemId);
        if (gemId) medal.setPicture(rules::gem.at(gemId).gemIcon);
    }
}

void showStockUnit(Node& unit, COMBINE_TYPE kind, rules::Amount stock) {
    ForgeGood good = ForgeGood::of(kind, stock.id);
    showFrame(unit, good);
    unit.get<Label>("equipmentNameLabel").setText(good.name);
    unit.get<Label>("itemLvLabel").setText(levelText(good.quality));
    unit.get("itemCountBg").setVisible(true);
    // A count of 99 is written out, 100 becomes "99+".
    unit.get<Label>("itemCountLabel").setText(stock.num > MOST_SHOWN ? "99+" : std::to_string(stock.num));
}

void showPieceUnit(Node& unit, const msg::EquipmentBean& piece) {
    const auto& row = rules::equipment.at(piece.id());
    showPiece(unit, piece);
    unit.get<Label>("equipmentNameLabel").setText(GetLanByKey(row.equipName));
    unit.get<Label>("itemLvLabel").setText(levelText(row.equipLevel));
    unit.get("equippedIcon").setVisible(CommaderData::isEquipOnDress(piece.instance_id()));
}

void showGrid(engine::TableView& list, Grid grid) {
    // Each row is identified by the ids of its units: five ids in four columns give "5 6 7 8 " and
    // "9 ". The space keeps 1, 23 apart from 12, 3.
    engine::TableView::Keys rows;
    for (size_t i = 0; i < grid.ids.size(); ++i) {
        if (i % grid.columns == 0) rows.emplace_back();
        rows.back() += std::to_string(grid.ids[i]) + " ";
    }
    // The function takes over the grid, because the table calls it whenever it draws a cell, long
    // after this call has returned.
    list.updateRows(std::move(rows), [grid = std::move(grid)](Node& cell, int row) {
        for (size_t column = 0; column < grid.columns; ++column) {
            auto& unit = cell.get<engine::Button>(fillText("unit%d", column + 1));
            // With four columns, row 2 and column 1 show entry 9.
            size_t index = size_t(row) * grid.columns + column;
            // The last row may be only partly filled. Its remaining buttons are hidden and
            // skipped, since there is no entry for them to show.
            unit.setVisible(index < grid.ids.size());
            if (index >= grid.ids.size()) continue;
            grid.show(unit, index);
            unit.onClick([tapped = grid.tapped, index] { tapped(index); });
        }
    });
}

std::vector<rules::EquipmentBuff> mergedBuffs(const msg::EquipmentBean& piece) {
    std::vector<rules::EquipmentBuff> merged;
    // Adds the amount to an earlier buff of the same kind, or appends the buff: 0.1 from the piece
    // and 0.05 from a medal become one entry of 0.15. The entries are copies, so the tables stay
    // unchanged.
    auto add = [&](const rules::EquipmentBuff& buff) {
        auto same = std::ranges::find_if(merged, [&](const auto& other) { return areOfAKind(buff, other); });
        if (same == merged.end()) merged.push_back(buff);
        else same->para.back() += buff.para.back();
    };
    // The piece's own buffs go first and thus lead the list; medals only raise them or add to the
    // end.
    for (const auto& buff : rules::equipment.at(piece.id()).buffs) add(buff);
    for (const auto& socket : piece.inner_gem_grid())
        if (const auto* medal = rules::gem.find(socket.gem_id())) add(medal->buff);  // a socket in the list may be empty
    return merged;
}

void showBuffs(Node& lines, const std::vector<rules::EquipmentBuff>& buffs) {
    lines.removeChildren();
    for (size_t i = 0; i < buffs.size(); ++i) {
        auto line = engine::Layout::load("equipmentRecipeUnit5.lyt", lines.size());
        line->setName(fillText("buff%d", i + 1));
        // Shades every other line, starting with the first.
        line->get("oddBg").setVisible(i % 2 == 0);
        line->get<Label>("buffNameLabel").setText(buffName(buffs[i]));
        line->get<Label>("buffParaLabel").setText(DecimalToPercent(rules::buffAmount(buffs[i].para)));
        lines.add(line);
    }
}

void showOdds(Node& row, const rules::QualityOdds& odds, int marked) {
    for (int quality = 1; quality <= rules::EQUIP_QUALITY_NUM; ++quality) {
        // Odds are whole numbers out of rules::CERTAIN, and quality 1 is at index 0. The cast
        // avoids an integer division, which would turn every chance below certainty into 0.
        row.get<Label>(fillText("possibility_%d", quality))
            .setText(DecimalToPercent(double(odds[size_t(quality - 1)]) / rules::CERTAIN));
        // A mark of 0 equals none of the qualities, so all marks are hidden.
        row.get(fillText("choose_%d", quality)).setVisible(quality == marked);
    }
}

}  // namespace ForgeGoods
