/*
 * Turns jobs and marches into rows of a scroll view and keeps their nodes in step with the data. A
 * refresh gathers the items, cuts them to three while the list is folded, removes rows whose key
 * is gone, then finds or creates a row for each item, fills it and arranges them all. The key,
 * used as the node's name, ties an item to its row in all these steps, so two items must not share
 * one.
 */
#include "game/GameLayer/TimeList.h"

#include <algorithm>

#include "engine/Layout.h"
#include "engine/ScrollView.h"
#include "game/Core/CCSceneManager.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "rules/IconNames.h"

namespace {

void show(engine::Node& row, const TimeItem& item) {
    row.setName(item.key);
    row.get<engine::Sprite>("iconSprite").setPicture(rules::timeIcons.at(item.icon).icon);
    row.get<engine::Label>("nameLabel").setText(item.name);
    std::string time = item.left ? CCTimeDate::secondToString(double(item.left->seconds)) : GetLanByKey("等待");
    row.get<engine::Label>("timeLabel").setText(time);
    // The bar fills as the share shrinks: a share of .25 fills three quarters. A row that waits
    // for other players has an empty bar.
    row.get<engine::ProgressBar>("progressBar").setValue(item.left ? float(1 - item.left->share) : 0);
    auto& button = row.get<engine::Button>("actionBtn");
    button.setVisible(!item.actionText.empty());
    if (button.visible()) button.setPicture(item.actionPicture, true);
    button.setText(item.actionText);
    button.onClick(item.action);
}

// Removes the rows that `items` does not contain. The others keep their nodes, so that a touch on them continues, and stay where
// they are on the screen.
void dropOthers(engine::ScrollView& view, const std::vector<TimeItem>& items) {
    auto& rows = view.content();
    // Runs backwards, since removing a row moves the later ones to lower indexes.
    for (size_t i = rows.children().size(); i-- > 0;) {
        engine::Node& row = *rows.children()[i];
        if (std::any_of(items.begin(), items.end(), [&row](const TimeItem& item) { return item.key == row.name(); })) continue;
        float length = rows.size().h;
        // The left side is the row's distance from the top. If it lies above the visible part, the
        // offset must shrink with the content: when a row of height 60 goes, an offset of 100
        // becomes 40 and the visible rows stay put.
        bool passed = length - row.position().y < view.offset().y;
        row.remove();
        if (passed) view.setOffset(view.offset() - engine::Vec2{0, length - rows.size().h});
    }
}

engine::Node& rowOf(engine::Node& rows, const std::string& job) {
    for (auto& row : rows.children())
        if (row->name() == job) return *row;
    engine::Node& row = *rows.add(engine::Layout::load("timeListUnit.lyt", rows.size()));
    drawTextsOnTop(row);
    return row;
}

}  // namespace

void TimeList::setup() {
    HudLayer::setup();
    node<engine::Button>("controlSquenceBtn").onClick([this] {
        unfolded = !unfolded;
        node<engine::ScrollView>("rows").scrollToStart();
        refresh();
    });
}

void TimeList::refresh() {
    layer().setVisible(!CCSceneManager::getIsWorldScene());
    auto items = getJobItems();
    for (TimeItem& march : marchItems()) items.push_back(std::move(march));

    // With five items the folded list shows three and the button says "+2". With three or fewer
    // there is nothing to unfold, so the button is hidden.
    constexpr size_t folded = 3;
    size_t all = items.size();
    if (!unfolded) items.resize(std::min(all, folded));
    auto& view = node<engine::ScrollView>("rows");
    auto& rows = view.content();
    dropOthers(view, items);
    for (size_t i = 0; i < items.size(); ++i) {
        engine::Node& row = rowOf(rows, items[i].key);
        if (row.z() != int(i)) row.setZ(int(i));
        show(row, items[i]);
    }
    rows.arrange();
    view.setSize({view.size().w, std::min(rows.size().h, node("room").size().h)});

    auto& fold = node<engine::Button>("controlSquenceBtn");
    fold.setVisible(all > folded);
    fold.setText(unfolded ? GetLanByKey("收起") : "+" + std::to_string(all - items.size()));
}

engine::Node* TimeList::outlet(std::string_view name) {
    // "build/actionBtn" finds the row "build", then its button. Without a slash, `slash` is npos,
    // so the whole name is taken and the row itself returned.
    size_t slash = name.find('/');
    engine::Node* row = layer().find(name.substr(0, slash));
    return row && slash != name.npos ? row->find(name.substr(slash + 1)) : row;
}
