/*
 * Builds a titled block from a layout, adds a line for each stat and appends the block to a
 * column. `getStatLines` can prepare the stats from a rules table, and the outlet names it gives
 * let callers find a value's label later.
 */
#include "game/Common/StatLines.h"

#include "engine/Layout.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/Effects.h"

using engine::Label;

namespace {

constexpr engine::Color GAIN{47, 109, 29}, PLAIN{107, 86, 40};  // `good` and `inkSoft` of the theme

}  // namespace

void showStatValue(Label& label, const std::string& value) {
    label.setText(value);
    // "+0.5%" is green because of its 5, while "0.0%" has no such digit and stays plain.
    setTextColor(label, value.starts_with('-') || value.find_first_of("123456789") == std::string::npos ? PLAIN : GAIN);
}

void addStatLines(engine::Node& column, const std::string& title, const std::vector<StatLine>& stats) {
    auto block = engine::Layout::load("figures.lyt", {column.size().w, 0});
    block->get<Label>("sectionLabel").setText(title);
    engine::Node& lines = block->get("lines");
    for (const StatLine& stat : stats) {
        auto line = engine::Layout::load("figuresLine.lyt", lines.size());
        // Counted before the line is added: the first line sees 0 and has no background, the
        // second sees 1 and shows it.
        line->get("evenBg").setVisible(lines.children().size() % 2);
        line->get<Label>("titleLabel").setText(stat.caption);
        Label& value = line->get<Label>("paraLabel");
        showStatValue(value, stat.value);
        // Renamed last, as the label is looked up by its layout name above.
        if (!stat.outlet.empty()) value.setName(stat.outlet);
        lines.add(line);
    }
    lines.setVisible(!stats.empty());
    column.add(block);
}

std::vector<StatLine> getStatLines(const rules::Table<rules::InforLine>& lines, int tabId, const StatOf& valueOf) {
    std::vector<StatLine> stats;
    for (const auto& [id, line] : lines)
        if (line.tabId == tabId) stats.push_back({GetLanByKey(line.InforName), valueOf(line), "line" + std::to_string(id)});
    return stats;
}
