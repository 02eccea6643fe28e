/*
 * Holds the data of the player's alliance, while the membership itself lives in
 * `UserAllianceData`: an id other than 0 there means that the player is in one. `init` copies the
 * id and names from there at once, and asks the server for the rest. After `setAllianceId`, the
 * data here still belongs to the former alliance until `init` or `setAllianceData` replaces it.
 */
#include "game/Data/AllianceDataHelper.h"

#include "game/Core/CCTranslater.h"
#include "game/Core/State.h"
#include "game/Data/AllianceHelpHelper.h"
#include "game/Data/ChatTokenData.h"
#include "game/Data/Hooks.h"
#include "game/Data/NotifyModifyNum.h"
#include "game/Data/RallyDataHelper.h"
#include "game/Data/ReinForceDataHelper.h"
#include "game/Data/UserAllianceData.h"
#include "game/Data/UserData.h"
#include "game/Request/RequestHelper.h"
#include "proto/alliance.pb.h"
#include "proto/player.pb.h"
#include "proto/requests/Alliance.h"
#include "rules/IconNames.h"
#include "rules/Numbers.h"

namespace {
// Starts empty again after the game data is unloaded, so a reference from `getAllianceData` must
// not be kept beyond that.
Loaded<msg::AllianceInfo> alliance;
}

namespace AllianceDataHelper {

void init() {
    int64_t id = getAllianceId();
    if (alliance->id() != id) alliance->Clear();  // the data of the player's former alliance
    if (!id) return;
    alliance->set_id(id);
    alliance->set_name(UserAllianceData::getData().name());
    alliance->set_abbr(UserAllianceData::getData().abbr());
    msg::QueryAllianceReq req;
    req.set_user_id(UserData::getUserId());
    req.set_alliance_id(id);
    auto take = [id](const msg::QueryAllianceResp& resp) {
        // The player may have left or changed the alliance while the request was on its way; a
        // late answer must not bring the old data back.
        if (resp.alliances_size() && getAllianceId() == id) setAllianceData(resp.alliances(0));
    };
    RequestHelper::sendInBackground(msg::REQUEST_QUERY_ALLIANCE, req, {.onData = take});
}

void setAllianceData(const msg::AllianceInfo& info) { *alliance = info; }

msg::AllianceInfo& getAllianceData() { return *alliance; }

bool haveJoinedAlliance() { return getAllianceId(); }
bool joinedInSameAlliance(int64_t allianceId) { return haveJoinedAlliance() && getAllianceId() == allianceId; }
int64_t getAllianceId() { return UserAllianceData::getUserAlliId(); }
void setAllianceId(int64_t id) { UserAllianceData::getData().set_id(id); }

// Both copies change together, because `init` takes the names from `UserAllianceData`, while the
// getters below read `alliance`.
void setNames(const std::string& name, const std::string& tag) {
    alliance->set_name(name);
    alliance->set_abbr(tag);
    UserAllianceData::getData().set_name(name);
    UserAllianceData::getData().set_abbr(tag);
}

std::string getAllianceName() { return haveJoinedAlliance() ? alliance->name() : GetLanByKey("无联盟"); }
std::string getAllianceFullName() {
    return haveJoinedAlliance() ? "(" + alliance->abbr() + ")" + alliance->name() : getAllianceName();
}
// A color without an entry in the configuration is shown as color 1.
int getAlliColor() { return rules::allianceColorConfig.find(alliance->color()) ? alliance->color() : 1; }
int getUserAlliLevel() { return UserAllianceData::getUserAlliLevel(); }
void setUserAlliLevel(int rank) { UserAllianceData::setUserAlliLevel(rank); }

void updateFounds(int64_t by) { alliance->set_founds(rules::addAmounts(alliance->founds(), by)); }
void updateMemberNum(int by) { alliance->set_member_num(alliance->member_num() + by); }

void clear() {
    // Read before the data is cleared, since the hook below still needs the id of the alliance
    // that was left.
    int64_t left = getAllianceId();
    UserAllianceData::getData().Clear();
    alliance->Clear();
    NotifyModifyNum::clearAlliNotifyNum();
    AllianceHelpHelper::clear();
    RallyDataHelper::clear();
    ReinForceDataHelper::clear();
    Hooks::changeCityNameForChangeAlliance(left);
    Hooks::exitChat(ChatTokenData::ALLIANCE_ROOM);
}

}  // namespace AllianceDataHelper
