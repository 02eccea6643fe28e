/*
 * Fills a table with labelled facts under headings, and later rewrites in place just the lines
 * whose text comes from a function. The row number is the only link between a fact and its cell,
 * so the list given to refreshFacts needs the same order and length as the one given to showFacts.
 */
#include "game/Profile/FactList.h"

#include "game/Common/Figures.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "rules/Statistics.h"

using engine::Label;

void showFacts(engine::TableView& list, std::vector<Fact> facts) {
    int rows = int(facts.size());
    list.setRows(rows, [&list, facts = std::move(facts)](int row) {
        const Fact& fact = facts[size_t(row)];
        // A fact with neither a text nor a function counts as a heading and gets the other layout,
        // which is filled with the label alone.
        bool isHeading = fact.value.empty() && !fact.live;
        auto cell = engine::Layout::load(isHeading ? "factHead.lyt" : "figuresLine.lyt", {list.size().w, 0});
        cell->get<Label>(isHeading ? "sectionLabel" : "titleLabel").setText(fact.label);
        if (isHeading) return cell;
        showFigure(cell->get<Label>("paraLabel"), fact.live ? fact.live() : fact.value);
        cell->get("evenBg").setVisible(row % 2 == 0);
        return cell;
    });
}

void refreshFacts(engine::TableView& list, const std::vector<Fact>& facts) {
    for (size_t row = 0; row < facts.size(); ++row)
        if (engine::Node* cell = facts[row].live ? list.cell(int(row)) : nullptr)
            showFigure(cell->get<Label>("paraLabel"), facts[row].live());
}

std::string placeText(int64_t place) {
    // UNRANKED is tested before 1 is added, so it never turns into a number; place 0 is shown as
    // 1.
    return place == rules::UNRANKED ? GetLanByKey("暂无排名") : numberAddThousandSeparator(double(place + 1));
}

std::string statisticText(const std::string& property, int64_t point) {
    return property == rules::WONDER_OCCUPY_TIME ? CCTimeDate::secondToStringWithDHMS(double(point))
                                                 : numberAddThousandSeparator(double(point));
}
