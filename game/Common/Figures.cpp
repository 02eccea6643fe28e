/*
 * Adds titled blocks of captions and values to a column, and can derive the lines from a rules
 * table. getFigures() gives each value an outlet name made from its row's id, such as "line7", by
 * which the label can be found later. showFigure() then changes the text and picks the colour
 * again.
 */
#include "game/Common/Figures.h"

#include "engine/Layout.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/Effects.h"

using engine::Label;

namespace {

constexpr engine::Color GAIN{47, 109, 29}, NOTHING{107, 86, 40};  // `good` and `inkSoft` of the theme

}  // namespace

void showFigure(Label& label, const std::string& value) {
    label.setText(value);
    // A value without any digit from 1 to 9 counts as nothing: "+0.0%" does, "+0.5%" doesn't.
    setTextColor(label, value.find_first_of("123456789") == std::string::npos ? NOTHING : GAIN);
}

void addFigures(engine::Node& column, const std::string& title, const std::vector<Figure>& figures) {
    auto block = engine::Layout::load("figures.lyt", {column.size().w, 0});
    block->get<Label>("sectionLabel").setText(title);
    engine::Node& lines = block->get("lines");
    for (const Figure& figure : figures) {
        auto line = engine::Layout::load("figuresLine.lyt", lines.size());
        // Counts the lines already added, so the second, fourth and so on get the background.
        line->get("evenBg").setVisible(lines.children().size() % 2);
        line->get<Label>("titleLabel").setText(figure.caption);
        Label& value = line->get<Label>("paraLabel");
        showFigure(value, figure.value);
        // The label loses its layout name here, so "paraLabel" must be looked up before.
        if (!figure.outlet.empty()) value.setName(figure.outlet);
        lines.add(line);
    }
    lines.setVisible(!figures.empty());
    column.add(block);
}

std::vector<Figure> getFigures(const rules::Table<rules::InforLine>& lines, int tabId, const FigureOf& valueOf) {
    std::vector<Figure> figures;
    for (const auto& [id, line] : lines)
        if (line.tabId == tabId) figures.push_back({GetLanByKey(line.InforName), valueOf(line), "line" + std::to_string(id)});
    return figures;
}
