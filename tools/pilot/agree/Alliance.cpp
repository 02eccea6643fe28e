// Compares client and server: the player's profile, alliance, rank and daily loyalty, and the number of open applications.
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/AllianceHelpHelper.h"
#include "game/Data/CommaderData.h"
#include "game/Data/NotifyModifyNum.h"
#include "game/Data/UserAllianceData.h"
#include "game/Data/UserData.h"
#include "proto/alliance.pb.h"
#include "proto/user.pb.h"
#include "tools/pilot/ConsistencyCheck.h"

namespace {

// In each comparison the client's value comes first and the server's second.
const ConsistencyCheck alliance{[](const msg::SyncDateResp& server, Differences& found) {
    const auto& membership = server.user_info().user_alliance_info();
    found.compare("alliance", UserAllianceData::getUserAlliId(), membership.id());
    // The client keeps the alliance's id in two places, the player's membership and the alliance's
    // own record. Both are held against the same id from the server, so a join or leave that
    // updates only one of them shows up.
    found.compare("alliance's record", AllianceDataHelper::getAllianceData().id(), membership.id());
    found.compare("alliance's tag", UserAllianceData::getUserAlliAbbr(), membership.abbr());
    found.compare("rank", UserAllianceData::getUserAlliLevel(), membership.level());
    // This number comes from the alliance's part of the message, not from the membership.
    found.compare("applications", NotifyModifyNum::getApplyNum(), server.alliance_data().apply_num());
    found.compare("loyalty of the day", AllianceHelpHelper::getDayLoyalty(), server.user_info().day_loyalty_num());
}};

// Draws on three parts of the message: the user's info, the commander's record for `hero_id`, and
// the comment counts for the unread posts.
const ConsistencyCheck profile{[](const msg::SyncDateResp& server, Differences& found) {
    found.compare("name", UserData::getUserName(), server.user_info().name());
    found.compare("city's name", UserData::getCityName(), server.user_info().city_name());
    found.compare("portrait", UserData::info().icon_id(), server.user_info().icon_id());
    found.compare("commander's portrait", CommaderData::edit().hero_id(), server.hero_syns().hero_id());
    found.compare("unread posts", UserData::getUnReadMessageNum(), server.user_comment_num_info().unread_comment_num());
}};

}  // namespace
