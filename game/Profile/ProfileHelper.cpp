/*
 * Turns the server's answer into one flat list of headings and lines, in the order of the sections
 * in the rules. Ranks and counts become fixed texts taken from the answer. Buffs and the player's
 * own power become functions that read local data at each call, so they stay current without
 * another request. Each section has one flag for the player's own profile and one for the profile
 * of others.
 */
#include "game/Profile/ProfileHelper.h"

#include <map>

#include "game/Buffer/ShopBuffHelper.h"
#include "game/Buildings/TechHelper.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/System.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/CommaderData.h"
#include "game/Data/TaskData.h"
#include "game/Data/TroopTrapData.h"
#include "game/Data/UserData.h"
#include "game/Request/RequestHelper.h"
#include "proto/requests/Profile.h"
#include "proto/user.pb.h"
#include "rules/Statistics.h"

namespace {

const rules::BoughtBuff* newbieShield() {
    for (const auto& buff : ShopBuffHelper::getBufferData())
        if (buff.itemId == rules::NEWBIE_SHIELD) return &buff;
    return nullptr;
}

std::string timeLeftOf(const rules::BoughtBuff* buff) {
    // No buff counts as no time left. Below one second the buff is already shown as inactive: 0.6
    // seconds give that text, 1 second still gives a time.
    double left = buff ? double(buff->endTime()) - System::getEpochTime() : 0;
    return left >= 1 ? CCTimeDate::secondToString(left) : GetLanByKey("未激活");
}

void addBuffs(std::vector<ProfileStat>& stats) {
    // The line is added only if there is a shield now. The function looks it up again at each
    // call, so a shield that is gone by then reads as inactive.
    if (newbieShield()) stats.push_back({.label = GetLanByKey("新手保护"), .live = [] { return timeLeftOf(newbieShield()); }});
    // Rows count from 1 and are added from the last to the first. Each function keeps the number
    // of the tab and not the buff, so a buff bought while the list is open appears at the next
    // refresh.
    for (int row = int(rules::cityBuffer.size()); row >= 1; --row) {
        int tab = rules::cityBuffer.at(row).buffTab;
        stats.push_back({.label = GetLanByKey(rules::buffShopConfig.at(tab).buffName),
                         .live = [tab] { return timeLeftOf(ShopBuffHelper::getBufferByTab(tab)); }});
    }
}

int64_t ownPower(const std::string& property) {
    // The keys are the properties in the `development` table. A property that is missing here
    // makes at() throw, so a new row in that table needs an entry here.
    static const std::map<std::string, int64_t (*)()> sources{
        {"TROOP_POWER", TroopTrapData::getTroopPower},
        {"TRAP_POWER", TroopTrapData::getTrapPower},
        {"BUILDING_POWER", BuildingDataHelper::getBuildingPower},
        {"TECH_POWER", TechHelper::getTechPower},
        {"COMMANDER_POWER", [] { return CommaderData::heroIsKilled() ? 0 : CommaderData::getCommanderPower(); }},
        {"QUEST_POWER", TaskData::getQuestPower}};
    return sources.at(property)();
}

std::string valueOf(const std::string& section, const std::string& property, const msg::QueryUserStatusResp& status) {
    // A property that is absent from the leaderboards means unranked, whereas an absent statistic
    // counts as 0, the default of pointOf.
    if (section == "rank") return placeText(pointOf(status.leaderboardes(), property, rules::UNRANKED));
    return statisticText(property, pointOf(status.statistics(), property));
}

std::vector<ProfileStat> statsOf(const msg::QueryUserStatusResp& status, bool isOwn) {
    std::vector<ProfileStat> stats;
    for (const auto& [name, section] : rules::profileDataList) {
        if (!(isOwn ? section.development : section.profile)) continue;
        // A label without value or function is what showStats draws as a heading.
        stats.push_back({GetLanByKey(section.statusTitle)});
        if (name == rules::cityBuffer.tableName()) addBuffs(stats);
        // A table belongs to the section that has its name, and its rows are added from the last
        // to the first: three rows come out as 3, 2, 1.
        for (const auto& rows : rules::profileStatistics)
            for (int row = int(rows.size()); name == rows.tableName() && row >= 1; --row) {
                // The function below captures this reference and is called long after the loop, so
                // it has to refer to the rule table itself and not to a local copy.
                const rules::Statistic& statistic = rows.at(row);
                ProfileStat stat{GetLanByKey(statistic.label)};
                if (name == "development")
                    stat.live = [&statistic] { return statisticText(statistic.property, ownPower(statistic.property)); };
                else stat.value = valueOf(name, statistic.property, status);
                stats.push_back(std::move(stat));
            }
    }
    return stats;
}

}  // namespace

void ProfileHelper::QueryUserStatus(ExpiringCallback<std::vector<ProfileStat>> done, int64_t userId,
                                    ExpiringCallback<int> failed) {
    msg::QueryUserStatusReq req;
    req.set_user_id(userId);
    auto show = atAnyTime([=](const auto& status) { done(statsOf(status, userId == UserData::getUserId())); });
    RequestHelper::sendRequest(msg::REQUEST_QUERY_USER_STATUS, req, {.onView = show, .onError = std::move(failed)});
}

void ProfileHelper::changeUserAnnouncement(const std::string& text) {
    msg::ChangeUserAnnouncementReq req;
    req.set_announcement(text);
    // The local announcement changes when the server answers, not when the request is sent. The
    // profile page compares its line with this copy.
    auto apply = [text](const auto&) { UserData::edit().set_announcement(text); };
    RequestHelper::sendRequest(msg::REQUEST_CHANGE_USER_ANNOUNCEMENT, req, {.onData = apply}, RequestHelper::ONLY_SPINNER);
}
