/*
 * Sends the player's own requests to enter an alliance: an application, or the answer to an
 * invitation. Each answer takes two paths: `onData` updates shared state, and `onView` passes the
 * result to the caller. The set `applications` ties the application half together: `ApplyAlliance`
 * and `saveApplications` write it, and `hasApplied` reads it, so pages can label alliances without
 * another request.
 */
#include "game/Alliance/JoinAlliHelper.h"

#include <set>

#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/State.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/NotifyModifyNum.h"
#include "game/Data/UserData.h"
#include "proto/requests/Alliance.h"
#include "rules/Alliance.h"
#include "rules/Kingdoms.h"
#include "rules/Results.h"

using RequestHelper::sendRequest;

const RequestHelper::Wording JoinAlliHelper::ofHimself{{rules::inAllianceAlready, "您已经加入了联盟"},
                                                       {rules::inOtherAlliance, "您已经加入了联盟"}};

static Loaded<std::set<int64_t>> applications;

void JoinAlliHelper::ApplyAlliance(ExpiringCallback<bool> done, int64_t allianceId, bool silent, ExpiringCallback<int> refused) {
    // Players below this level cannot open the alliance window, so they could not leave again.
    if (refuseIf(BuildingDataHelper::getCCLevel() < rules::ALLIANCE_LEVEL, "指挥中心到达3级才能解锁联盟系统")) return;
    msg::ApplyJoinReq req;
    req.set_user_id(UserData::getUserId());
    req.set_alliance_id(allianceId);
    // An answer with `apply()` set means that the application waits for an officer. Otherwise the
    // player is in already, so the alliance's id is stored at once and no application is noted.
    auto book = [allianceId](const msg::ApplyJoinResp& resp) {
        if (resp.apply()) applications->insert(allianceId);
        else AllianceDataHelper::setAllianceId(allianceId);
    };
    sendRequest(msg::REQUEST_APPLY_JOIN_ALLI, req,
                {.onData = book,
                 .onView = atAnyTime([done](const auto& resp) { done(resp.apply()); }),
                 .onError = std::move(refused),
                 .wording = ofHimself},
                silent ? RequestHelper::SILENT : RequestHelper::HOLD_PAGE);
}

bool JoinAlliHelper::hasApplied(int64_t allianceId) { return applications->contains(allianceId); }

// The first `apply_count()` rows are the ones applied to: with 5 rows and a count of 2, rows 0 and
// 1 are inserted and rows 2 to 4 erased, which drops applications that have ended. Alliances
// outside `found` keep their entry.
void JoinAlliHelper::saveApplications(const msg::QueryAllianceResp& found) {
    for (int row = 0; row < found.alliances_size(); ++row)
        if (int64_t id = found.alliances(row).id(); row < found.apply_count()) applications->insert(id);
        else applications->erase(id);
}

bool JoinAlliHelper::isEffectiveServer(int64_t id) {
    if (rules::getServerIdByUserId(id) == UserData::getUserPosition().d()) return true;
    commonDialog2(GetLanByKey("提示"), GetLanByKey("暂未开放，敬请期待"));
    return false;
}

void InviteAlliHelper::QueryInvite(ExpiringCallback<const std::vector<msg::AllianceInvite>&> done, ExpiringCallback<int> failed) {
    msg::QueryInviteReq req;
    req.set_user_id(UserData::getUserId());
    auto count = [](const msg::QueryInviteResp& resp) { NotifyModifyNum::setInviteNum(resp.invites_size()); };
    auto show = atAnyTime([done](const msg::QueryInviteResp& resp) { done({resp.invites().begin(), resp.invites().end()}); });
    sendRequest(msg::REQUEST_QUERY_ALLI_INVITE, req, {.onData = count, .onView = show, .onError = std::move(failed)});
}

void InviteAlliHelper::answerInvite(ExpiringCallback<> done, int64_t allianceId, bool accept, ExpiringCallback<int> failed) {
    msg::AcceptInviteReq req;
    req.set_user_id(UserData::getUserId());
    req.set_alliance_id(allianceId);
    req.set_accept(accept);
    // A copy, because `ofHimself` is shared and const, and the text added below fits only an
    // invitation.
    auto wording = JoinAlliHelper::ofHimself;
    wording[rules::allianceChanged] = "该邀请已失效";
    // The count falls by one for a refusal too, as the invitation is used up either way.
    sendRequest(msg::REQUEST_MEMBER_ACCEPT_INVITE, req,
                {.onData = [](const auto&) { NotifyModifyNum::updateInviteNum(-1); },
                 .onView = done,
                 .onError = std::move(failed),
                 .wording = std::move(wording)});
}
