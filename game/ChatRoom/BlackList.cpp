#include "game/ChatRoom/BlackList.h"

#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Data/UserData.h"
#include "game/Request/FromPlayer.h"
#include "game/Request/RequestHelper.h"
#include "proto/requests/Chat.h"
#include "rules/Constants.h"

namespace ChatHelper {

namespace {

std::map<int64_t, Blocked> blocked;  // kept during a reload, as the chat rooms stay connected

template <class Req, class Resp, class Book>
void ask(msg::Request<Req, Resp> request, Req req, RequestHelper::LoadingMode mode, Book book, ExpiringCallback<> done,
         ExpiringCallback<int> failed = {}) {
    auto agreed = [book, done](const Resp& resp) {
        book(resp);
        done();
    };
    auto refused = atAnyTime([done, failed](int result) {
        done();
        failed(result);
    });
    RequestHelper::sendRequest(request, fromPlayer(std::move(req)), {.onData = agreed, .onError = refused}, mode);
}

}  // namespace

const std::map<int64_t, Blocked>& getBlackList() { return blocked; }
void forgetBlackList() { blocked.clear(); }
bool isBlacked(int64_t userId) { return blocked.contains(userId); }

void requestGetBlackList(bool silent, ExpiringCallback<> done, ExpiringCallback<int> failed) {
    auto book = [](const msg::GetBlackListInfoResp& resp) {
        blocked.clear();
        for (const auto& player : resp.black_list_user_info())
            blocked[player.user_id()] = {player.user_id(), player.user_name(), player.alliance_name()};
    };
    ask(msg::REQUEST_BLOCKLIST_GET, {}, silent ? RequestHelper::BACKGROUND : RequestHelper::HOLD_PAGE, book, std::move(done),
        std::move(failed));
}

void askToBlock(const Blocked& player) {
    bool full = blocked.size() >= size_t(rules::constant(rules::Constant::blackListMax));
    if (refuseIf(player.userId == UserData::getUserId(), "无法将自己加入黑名单!") ||
        refuseIf(isBlacked(player.userId), "该玩家已经在黑名单!") || refuseIf(full, "黑名单达到上限!"))
        return;
    auto block = [player] {
        msg::AddToBlackListReq req;
        req.set_hit_user_id(player.userId);
        ask(msg::REQUEST_BLOCKLIST_ADD, req, RequestHelper::SILENT, [player](auto&) { blocked[player.userId] = player; }, {});
    };
    commonDialog(GetLanByKey("提示"), GetLanByKey("玩家被屏蔽后,你将屏蔽该玩家的聊天信息,并且不能和该玩家互相收发邮件."),
                 atAnyTime(block));
}

void requestRemoveBlackList(int64_t userId, ExpiringCallback<> done) {
    msg::RemoveFromBlackListReq req;
    req.set_hit_user_id(userId);
    ask(
        msg::REQUEST_BLOCKLIST_REMOVE, req, RequestHelper::HOLD_PAGE, [userId](auto&) { blocked.erase(userId); },
        std::move(done));
}

}  // namespace ChatHelper
