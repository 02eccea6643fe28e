/*
 * Turns a name into a source of result pages and sets up the bar where the name is typed.
 * `players` and `alliances` fill in a request and a function that takes the rows out of the
 * answer; `paged` joins both into the function that a `PagedList` calls with a page number. Its
 * copies share one map of page starts.
 */
#include "game/Search/Searches.h"

#include <map>

#include "engine/Button.h"
#include "engine/EditBox.h"
#include "game/Alliance/JoinAlliHelper.h"
#include "game/Core/CCTranslater.h"
#include "game/Data/UserData.h"
#include "game/Request/RequestHelper.h"
#include "proto/requests/Alliance.h"
#include "proto/requests/Player.h"
#include "rules/Names.h"

namespace {

constexpr int LONG_PAGE = 20, SHORT_PAGE = 10;

// Requests the pages of a search; each begins where the one before it ended. `begins` keeps the start of each page, so that
// repeated requests and late answers do no harm.
template <class Row, class Req, class Resp, class Rows>
typename PagedList<Row>::Ask paged(msg::Request<Req, Resp> request, Req req, int firstPage, int laterPages, Rows rowsOf) {
    return [=, begins = std::make_shared<std::map<int, int64_t>>()](int page, typename PagedList<Row>::Reply reply) mutable {
        // A page without a stored start gets 0, so page 0 begins at 0. If its answer has token 57,
        // `begins[1]` becomes 57 and page 1 asks from there; asking for page 1 again uses 57
        // again.
        req.set_token((*begins)[page]);
        req.set_max_count(page ? laterPages : firstPage);
        auto take = [=](const Resp& resp) {
            (*begins)[page + 1] = resp.token();
            // A page may be shorter than requested. The last one is empty, or has no token for the next page.
            reply.rows(rowsOf(resp), resp.token() != 0);
        };
        // Without a connection, `isHandled` suppresses the error message, while `onError` still
        // tells the list that the page failed.
        RequestHelper::sendRequestPurely(request, req,
                                         {.onView = atAnyTime(take),
                                          .onError = atAnyTime([reply](int) { reply.failed(); }),
                                          .isHandled = RequestHelper::isNoConnection});
    };
}

}  // namespace

PagedList<msg::PlayerInfo>::Ask Searches::players(const std::string& name, int64_t exceptUserId) {
    msg::QueryUserInfoReq req;
    req.set_user_name(rules::bareName(name));
    auto rowsOf = [exceptUserId](const msg::QueryUserInfoResp& resp) {
        std::vector<msg::PlayerInfo> rows(resp.players().begin(), resp.players().end());
        // Rows are removed after the server has filled the page, so 10 players can become 9. The
        // next page is not affected, since it starts from the token and not from a row count.
        std::erase_if(rows, [exceptUserId](const auto& player) { return player.player_id() == exceptUserId; });
        return rows;
    };
    return paged<msg::PlayerInfo>(msg::REQUEST_QUERY_USERINFO, req, SHORT_PAGE, LONG_PAGE, rowsOf);
}

PagedList<msg::AllianceInfo>::Ask Searches::alliances(const std::string& name) {
    msg::QueryAllianceReq req;
    req.set_user_id(UserData::getUserId());
    if (!name.empty()) req.set_alliance_name(rules::bareName(name));
    auto rowsOf = [](const msg::QueryAllianceResp& resp) -> auto& {
        JoinAlliHelper::saveApplications(resp);
        return resp.alliances();
    };
    // Alliances ask for 20 rows first and 10 later; players do the reverse.
    return paged<msg::AllianceInfo>(msg::REQUEST_QUERY_ALLIANCE, req, LONG_PAGE, SHORT_PAGE, rowsOf);
}

bool Searches::isTooShort(const std::string& name) { return GetStringLength(rules::bareName(name)) < SHORTEST_SEARCH; }

void Searches::setupBar(engine::Node& bar, std::function<void(const std::string&)> search, std::function<void()> cleared) {
    auto& box = bar.get<engine::EditBox>("inputBg");
    auto start = [&bar, &box, search] {
        bool tooShort = isTooShort(box.text());
        bar.get<engine::Label>("inputDesc").setText(tooShort ? GetLanByKey("不能小于3个字符") : "");
        tooShort ? box.begin() : search(box.text());
    };
    bar.get<engine::Button>("searchBtn").onClick(start);
    // Each change removes the note about a short name, but `cleared` runs only for an empty text,
    // and may itself be empty.
    box.onChange([&bar, cleared](const std::string& text) {
        bar.get<engine::Label>("inputDesc").setText("");
        if (text.empty() && cleared) cleared();
    });
}
