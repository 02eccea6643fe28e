/*
 * Builds the rows of the event pages: each function loads a layout, fills its labels and pictures
 * and returns the row for the caller to add. Prizes pass through thingsOf(), which turns ids and
 * counts into names, icons and prices; worthOf() then sums them up and addLine() makes a line for
 * each thing in the card. The functions keep no state between calls, so a row shows the values of
 * the moment it was built, unless the caller updates it as with showPhase().
 */
#include "game/Event/EventRows.h"

#include "engine/Button.h"
#include "engine/Layout.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "proto/requests/Event.h"
#include "rules/AllianceGifts.h"
#include "rules/IconNames.h"
#include "rules/Items.h"

using engine::Label, engine::Node, engine::Sprite, rules::EntrantKind;

namespace {

constexpr float BAR_FILLS_IN = .6f;  // seconds

struct Thing {
    std::string name, icon;
    int64_t count, price;
};

// Returns what a prize contains, without ids that the tables lack.
std::vector<Thing> thingsOf(EntrantKind entrants, const rules::Prize& prize) {
    std::vector<Thing> things;
    for (const auto& [id, count] : prize) {
        // The entrants decide which table an id belongs to: chests for alliances, items for
        // players. The same id can therefore mean different things, and callers must pass the
        // entrants that the prize was made for. Chests get the price 0, which worthOf() never
        // reads.
        if (entrants == EntrantKind::alliance) {
            if (const auto* chest = rules::chestConfig.find(id))
                things.push_back({GetLanByKey(chest->chestName), chest->giftIcon, count, 0});
        } else if (const auto* item = rules::itemConfig.find(id)) {
            things.push_back({GetLanByKey(item->itemName), item->itemIcon, count, item->price});
        }
    }
    return things;
}

std::string worthOf(EntrantKind entrants, const std::vector<Thing>& things) {
    if (entrants == EntrantKind::alliance) return GetLanByKey("无价物品");
    int64_t gold = 0;
    // Two items at 50 gold and three at 10 give 2 * 50 + 3 * 10 = 130. Ids that thingsOf() left
    // out add nothing, and an empty prize is worth 0.
    for (const Thing& thing : things) gold += thing.price * thing.count;
    return GetLanByKey("价值%s金币", numberAddThousandSeparator(double(gold)));
}

Node& addLine(Node& card, const char* layout) {
    Node& lines = card.get("itemNode");
    // The new line belongs to the card, and the caller fills it through the returned reference.
    return *lines.add(engine::Layout::load(layout, lines.size()));
}

}  // namespace

namespace EventRows {

engine::Color colorOf(const EventHelper::Phase& phase) {
    return phase.preparing ? engine::Color{130, 245, 100} : engine::Color{255, 116, 96};
}

void showPhase(Label& time, const EventHelper::Phase& phase) {
    time.setText(CCTimeDate::secondToString(phase.left));
    time.setColor(colorOf(phase));
}

Row title(const std::string& text) {
    Row row = engine::Layout::load("sectionHead.lyt");
    row->get<Label>("sectionLabel").setText(text);
    return row;
}

Row text(const std::string& text) {
    Row row = engine::Layout::load("eventUnit7.lyt");
    row->get<Label>("kingdomEventRewardDesc").setText(text);
    return row;
}

Row button(const std::string& name, const std::string& text, std::function<void()> tapped) {
    Row row = engine::Layout::load("eventUnit10.lyt");
    auto& button = row->get<engine::Button>("rewardDetailsBtn");
    // The button is looked up by its name in the layout and then renamed, so that several buttons
    // of this kind on a page can be told apart. The lookup has to come before the renaming.
    button.setName(name);
    button.setText(text);
    button.onClick(std::move(tapped));
    return row;
}

Row action(const rules::PointAction& action) {
    Row row = engine::Layout::load("eventUnit2.lyt");
    row->get<Label>("getPointsTypeLabel").setText(GetLanByKey(action.typeDesc));
    row->get<Label>("pointsRewardedLabel").setText(std::to_string(action.value));
    return row;
}

Row member(const msg::EventMember& member) {
    Row row = engine::Layout::load("eventMemberUnit.lyt");
    row->get<Label>("name").setText(member.user_name());
    row->get<Label>("countLabel").setText(numberAddThousandSeparator(double(member.points())));
    return row;
}

Row target(EntrantKind entrants, int number, const rules::EventTarget& target, int64_t points) {
    Row row = engine::Layout::load("eventUnit4.lyt");
    auto things = thingsOf(entrants, target.prize);
    // The captions are numbered the other way round from the targets. With three captions, target
    // 1 gets caption 3 + 1 - 1 = 3 and target 3 gets caption 1. The number must lie between 1 and
    // the count of captions, or the key is outside the table.
    int caption = int(rules::rewardDescLabel.size()) + 1 - number;
    row->get<Label>("rewardDescLabel").setText(GetLanByKey(rules::rewardDescLabel.at(caption).value));
    row->get<Label>("valueDescLabel").setText(worthOf(entrants, things));
    row->get<Label>("pointNeededLabel").setText(numberAddThousandSeparator(double(target.points)));
    // Reaching a target exactly counts as success: 500 points meet a target of 500.
    row->get<Sprite>("rewardIcon").setPicture(points >= target.points ? "condition_yes.png" : "condition_wrong.png");
    for (const Thing& thing : things) {
        Node& line = addLine(*row, "eventUnit12.lyt");
        line.get<Sprite>("itemIcon").setPicture(thing.icon);
        line.get<Label>("itemNameAndCountLabel").setText(counted(thing.name, double(thing.count)));
    }
    return row;
}

Row prize(EntrantKind entrants, const std::string& caption, const rules::Prize& prize) {
    Row row = engine::Layout::load("eventUnit8.lyt");
    auto things = thingsOf(entrants, prize);
    row->get<Label>("rewardTitleLabel").setText(caption);
    row->get<Label>("leaderValueDescLabel").setText(worthOf(entrants, things));
    for (bool odd = true; const Thing& thing : things) {
        Node& line = addLine(*row, "eventUnit9.lyt");
        // std::exchange returns the old value and stores its opposite, so the background shows on
        // the first, third and fifth line and is hidden on those between.
        line.get("eventBgOdd").setVisible(std::exchange(odd, !odd));
        line.get<Sprite>("icon").setPicture(thing.icon);
        line.get<Label>("name").setText(thing.name);
        line.get<Label>("countLabel").setText(countText(double(thing.count)));
    }
    return row;
}

void showPointsBar(Node& row, int64_t points, std::span<const rules::EventTarget> targets) {
    constexpr int last = 2;
    // The bar has places for exactly three targets, and the indexes below rely on that. This
    // return also covers an empty list. The node is never made visible again here, so the function
    // expects a freshly loaded row.
    if (targets.size() != last + 1) return row.get("pointsNode").setVisible(false);
    auto [fill, passed] = rules::pointsBar(points, {targets[0].points, targets[1].points, targets[last].points});
    auto write = [&](int label, int target) {
        row.get<Label>("pointsLabel" + std::to_string(label)).setText(numberAddThousandSeparator(double(targets[target].points)));
    };
    // Mark 1 appears once one target is passed and mark 2 once two are. Their labels show targets
    // 0 and 1, as labels count from 1 and the span from 0.
    for (int mark : {1, 2}) {
        row.get("eventTarget" + std::to_string(mark)).setVisible(passed >= mark);
        write(mark, mark - 1);
    }
    // The third label shows the next target to reach: with none passed the first, with one passed
    // the second, with two the third. When all three are passed, the minimum keeps the index at 2,
    // inside the span.
    write(3, std::min(passed, last));

    auto& bar = row.get<engine::ProgressBar>("pointsBar");
    // The picture changes when the third target is passed too, that is, when `passed` is 3.
    bar.setPicture(passed > last ? rules::PROGRESS_BAR_ICON_HOSPITAL : rules::PROGRESS_BAR_ICON, true);
    bar.animateTo(float(fill), BAR_FILLS_IN);
}

}  // namespace EventRows
