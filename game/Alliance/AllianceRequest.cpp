/*
 * Sends the alliance requests and writes their results into client data shared by the pages, such
 * as the alliance, the member count and the number of applications. Most changes go through `ask`:
 * the server only confirms them, so a `book` function captures the values sent and stores them
 * after the answer. The larger queries have one `askFor...` function behind the public ones, with
 * `HOLD_PAGE` for opening a page and `BACKGROUND` for renewing it. Data go through `onData`, the
 * page's callback through `onView`.
 */
#include "game/Alliance/AllianceRequest.h"

#include <algorithm>

#include "game/Alliance/JoinAlliHelper.h"
#include "game/CommonItem/UseItemTipPanel.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/RewardTip.h"
#include "game/Core/System.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/AllianceHelpHelper.h"
#include "game/Data/NotifyModifyNum.h"
#include "game/Data/UserData.h"
#include "game/Request/FromPlayer.h"
#include "game/Request/Pushes.h"
#include "game/Request/RequestHelper.h"
#include "proto/alliance.pb.h"
#include "proto/push.pb.h"
#include "proto/requests/Alliance.h"
#include "proto/requests/AllianceHelp.h"
#include "proto/requests/Player.h"
#include "proto/user.pb.h"
#include "rules/Alliance.h"
#include "rules/Mail.h"
#include "rules/Names.h"
#include "rules/Results.h"

using AllianceDataHelper::getAllianceData;
using RequestHelper::sendRequest;

namespace AllianceRequest {

namespace {

// Sends a request whose answer says only that it worked. Then `book` updates the data, and `done` the page.
template <class Req, class Resp>
void ask(msg::Request<Req, Resp> request, const Req& req, std::function<void()> book, Done done = {}, Failed failed = {},
         RequestHelper::Wording wording = {}, const ItemCost& costs = {}) {
    // Changes to shared data belong in `book`, not in `done`: a page wraps `done` in `whileOpen`,
    // so it cannot be counted on once the page has closed.
    sendRequest(request, req,
                {.costs = costs,
                 .onData = [book](const Resp&) { book(); },
                 .onView = std::move(done),
                 .onError = std::move(failed),
                 .wording = std::move(wording)});
}

// Sends changes to the alliance. The request must always contain `open`, even if that does not change.
void changeConfig(msg::ChangeAllianceConfigReq req, std::function<void()> book, Done done, Failed failed = {},
                  const ItemCost& costs = {}) {
    // A new description, for example, comes without `open` and gets the stored value, while
    // `SetAlliOpen` has set its own, which is kept.
    if (!req.has_open()) req.set_open(getAllianceData().open());
    ask(msg::REQUEST_CHANGE_ALLI_INFO, fromPlayer(std::move(req)), std::move(book), std::move(done), std::move(failed), {},
        costs);
}

void forgetAlliance() {
    AllianceDataHelper::clear();
    Hooks::removeAlliPanel();
}

// Handles an empty answer like an error: some servers send no error code for it.
void foundNothing(int result, const Failed& failed, RequestHelper::LoadingMode mode) {
    // A renewal stays silent: the page keeps what it shows, and the `renew...` functions pass no
    // `failed`.
    if (mode == RequestHelper::BACKGROUND) return;
    failed(result);
    RequestHelper::showErrorTip(result);
}

void askForAlliance(Gives<msg::AllianceInfo> done, int64_t allianceId, Failed failed, RequestHelper::LoadingMode mode) {
    auto req = fromPlayer<msg::QueryAllianceReq>();
    req.set_alliance_id(allianceId);
    auto keep = [allianceId](const msg::QueryAllianceResp& resp) {
        if (resp.has_apply_count())
            JoinAlliHelper::saveApplications(resp);  // some servers omit the count in answers about a single alliance
        // Other alliances are only shown. Storing one would replace the player's own alliance in
        // the shared data.
        if (!resp.alliances_size() || !AllianceDataHelper::joinedInSameAlliance(allianceId)) return;
        AllianceDataHelper::setAllianceData(resp.alliances(0));
        // The stored rank may be older than this answer, for instance after the player was made
        // leader. This step only raises it and does not lower the rank of a former leader.
        if (resp.alliances(0).leader_id() == UserData::getUserId()) AllianceDataHelper::setUserAlliLevel(rules::RANK_LEADER);
    };
    // `show` copies `failed` at this point, so it must be built before the send below moves
    // `failed` away. Thus both an empty answer and an error reach the caller.
    auto show = atAnyTime([=](const msg::QueryAllianceResp& resp) {
        if (resp.alliances_size()) done(resp.alliances(0));
        else foundNothing(rules::noSuchAlliance, failed, mode);
    });
    sendRequest(msg::REQUEST_QUERY_ALLIANCE, req, {.onData = keep, .onView = show, .onError = std::move(failed)}, mode);
}

void askForPlayer(Gives<msg::PlayerInfo> done, int64_t userId, Failed failed, RequestHelper::LoadingMode mode) {
    msg::QueryUserInfoReq req;
    req.set_user_id(userId);
    auto show = atAnyTime([=](const msg::QueryUserInfoResp& resp) {
        const auto& players = resp.players();
        if (players.empty()) return foundNothing(rules::noSuchPlayer, failed, mode);
        // Asked for 7 and given 3 and 7, this picks 7; given only 12, it takes the first entry,
        // 12.
        auto asked = std::ranges::find(players, userId, &msg::PlayerInfo::player_id);
        done(asked == players.end() ? players[0] : *asked);  // a move to another kingdom changes a player's id
    });
    sendRequest(msg::REQUEST_QUERY_USERINFO, req, {.onView = show, .onError = std::move(failed)}, mode);
}

// Sends the same message as `askForPlayer`, but with an alliance instead of a player. An answer
// without players is no error here: `done` gets an empty list.
void askForMembers(Gives<Players> done, int64_t allianceId, Failed failed, RequestHelper::LoadingMode mode) {
    msg::QueryUserInfoReq req;
    req.set_alliance_id(allianceId);
    req.set_max_count(rules::ALLIANCE_MEMBERS);
    auto show = atAnyTime([done](const msg::QueryUserInfoResp& resp) {
        Players members(resp.players().begin(), resp.players().end());
        sortMembers(members);
        done(members);
    });
    sendRequest(msg::REQUEST_QUERY_USERINFO, req, {.onView = show, .onError = std::move(failed)}, mode);
}

void askForApplications(Gives<Applications> done, Failed failed, RequestHelper::LoadingMode mode) {
    msg::QueryApplyJoinReq req;
    req.set_alliance_id(AllianceDataHelper::getAllianceId());
    // Runs for renewals too, so each answer corrects the count of open applications that
    // `answerApply` lowers by itself in between.
    auto count = [](const msg::QueryApplyJoinResp& resp) { NotifyModifyNum::setApplyNum(resp.applies_size()); };
    auto show = atAnyTime([done](const msg::QueryApplyJoinResp& resp) { done({resp.applies().begin(), resp.applies().end()}); });
    sendRequest(msg::REQUEST_QUERY_APPLY_JOIN, req, {.onData = count, .onView = show, .onError = std::move(failed)}, mode);
}

}  // namespace

void QueryAlliInfo(Gives<msg::AllianceInfo> done, int64_t allianceId, Failed failed) {
    askForAlliance(std::move(done), allianceId, std::move(failed), RequestHelper::HOLD_PAGE);
}
void renewAlliInfo(Gives<msg::AllianceInfo> done, int64_t allianceId) {
    askForAlliance(std::move(done), allianceId, {}, RequestHelper::BACKGROUND);
}
void renewAlliInfo() { renewAlliInfo({}, AllianceDataHelper::getAllianceId()); }

void queryUserInfo(Gives<msg::PlayerInfo> done, int64_t userId, Failed failed) {
    askForPlayer(std::move(done), userId, std::move(failed), RequestHelper::HOLD_PAGE);
}
void renewUserInfo(Gives<msg::PlayerInfo> done, int64_t userId) {
    askForPlayer(std::move(done), userId, {}, RequestHelper::BACKGROUND);
}

void requestAllianceMembers(Gives<Players> done, int64_t allianceId, Failed failed) {
    askForMembers(std::move(done), allianceId, std::move(failed), RequestHelper::HOLD_PAGE);
}
void renewAllianceMembers(Gives<Players> done, int64_t allianceId) {
    askForMembers(std::move(done), allianceId, {}, RequestHelper::BACKGROUND);
}

void queryAlliStatus(Gives<msg::QueryAllianceStatusResp> done, int64_t allianceId, Failed failed) {
    msg::QueryAllianceStatusReq req;
    req.set_alliance_id(allianceId);
    sendRequest(msg::REQUEST_QUERY_ALLI_STATS, req, {.onView = std::move(done), .onError = std::move(failed)});
}

void whenStale(Pushes& pushes, std::function<void()> ask) {
    pushes.on(CALLBACK_TYPE::REFUSED, ask);
    pushes.on(CALLBACK_TYPE::COMMON_BEAN, [ask](const CALLBACK_TYPE::List<msg::CommonNotifyBean>& beans) {
        // The bean's id is one less than the rules' number: were `MAIL_NOTICES` 3, the id would be
        // 2.
        auto isNotice = [](const auto& bean) {
            return bean.type() == rules::NEW_MAIL_BEAN && bean.id() + 1 == rules::MAIL_NOTICES;
        };
        if (std::ranges::any_of(beans, isNotice)) ask();
    });
}

void sortMembers(Players& members) {
    std::erase_if(members, [](const auto& member) { return !rules::allianceRankDetails.find(member.alliance_info().level()); });
    // The rank is negated to put high ones first: ranks 5 and 4 become -5 and -4. Members with the
    // same rank and folded name keep the server's order.
    std::ranges::stable_sort(members, {}, [](const msg::PlayerInfo& member) {
        return std::pair(-member.alliance_info().level(), rules::folded(member.name()));
    });
}

// Founds an alliance. Its data and the player's membership arrive by a push.
void create(Done done, msg::CreateAllianceReq identity, Failed failed) {
    // Only a sound is played here, and `done` must not expect the new alliance in
    // `getAllianceData`, since the push may come later than this answer.
    ask(
        msg::REQUEST_CREATE_ALLIANCE, fromPlayer(std::move(identity)),
        [] { AudioProxy::playEffect(AudioConfig::allianceCreated); }, std::move(done), std::move(failed),
        JoinAlliHelper::ofHimself);
}

// The caller must fill in name, `abbr`, language and both icon parts: an unset protobuf field
// reads as its default, and `book` would store that over the old value.
void changeIdentity(Done done, msg::ChangeAllianceConfigReq identity, const ItemCost& item, Failed failed) {
    auto book = [identity] {
        AllianceDataHelper::setNames(identity.name(), identity.abbr());
        auto& alliance = getAllianceData();
        alliance.set_language(identity.language());
        alliance.set_icon_bg(identity.icon_bg());
        alliance.set_icon_fg(identity.icon_fg());
        AudioProxy::playEffect(AudioConfig::allianceCreated);
        UseItemTipPanel::tellUse(rules::ALLIANCE_RENAME_ITEM);
    };
    changeConfig(identity, book, std::move(done), std::move(failed), item);  // the colour is pushed to all members
}

void changeDescription(Done done, const std::string& description) {
    msg::ChangeAllianceConfigReq req;
    req.set_description(description);
    changeConfig(
        req, [description] { getAllianceData().set_description(description); }, std::move(done));
}

void SetAlliOpen(Done done, bool open) {
    msg::ChangeAllianceConfigReq req;
    req.set_open(open);
    changeConfig(
        req, [open] { getAllianceData().set_open(open); }, std::move(done));
}

void changeAnnouncement(const std::string& announcement) {
    msg::ChangeAllianceAnnouncementReq req;
    req.set_announcement(announcement);
    auto book = [announcement](const msg::CommonResp&) { getAllianceData().set_announcement(announcement); };
    sendRequest(msg::REQUEST_CHANGE_ALLIANCE_ANNOUNCEMENT, req, {.onData = book}, RequestHelper::ONLY_SPINNER);
}

void transfer(const msg::PlayerInfo& receiver) {
    auto req = fromPlayer<msg::TransferAllianceReq>();
    req.set_receiver_id(receiver.player_id());
    // Copies the receiver, because the caller's object may be gone when the answer arrives.
    ask(msg::REQUEST_TRANSFER_ALLIANCE, req, [receiver] {
        RewardTip(rules::Notice::leadershipHandedOver, receiver.name());
        // The former leader remains a member, so the data are adjusted, not cleared. Rank, leader
        // id and leader name change together to stay consistent until the alliance is next loaded.
        AllianceDataHelper::setUserAlliLevel(rules::RANK_VICE_LEADER);
        getAllianceData().set_leader_id(receiver.player_id());
        getAllianceData().set_leader_name(receiver.name());
        Hooks::removeAlliPanel();
    });
}

// Sends the same message as `transfer`; only the receiver 0 tells the server to dissolve the
// alliance.
void dismiss() {
    auto req = fromPlayer<msg::TransferAllianceReq>();
    req.set_receiver_id(0);
    ask(msg::REQUEST_TRANSFER_ALLIANCE, req, forgetAlliance);
}

void leave() {
    // The name is captured while the request is built, because `forgetAlliance` clears the data
    // before the tip is shown.
    ask(msg::REQUEST_EXIT_ALLIANCE, fromPlayer<msg::ExitAllianceReq>(), [name = AllianceDataHelper::getAllianceFullName()] {
        forgetAlliance();
        RewardTip(rules::Notice::allianceLeft, name);
    });
}

void QueryApplyAlliance(Gives<Applications> done, Failed failed) {
    askForApplications(std::move(done), std::move(failed), RequestHelper::HOLD_PAGE);
}
void renewApplications(Gives<Applications> done) { askForApplications(std::move(done), {}, RequestHelper::BACKGROUND); }

// Both answers use up one application, but only acceptance adds a member: with 3 applications and
// 40 members, accepting leaves 2 and 41, declining 2 and 40. If the server refuses, neither number
// changes here.
void answerApply(Done done, const msg::ApplyInfo& applicant, bool accept) {
    msg::AcceptApplyReq req;
    req.set_user_id(applicant.user_id());
    req.set_accept(accept);
    auto book = [accept, name = applicant.name()] {
        RewardTip(accept ? rules::Notice::applicationAccepted : rules::Notice::applicationDeclined, name);
        if (accept) AllianceDataHelper::updateMemberNum(1);
        NotifyModifyNum::updateApplyNum(-1);
    };
    ask(msg::REQUEST_MEMBER_ACCEPT_APPLY, req, book, std::move(done), {},
        {{rules::allianceFull, "你们联盟的人数已达上限"}, {rules::allianceChanged, "该玩家已不再申请加入你们的联盟"}});
}

void InviteMember(Done done, int64_t accepterId) {
    auto req = fromPlayer<msg::InviteJoinReq>();
    req.set_accepter_id(accepterId);
    ask(
        msg::REQUEST_INVITE_MEMBER_JOIN, req, [] { RewardTip(rules::Notice::invitationSent); }, std::move(done));
}

void adjustLevel(Gives<int> done, const msg::PlayerInfo& member, int rank) {
    auto req = fromPlayer<msg::AdjustLevelReq>();
    req.set_member_id(member.player_id());
    req.set_level(rank);
    auto tell = [rank, name = member.name()] { RewardTip(rules::Notice::memberRank, name, getLvNameByLv(rank)); };
    // `done` is called on two paths: with the new rank after success, and with 0 if the server no
    // longer counts the player as a member. After other errors it is not called, since the rank is
    // unchanged.
    auto ranked = atAnyTime([done, rank] { done(rank); });
    auto refused = atAnyTime([done](int result) {
        if (result == rules::notAMember) done(0);
    });
    ask(msg::REQUEST_ADJUST_LEVEL, req, tell, ranked, refused);
}

void fireMember(Done done, int64_t memberId) {
    auto req = fromPlayer<msg::FireMemberReq>();
    req.set_member_id(memberId);
    auto refused = atAnyTime([done](int result) {
        if (result == rules::notAMember) done();  // the member has already left
    });
    // The count falls only when this request has removed the member; on the refused path it stays
    // as it is.
    ask(
        msg::REQUEST_FIRE_MEMBER, req, [] { AllianceDataHelper::updateMemberNum(-1); }, done, refused);
}

void impeachAlliLeader(Done done) {
    ask(
        msg::REQUEST_IMPEACH_LEADER, {}, [] { getAllianceData().set_impeach_time(int64_t(System::getEpochTime())); },
        std::move(done));
}

void allianceHelpMember(std::vector<int64_t> helpIds, const std::string& name) {
    msg::HelpAllianceReq req;
    req.mutable_help_ids()->Add(helpIds.begin(), helpIds.end());
    auto book = [helpIds, name] {
        // `removeOtherHelpInfo` does the removing and also tells whether the entry was still
        // there. Of 3 ids with one already gone, `helped` is 2, and loyalty is earned for 2.
        auto helped = std::count_if(helpIds.begin(), helpIds.end(), AllianceHelpHelper::removeOtherHelpInfo);
        if (!helped) return;  // by now, none of these requests for help is left
        AudioProxy::playEffect(name.empty() ? AudioConfig::helpAllBtn : AudioConfig::helpBtn);
        RewardTip(name.empty() ? rules::Notice::helpedAll : rules::Notice::helpedOne, name);
        // Must be worked out before the next lines raise the day's loyalty, because the reward
        // depends on how much was earned before.
        int64_t earned = rules::loyaltyForHelps(int(helped), AllianceHelpHelper::getDayLoyalty());
        UserData::edit().set_day_loyalty_num(UserData::info().day_loyalty_num() + earned);
        UserData::increaseLoyalty(earned);
        AllianceDataHelper::updateFounds(earned);
    };
    ask(msg::REQUEST_ALLIANCE_HELP_MEMBER, req, book, {});
}

}  // namespace AllianceRequest

std::string getLvNameByLv(int rank) {
    // `sortMembers` uses the same lookup to drop players, so those it keeps have a row here.
    const auto* row = rules::allianceRankDetails.find(rank);
    return row ? GetLanByKey(row->rankName) : "";
}
