/*
 * Edits a copy of a bookmark and sends it on confirmation, as an addition or an update depending
 * on the mode. The type buttons write into the copy at once, while the name is read from the box
 * only on confirmation. The dialog closes when the server has accepted the change and otherwise
 * stays open for another try.
 */
#include "game/BookMark/BookmarkTipPanel.h"

#include "engine/EditBox.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Map/GameMapHelper.h"
#include "rules/Constants.h"
#include "rules/Names.h"

using engine::Button, engine::EditBox, engine::Label;

namespace {
constexpr size_t SHORT_NAME = 10;  // characters
}

void BookmarkTipPanel::setup() {
    load("bookmarkTipPanel.lyt");
    node<Label>("tipTitleLabel").setText(mark.name);
    node<Label>("coorLabel").setText(GameMapHelper::describe(mark.point));

    // A long name is put into the box for editing; a short one only serves as the placeholder.
    auto& box = node<EditBox>("nameBox");
    // A name of exactly 10 characters is still short. Its box starts empty, and confirm() keeps
    // the old name if nothing is typed.
    bool isLong = GetStringLength(mark.name) > SHORT_NAME;
    box.setLimit(isLong ? rules::constant(rules::Constant::broadcastAmount) : int(SHORT_NAME));
    box.setPlaceholder(mark.name);
    if (isLong) box.setText(mark.name);

    node<Button>("friendBtn").onClick([this] { choose(rules::FRIEND_MARK); });
    node<Button>("enemyBtn").onClick([this] { choose(rules::ENEMY_MARK); });
    choose(mark.type);
    node<Button>("bookmarkBtn").setText(GetLanByKey(mode == ADD_TYPE ? "添加收藏" : "编辑"));
    node<Button>("bookmarkBtn").onClick([this] { confirm(); });
}

void BookmarkTipPanel::choose(int type) {
    mark.type = type;
    node("friendBtn").get("chosen").setVisible(type == rules::FRIEND_MARK);
    node("enemyBtn").get("chosen").setVisible(type == rules::ENEMY_MARK);
}

void BookmarkTipPanel::confirm() {
    if (std::string typed = rules::trimmed(node<EditBox>("nameBox").text()); !typed.empty()) mark.name = typed;
    const Bookmark* known = BookMarkHelper::find(mark.point);
    // An edit that changes nothing closes without a request. An addition is refused if the place
    // is known or the list is full; if both hold, the message is about the place.
    if (mode == EDIT_TYPE ? known && *known == mark : known || BookMarkHelper::isCountLimit()) {
        close();
        refuseIf(mode == ADD_TYPE, known ? "已收藏过该坐标" : "收藏已达上限");
        return;
    }
    // Disabled until the answer comes, so a second tap cannot send the request twice.
    node<Button>("bookmarkBtn").setEnabled(false);
    auto ended = whileOpen([this](bool agreed) { agreed ? close() : node<Button>("bookmarkBtn").setEnabled(true); });
    (mode == ADD_TYPE ? BookMarkHelper::add : BookMarkHelper::edit)(mark, ended);
}
