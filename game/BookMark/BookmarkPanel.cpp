/*
 * Fills three tables from the one list of bookmarks and lets a row jump to its place, open the
 * editing dialog or delete after a question. Opening shows what is already in memory, then asks
 * for the bookmarks if they are not loaded yet. The buttons hold copies, so they act on the
 * bookmark as it was when the row was filled.
 */
#include "game/BookMark/BookmarkPanel.h"

#include <algorithm>

#include "engine/TableView.h"
#include "engine/Tabs.h"
#include "game/BookMark/BookmarkTipPanel.h"
#include "game/Common/ListPlaceholder.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Map/GameMapHelper.h"
#include "game/Map/GameMapScene.h"

using engine::Button, engine::Label, engine::Node;

BookmarkPanel::BookmarkPanel() : CommonTopPanel("BookmarkPanel", GetLanByKey("收藏")) {}

void BookmarkPanel::setup() {
    load("bookmarkPanel.lyt");
    node<engine::Tabs>("tabs").switchToTab(0);
    refresh();  // before the request, whose failure hides empty lists
    fetch();
}

void BookmarkPanel::fetch() {
    std::vector<ExpiringCallback<int>> signs;
    // Each list gets a sign of its own, but a retry from any of them runs the whole fetch again,
    // because one request serves all three.
    for (auto list : {"all", "friends", "enemies"}) signs.push_back(ListPlaceholder::orRetry(node(list), [this] { fetch(); }));
    auto showSigns = [signs](int result) {
        for (auto& sign : signs) sign(result);
    };
    BookMarkHelper::fetch(whileOpen(showSigns));
}

void BookmarkPanel::refresh() {
    for (auto [list, type] :
         {std::pair<const char*, int>{"all", 0}, {"friends", rules::FRIEND_MARK}, {"enemies", rules::ENEMY_MARK}}) {
        std::vector<Bookmark> marks = BookMarkHelper::all();
        // Type 0 stands for the full list, where the filter drops nothing; the other two lists
        // drop each mark of another type.
        std::erase_if(marks, [type = type](auto& mark) { return type && mark.type != type; });
        auto keys = engine::TableView::keysOf(marks, [](auto& mark) { return GameMapHelper::describe(mark.point); });
        node<engine::TableView>(list).updateRows(std::move(keys),
                                                 [this, marks](Node& cell, int row) { fillRow(cell, marks[size_t(row)]); });
    }
}

void BookmarkPanel::fillRow(Node& cell, const Bookmark& mark) {
    cell.get<Label>("tileNameLabel").setText(mark.name);
    cell.get<Label>("tileCoorLabel").setText(GameMapHelper::describe(mark.point));
    cell.get<engine::Sprite>("tileTypeIcon").setPicture(BookMarkHelper::iconOf(mark.type));
    cell.get<Button>("gotoTileBtn").onClick([mark] { GameMapScene::show(mark.point); });
    cell.get<Button>("editUnitBtn").onClick([this, mark] {
        close();
        UIViewLayer::open<BookmarkTipPanel>(mark, BookmarkTipPanel::EDIT_TYPE);
    });
    cell.get<Button>("deleteUnitBtn").onClick([mark] {
        commonDialog(GetLanByKey("提示"), GetLanByKey("确认删除该标记吗?"), atAnyTime([mark] { BookMarkHelper::remove(mark); }));
    });
}
