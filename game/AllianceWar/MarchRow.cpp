/*
 * Builds and updates the row of one march, shared by the rally page and the embassy. `look` gives
 * the list a key and a state to compare, `make` builds the whole row, and `showArrival` can later
 * renew just what depends on the time. Whether the troops are unfolded is kept in the list's user
 * data, not in the row, so a row built anew can restore it.
 */
#include "game/AllianceWar/MarchRow.h"

#include "engine/Layout.h"
#include "engine/Sprite.h"
#include "game/Common/Countdown.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/March/MarchTroop.h"
#include "rules/Alliance.h"
#include "rules/IconNames.h"
#include "rules/Marches.h"
#include "rules/Troops.h"
#include "rules/WorldMap.h"

using engine::Label, engine::Node;

namespace {

// Shows or hides the troops. `unfolded` is the row's user data, which has a value while they are shown.
void showFolding(Node& row, const std::any& unfolded) {
    row.get("lines").setVisible(unfolded.has_value());
    row.get("arrowSprite").setRotation(unfolded.has_value() ? 90 : 0);
}

}  // namespace

namespace MarchRow {

// The key names the march, and the state covers its data and its row number. If march 7 of user 42
// moves from row 1 to row 0, its key stays "42 7", but its state now begins with "0 " instead of
// "1 ", so the number on it can be renewed.
engine::TableView::RowState look(const msg::MarchInfo& march, int row) {
    return {fillText("%d %d", march.user_id(), march.march_id()), fillText("%d ", row) + march.SerializeAsString()};
}

engine::Ref<Node> make(const msg::MarchInfo& march, engine::TableView& list, int index) {
    auto row = engine::Layout::load("marchRow.lyt", list.size());
    const auto& sender = march.player_info();
    bool hasRank = rules::allianceRankDetails.find(sender.alliance_level());
    row->get<Label>("rankLabel").setText(std::to_string(index + 1));
    row->get("AllianceRank").setVisible(hasRank);
    if (hasRank) row->get<engine::Sprite>("AllianceRank").setPicture(fillText("commonIcon_rank_%d.png", sender.alliance_level()));
    row->get<Label>("playerNameLabel").setText(getAbbr(sender.alliance_abbr()) + sender.name());
    const char* caption = rules::isReinforcement(march.march_type()) ? "增援部队:" : "集结部队:";
    row->get<Label>("troopNumberLabel")
        .setText(GetLanByKey(caption) + numberAddThousandSeparator(double(rules::getTroopNumber(march))));

    Node& lines = row->get("lines");
    for (auto [kind, num] : rules::getTroops(march)) {
        Node& line = *lines.add(engine::Layout::load("troopDetailsUnit2.lyt", lines.size()));
        const auto& troop = rules::troopConfig.at(kind);
        // The count includes the line just added: if `lines` was empty, the first line gives 1 and
        // shows the background, the second gives 2 and hides it.
        line.get("evenBg").setVisible(lines.children().size() % 2);
        line.get<engine::Sprite>("troopIcon").setPicture(fillText(rules::COMMON_SOLDIER_ICON, troop.troopIcon));
        line.get<Label>("troopNameLabel").setText(GetLanByKey(troop.troopName));
        line.get<Label>("troopAmountLabel").setText(numberAddThousandSeparator(double(num)));
    }
    showArrival(*row, march);
    showFolding(*row, list.userData(index));
    return row;
}

void showArrival(Node& row, const msg::MarchInfo& march) {
    // A march that is not walking, or has no time left to report, gets zero seconds, which hides
    // the bar and the waiting label.
    auto left =
        rules::isWalking(march.march_type()) ? MarchTroop(march).getLeftTime().value_or(rules::TimeLeft{}) : rules::TimeLeft{};
    row.get("marchProgressBg").setVisible(left.seconds > 0);
    row.get("resinforceStatus").setVisible(left.seconds <= 0);

    // The bar empties on the way to a city, and fills on the way to the headquarters. Until the troops arrive, the label takes
    // the place of the embassy's button to send them home.
    bool toHeadquarters = rules::Place(march.dest()).isHeadquarters();
    row.get("waitingLabel").setVisible(left.seconds > 0 && rules::isReinforcement(march.march_type()) && !toHeadquarters);
    // A share of 0.25 is passed on as 0.25 toward the headquarters and as 0.75 toward a city.
    showTimeLeft(row.get("marchProgressBg"), double(left.seconds), toHeadquarters ? left.share : 1 - left.share);
}

void toggle(engine::TableView& list, int row) {
    std::any& unfolded = list.userData(row);
    // Only the presence of a value counts, so `true` is just a filler.
    unfolded = unfolded.has_value() ? std::any() : std::any(true);
    // The row must have a cell at this moment, as a tapped row does.
    showFolding(*list.cell(row), unfolded);
}

}  // namespace MarchRow
