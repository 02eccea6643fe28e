#include "game/Search/Searches.h"

#include "engine/Button.h"
#include "engine/EditBox.h"
#include "game/Core/CCTranslater.h"
#include "game/Data/UserData.h"
#include "game/Request/RequestHelper.h"
#include "proto/requests/Alliance.h"
#include "proto/requests/Player.h"

namespace {

constexpr int LONG_PAGE = 20, SHORT_PAGE = 10;

// Asks for the pages of one search, each from where the one before it ended.
template <class Row, class Req, class Resp, class Rows>
typename PagedList<Row>::Ask paged(msg::Request<Req, Resp> request, Req req, int firstPage, int laterPages, Rows rowsOf) {
    return [=, token = std::make_shared<int64_t>()](int page, typename PagedList<Row>::Reply reply) mutable {
        req.set_token(page ? *token : 0);
        req.set_max_count(page ? laterPages : firstPage);
        auto take = [=](const Resp& resp) {
            *token = resp.token();
            reply.rows(rowsOf(resp), true);  // a page may be shorter than asked for: only an empty one is the end
        };
        RequestHelper::sendRequestPurely(request, req, {.onView = take, .onError = [reply](int) { reply.failed(); }});
    };
}

}  // namespace

PagedList<msg::PlayerInfo>::Ask Searches::players(std::string name) {
    msg::QueryUserInfoReq req;
    req.set_user_name(std::move(name));
    return paged<msg::PlayerInfo>(
        msg::REQUEST_QUERY_USERINFO, req, SHORT_PAGE, LONG_PAGE,
        [](const msg::QueryUserInfoResp& resp) -> auto& { return resp.players(); });
}

PagedList<msg::AllianceInfo>::Ask Searches::alliances(std::string name, std::function<void(int64_t)> applied) {
    msg::QueryAllianceReq req;
    req.set_user_id(UserData::getUserId());
    if (!name.empty()) req.set_alliance_name(std::move(name));
    auto rowsOf = [applied](const msg::QueryAllianceResp& resp) -> auto& {
        for (int row = 0; applied && row < std::min(resp.apply_count(), resp.alliances_size()); ++row)
            applied(resp.alliances(row).id());
        return resp.alliances();
    };
    return paged<msg::AllianceInfo>(msg::REQUEST_QUERY_ALLIANCE, req, LONG_PAGE, SHORT_PAGE, rowsOf);
}

void Searches::setupBar(engine::Node& bar, std::function<void(const std::string&)> search) {
    auto start = [&bar, search] {
        std::string name = bar.get<engine::EditBox>("inputBg").text();
        bool tooShort = GetStringLength(name) < SHORTEST_SEARCH;
        bar.get<engine::Label>("inputDesc").setText(tooShort ? GetLanByKey("不能小于3个字符") : "");
        if (!tooShort) search(name);
    };
    bar.get<engine::Button>("searchBtn").onClick(start);
}
