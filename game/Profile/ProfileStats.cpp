/*
 * Shows statistics and their headings in a table and formats their values. showStats gives the
 * table its own copy of the list, while refreshStats works on the caller's copy and touches only
 * entries with a `live` function. Both copies must agree row by row.
 */
#include "game/Profile/ProfileStats.h"

#include "game/Common/StatLines.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "rules/Statistics.h"

using engine::Label;

void showStats(engine::TableView& list, std::vector<ProfileStat> stats) {
    // Counted before the list is moved into the function below, which leaves the parameter without
    // its entries.
    int rows = int(stats.size());
    list.setRows(rows, [&list, stats = std::move(stats)](int row) {
        const ProfileStat& stat = stats[size_t(row)];
        bool isHeading = stat.value.empty() && !stat.live;
        auto cell = engine::Layout::load(isHeading ? "factHead.lyt" : "figuresLine.lyt", {list.size().w, 0});
        cell->get<Label>(isHeading ? "sectionLabel" : "titleLabel").setText(stat.label);
        if (isHeading) return cell;
        showStatValue(cell->get<Label>("paraLabel"), stat.live ? stat.live() : stat.value);
        cell->get("evenBg").setVisible(row % 2 == 0);
        return cell;
    });
}

void refreshStats(engine::TableView& list, const std::vector<ProfileStat>& stats) {
    // A row that has no cell at the moment is skipped; it calls `live` anyway when its cell is
    // made.
    for (size_t row = 0; row < stats.size(); ++row)
        if (engine::Node* cell = stats[row].live ? list.cell(int(row)) : nullptr)
            showStatValue(cell->get<Label>("paraLabel"), stats[row].live());
}

std::string placeText(int64_t place) {
    return place == rules::UNRANKED ? GetLanByKey("暂无排名") : numberAddThousandSeparator(double(place + 1));
}

std::string statisticText(const std::string& property, int64_t point) {
    // The points of this one property are seconds and become a duration; others are plain numbers.
    return property == rules::WONDER_OCCUPY_TIME ? CCTimeDate::secondToStringWithDHMS(double(point))
                                                 : numberAddThousandSeparator(double(point));
}
