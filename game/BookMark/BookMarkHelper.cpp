/*
 * Keeps the player's bookmarks in memory and sends changes of them to the server. A successful
 * fetch replaces the whole list. Adding, editing and removing share one sender, which gets the
 * request and the matching change of the list; the change runs only in the success callback, so a
 * refused request leaves the list as it was.
 */
#include "game/BookMark/BookMarkHelper.h"

#include <algorithm>

#include "game/Core/RewardTip.h"
#include "game/Core/State.h"
#include "game/Data/LoadFunction.h"
#include "game/Request/FromPlayer.h"
#include "game/Request/RequestHelper.h"
#include "proto/requests/Bookmark.h"
#include "rules/Constants.h"

namespace BookMarkHelper {

namespace {

Loaded<std::vector<Bookmark>> marks;
// Set only by a successful answer, so a failed fetch can be repeated.
Synced<bool> known;

const LoadFunction load{LoadFunction::BOOKMARKS, [](auto&) { fetch(); }, true};

template <class Req, class Resp>
void send(msg::Request<Req, Resp> request, Req req, const Bookmark& mark, const char* toast, std::function<void()> change,
          Ended ended) {
    *req.mutable_point() = mark.point.point();
    // Captures copies, since `mark` is a reference that may be gone when the answer comes. The
    // list changes before `ended` runs, so `ended` already finds the new state.
    auto book = [=](const Resp&) {
        change();
        RewardTipDialog::add(GetLanByKey("收藏"), GetLanByKey(toast), iconOf(mark.type));
        ended(true);
    };
    RequestHelper::sendRequest(request, fromPlayer(req), {.onData = book, .onError = atAnyTime([ended](int) { ended(false); })});
}

}  // namespace

void fetch(ExpiringCallback<int> failed) {
    if (*known) return;
    auto book = [](const msg::GetMarkListResp& resp) {
        *known = true;
        marks->clear();
        for (const auto* list : {&resp.friend_marks(), &resp.unfriend_marks()})
            for (const auto& mark : *list) marks->push_back({mark.name(), mark.point(), mark.type()});
    };
    RequestHelper::sendRequestPurely(msg::REQUEST_MARK_LIST, fromPlayer<msg::GetMarkListReq>(),
                                     {.onData = book, .onError = std::move(failed), .isHandled = RequestHelper::isNoConnection});
}

const std::vector<Bookmark>& all() { return *marks; }

// The pointer leads into the list, so use it before the next change or fetch.
const Bookmark* find(rules::Place place) {
    auto found = std::ranges::find(*marks, place, &Bookmark::point);
    return found == marks->end() ? nullptr : &*found;
}

// Already true at the limit: with a limit of 50, the fiftieth bookmark makes it so. add() leaves
// this check to its caller.
bool isCountLimit() { return int(marks->size()) >= rules::constant(rules::Constant::mailMarkLimit); }

std::string iconOf(int type) { return type == rules::ENEMY_MARK ? "bookmark_icon_2.png" : "bookmark_icon_1.png"; }

void add(const Bookmark& mark, Ended ended) {
    msg::AddMarkReq req;
    req.set_markname(mark.name);
    req.set_type(mark.type);
    send(
        msg::REQUEST_ADD_MARK, req, mark, "标记成功", [mark] { marks->push_back(mark); }, std::move(ended));
}

void edit(const Bookmark& mark, Ended ended) {
    msg::UpdateMarkReq req;
    req.set_new_name(mark.name);
    req.set_type(mark.type);
    auto change = [mark] { std::ranges::replace(*marks, mark.point, mark, &Bookmark::point); };
    send(msg::REQUEST_EDIT_MARK, req, mark, "编辑成功", change, std::move(ended));
}

void remove(const Bookmark& mark) {
    auto change = [place = mark.point] { std::erase_if(*marks, [place](auto& other) { return other.point == place; }); };
    send(msg::REQUEST_DEL_MARK, msg::DelMarkReq(), mark, "删除成功", change, {});
}

}  // namespace BookMarkHelper
