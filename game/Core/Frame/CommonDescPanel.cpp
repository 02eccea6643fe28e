/*
 * Builds tables of texts from the building rules and lays them out as rows of a dialog.
 * openBuilding collects the tables, with a second one for the prison, and opens the panel; setup
 * later turns each table into a text and its rows. Column widths are computed once per table and
 * used for all its rows, so that the cells line up. Finally the list scrolls to the marked row, if
 * there is one.
 */
#include "game/Core/Frame/CommonDescPanel.h"

#include <algorithm>
#include <numeric>

#include "engine/ScrollView.h"
#include "game/Buffer/BufferFactory.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/Numbers.h"
#include "rules/Buildings.h"
#include "rules/Prison.h"

namespace {

using Row = std::vector<std::string>;

std::string shown(const rules::BuildingEffect& effect, double value) {
    return effect.ifPercentage ? DecimalToPercent(value) : numberAddThousandSeparator(value);
}

// Lists what each level protects: the same amount of each resource and, at the highest level, an amount of cash.
std::vector<Row> getStoreMoreInfo() {
    std::vector<Row> rows{{GetLanByKey("等级"), GetLanByKey("粮食"), GetLanByKey("木材"), GetLanByKey("石油"),
                           GetLanByKey("钢铁"), GetLanByKey("资金")}};
    for (auto& [level, info] : *rules::getTableById(rules::BUILDING_ID_STORE_HOUSE)) {
        // One value fills all four resource columns, so each row has six cells like the heading.
        std::string each = numberAddThousandSeparator(info.upGradePara.at(0));
        rows.push_back({std::to_string(level), each, each, each, each,
                        info.bonusPara.empty() ? "" : numberAddThousandSeparator(info.bonusPara.back())});
    }
    return rows;
}

// The bonus of a prison of the highest level, by the level of the player's best prisoner.
CommonDescPanel::Table getPrisonInfo(int level) {
    CommonDescPanel::Table table{GetLanByKey("监狱达到21级后额外奖励"),
                                 {{GetLanByKey("俘虏等级"), GetLanByKey("提高所有部队攻击力")}}};
    for (const auto& [id, band] : rules::prisonBuff) {
        table.rows.push_back({GetLanByKey(band.levelDesc), DecimalToPercent(rules::buffAmount(band.buffPara))});
        // Compares addresses, so `band` must be a reference into prisonBuff and not a copy. The id
        // becomes the number of the marked row, which fits while the ids count from 1 without
        // gaps, because row 0 is the heading.
        if (&band == rules::getCaptureBuff(level, BufferFactory::getPrisonerLevel())) table.choosen = id;
    }
    return table;
}

engine::Ref<engine::Node> makeRow(std::string_view look) {
    auto row = engine::Layout::load("commonBuildingTipScrollviewUnit2.lyt", {0, 0});
    for (const char* background : {"titleBg", "choosenBg", "evenBg", "oddBg"})
        row->get(background).setVisible(background == look);
    return row;
}

// Columns are as wide as their longest text, within limits, and share the spare width equally.
std::vector<float> columnWidths(const std::vector<Row>& rows, const engine::TextStyle& style, float width) {
    std::vector<float> widths;
    for (const Row& row : rows) {
        // A new column starts at 60, and clamping from its present width lets it grow but not
        // shrink, up to 340. Texts of 45, 120 and 500 in one column give 60, 120 and 340 in turn.
        widths.resize(std::max(widths.size(), row.size()), 60);
        for (size_t i = 0; i < row.size(); ++i) widths[i] = std::clamp(engine::Label::measure(row[i], style), widths[i], 340.f);
    }
    constexpr float margin = 12;
    float spare = (width - std::accumulate(widths.begin(), widths.end(), 0.f)) / float(widths.size());
    // The margin taken off here comes back as the gap in fillRow. For a width of 600, columns of
    // 60, 120 and 240 leave 60 spare for each and become 108, 168 and 288. If the columns are too
    // wide together, `spare` is negative and narrows them equally.
    for (float& column : widths) column += spare - margin;
    return widths;
}

void fillRow(engine::Node& row, const Row& cells, const std::vector<float>& widths, engine::TextStyle style, float width) {
    // The row's height is known only after every text has been wrapped to its column, so the
    // labels are placed in a second loop. A row is at least 52 high.
    float height = 52, x = 0, gap = (width - std::accumulate(widths.begin(), widths.end(), 0.f)) / float(widths.size());
    std::vector<engine::Label*> labels;
    for (size_t i = 0; i < cells.size(); ++i) {
        auto* label = row.make<engine::Label>("", style);
        label->setAlign(engine::Label::Align::middle);
        label->setMaxSize({widths[i], 0});
        label->setText(cells[i]);
        height = std::max(height, label->size().h + 16);
        labels.push_back(label);
    }
    row.setSize({width, height});
    // Each label is centred in its column plus gap. Widths of 108, 168 and 288 with a gap of 12
    // give centres at 60, 210 and 450. The increment reads the width of the current column before
    // `i` moves on.
    for (size_t i = 0; i < labels.size(); x += widths[i++] + gap) labels[i]->setPosition({x + (widths[i] + gap) / 2, height / 2});
}

}  // namespace

std::vector<Row> CommonDescPanel::getMoreInfo(int kind) {
    if (kind == rules::BUILDING_ID_STORE_HOUSE) return getStoreMoreInfo();
    const auto& building = rules::buildingList.at(kind);
    bool bonus = !building.bonus.title.empty();
    Row heading{GetLanByKey("等级")};
    for (auto& effect : building.effects) heading.push_back(GetLanByKey(effect.title));
    if (bonus) heading.push_back(GetLanByKey(building.bonus.title));

    std::vector<Row> rows{heading};
    for (auto& [level, info] : *rules::getTableById(kind)) {
        Row row{std::to_string(level)};
        // Adds a cell for each effect even if the level has no value for it, so that later cells
        // stay below their headings. A level without any values shows its own text in the first of
        // these cells.
        for (size_t i = 0; i < building.effects.size(); ++i) {
            std::string& effect = row.emplace_back();
            if (i < info.upGradePara.size()) effect = shown(building.effects[i], info.upGradePara[i]);
            else if (i == 0) effect = GetLanByKey(info.upGradeText);
        }
        if (bonus) row.push_back(info.bonusPara.empty() ? "" : shown(building.bonus, info.bonusPara.back()));
        rows.push_back(row);
    }
    return rows;
}

void CommonDescPanel::openBuilding(int kind, int level) {
    const auto& building = rules::buildingList.at(kind);
    // The level doubles as the number of the marked row, which is right while the levels in the
    // table run from 1 without gaps. Level 0 marks nothing.
    std::vector<Table> tables{{GetLanByKey(building.buildingDetails), getMoreInfo(kind), level}};
    if (kind == rules::BUILDING_ID_PRISON) tables.push_back(getPrisonInfo(level));
    UIViewLayer::open<CommonDescPanel>(GetLanByKey(building.buildingName), std::move(tables));
}

void CommonDescPanel::setup() {
    load("commonBuildingTipPanel.lyt");
    node<engine::Label>("tipTitleLabel").setText(title);
    auto& list = node<engine::ScrollView>("commonBuildingTipNode");
    engine::Node &content = list.content(), *mine = nullptr;
    float width = list.size().w;
    engine::Node* into = &node("headNode");  // the first text and the heading of its rows do not scroll
    for (const Table& table : tables) {
        auto text = engine::Layout::load("commonBuildingTipScrollviewUnit1.lyt", {width, 0});
        text->get<engine::Label>("commonTipLabel").setText(table.text);
        into->add(text);
        // More than five columns, as in the store house table with its six, get smaller text.
        float size = table.rows.at(0).size() > 5 ? 23 : 26;
        engine::TextStyle style{size, true, {65, 48, 14}}, heading{size - 2, true, {249, 246, 235}};
        auto widths = columnWidths(table.rows, style, width);
        for (int i = 0; i < int(table.rows.size()); ++i) {
            // Row 0 is the heading and is not marked, even if `choosen` is 0.
            bool chosen = i && i == table.choosen;
            const char* background = i % 2 ? "oddBg" : "evenBg";
            if (i == 0) background = "titleBg";
            if (chosen) background = "choosenBg";
            auto row = makeRow(background);
            fillRow(*row, table.rows[size_t(i)], widths, i ? style : heading, width);
            into->add(row);
            // From here on everything scrolls, including the text and heading of a second table.
            into = &content;
            // If two tables mark a row, the later one wins and is scrolled to.
            if (chosen) mine = row.get();
        }
    }
    if (!mine) return;
    // The area is three rows high, so that the neighbours above and below the marked row come into
    // view too.
    list.bringIntoView({0, mine->position().y - mine->size().h, width, mine->size().h * 3});
    // Scrolls so that the first visible row is complete.
    for (const auto& row : content.children()) {
        // Turns the row's y, counted from below, into its distance from the content's upper edge.
        // With an offset of 130 and rows starting at 96 and 148, the list moves to 148. The half
        // point absorbs rounding, so a row already at the edge is kept.
        float top = content.size().h - row->position().y - row->size().h;
        if (top > list.offset().y - .5f) return list.setOffset({0, top});
    }
}
