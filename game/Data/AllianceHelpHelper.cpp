/*
 * Keeps two lists of help requests, the player's own and those of other members, and changes them
 * as syncs, pushes and answers arrive. Requests come in through store(), which sorts them by the
 * asker's id, replaces a known one and drops others' requests that are full or already helped.
 * Results add helpers and shorten the player's running job. The push about the player's own help
 * and the answer to it can come in either order; the set of helped ids lets removeOtherHelpInfo()
 * succeed in both cases.
 */
#include "game/Data/AllianceHelpHelper.h"

#include <algorithm>
#include <set>

#include "game/Core/AudioProxy.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Core/RewardTip.h"
#include "game/Core/State.h"
#include "game/Core/System.h"
#include "game/Data/BlockStateData/TimedJob.h"
#include "game/Data/UserData.h"
#include "proto/alliance_help.pb.h"
#include "proto/user.pb.h"
#include "rules/Buildings.h"
#include "rules/Research.h"

using msg::HelpInfo;
using rules::HelpType;

namespace {

struct Requests {
    std::vector<HelpInfo> own, others;
    std::set<int64_t> helped;  // ids of requests that the player has helped with, from pushes that can precede the answer
};
Synced<Requests> requests;

// The lower half of a help id is the id of the player who asks.
bool isOwn(int64_t helpId) { return (helpId & 0xffffffff) == UserData::getUserId(); }

// The pointer leads into the vector, so it is valid only until the list grows or loses an element.
HelpInfo* find(std::vector<HelpInfo>& list, int64_t helpId) {
    auto found = std::find_if(list.begin(), list.end(), [helpId](auto& request) { return request.help_id() == helpId; });
    return found == list.end() ? nullptr : &*found;
}

bool remove(std::vector<HelpInfo>& list, int64_t helpId) {
    return std::erase_if(list, [helpId](auto& request) { return request.help_id() == helpId; });
}

bool hasHelped(const HelpInfo& request, int64_t userId) {
    return std::count(request.help_users().begin(), request.help_users().end(), userId) > 0;
}

// With max_help_num 5, a request with 4 helpers still counts unless the player is among them; with
// 5 it is full.
bool canHelp(const HelpInfo& request) {
    return request.help_users_size() < request.max_help_num() && !hasHelped(request, UserData::getUserId());
}

// If a request for a construction names no known building, fills in the wall.
HelpInfo completed(HelpInfo request) {
    bool isOther = request.type() == HelpType::HOSPITAL || request.type() == HelpType::TECHNOLOGY;
    if (isOther || rules::buildingList.find(request.building_config_id())) return request;
    request.set_building_config_id(rules::BUILDING_ID_WALL);
    request.set_building_level(3);
    request.set_building_status(rules::BUILD_STATUS::BUILDING_UPGRADING);
    return request;
}

// Adds or updates a request. Returns whether it is new.
bool store(const HelpInfo& asked) {
    HelpInfo request = completed(asked);
    auto& list = isOwn(request.help_id()) ? requests->own : requests->others;
    HelpInfo* known = find(list, request.help_id());
    bool isNew = !known;
    if (canHelp(request)) requests->helped.erase(request.help_id());  // a later job has got the same id
    isNew ? list.push_back(request) : void(*known = request);
    // Runs after an update too, so a known request that has just become full disappears. The
    // player's own stay, full or not.
    std::erase_if(requests->others, [](auto& other) { return !canHelp(other); });
    return isNew;
}

}  // namespace

namespace AllianceHelpHelper {

void syncTotalHelpInfo(const msg::Rows<HelpInfo>& all) {
    // Adds to the lists without clearing them, and ignores whether a request is new, so a sync
    // shows no toasts.
    for (const auto& request : all) store(request);
}

void updateHelpInfo(const msg::Rows<HelpInfo>& news) {
    // store() may drop a full request at once and still return true, hence the second check by
    // canHelp() before the toast.
    for (const auto& request : news)
        if (store(request) && !isOwn(request.help_id()) && canHelp(request))
            RewardTip(rules::Notice::allyWantsHelp, request.user_name(), getJobText(request));
}

void updateHelpResult(const msg::Rows<msg::HelpResult>& results) {
    for (const auto& result : results) {
        // Noted before the request leaves the list below, since a later removeOtherHelpInfo()
        // would otherwise take it for gone.
        if (result.helped_user() == UserData::getUserId()) requests->helped.insert(result.help_id());
        if (HelpInfo* other = find(requests->others, result.help_id())) {
            // A repeated result must not count a helper twice, or the request would look full too
            // early.
            if (!hasHelped(*other, result.helped_user())) other->add_help_users(result.helped_user());
            if (!canHelp(*other)) remove(requests->others, result.help_id());
        }
        HelpInfo* own = find(requests->own, result.help_id());
        if (!own) continue;
        if (!hasHelped(*own, result.helped_user())) own->add_help_users(result.helped_user());
        // Must precede speedUp(): that can end the job at once, and the job's completion then
        // erases the request that `own` points to.
        RewardTip(rules::Notice::allyHelped, result.helped_user_name(), getJobText(*own));
        if (AnyJob* job = AnyJob::running(rules::getHelpedKind(own->type()))) job->speedUp(result.speed_up_time());
        AudioProxy::playEffect(AudioConfig::helpBtn);
    }
}

void cancelAlliHelp(const msg::Ids& helpIds) {
    for (int64_t id : helpIds) {
        remove(requests->others, id);
        // Keeps the player's own request until its job ends here, so that the player cannot ask for help twice.
        const HelpInfo* own = find(requests->own, id);
        if (own && !AnyJob::running(rules::getHelpedKind(own->type()))) remove(requests->own, id);
    }
}

void clear() { *requests = {}; }

const std::vector<HelpInfo>& getHelpInfo() { return requests->own; }
void addHelpInfo(const HelpInfo& request) { store(request); }
void removeHelpInfoByType(int type) {
    std::erase_if(requests->own, [type](auto& request) { return request.type() == type; });
}
bool getIsHelp(int type) {
    return std::any_of(requests->own.begin(), requests->own.end(), [type](auto& request) { return request.type() == type; });
}

const std::vector<HelpInfo>& getOtherHelpInfo() { return requests->others; }
bool removeOtherHelpInfo(int64_t helpId) {
    // Erased in a statement of its own, because `||` would skip it after a successful remove() and
    // leave the id behind.
    bool reported = requests->helped.erase(helpId);
    return remove(requests->others, helpId) || reported;
}

int64_t getDayLoyalty() {
    auto& info = UserData::edit();
    // With the refresh time 2.5 days past, late / DAY is 2 and the time moves on by 3 days, to
    // half a day from now; exactly at the refresh time it moves by 1. It thus lands in the future,
    // and later calls keep the count until then.
    if (int64_t late = int64_t(System::getEpochTime()) - info.help_loyalty_refresh_time(); late >= 0) {
        info.set_day_loyalty_num(0);
        info.set_help_loyalty_refresh_time(info.help_loyalty_refresh_time() + (late / CCTimeDate::DAY + 1) * CCTimeDate::DAY);
    }
    return info.day_loyalty_num();
}

std::string getJobText(const HelpInfo& asked) {
    if (asked.type() == HelpType::HOSPITAL) return GetLanByKey("维修部队");
    if (asked.type() == HelpType::TECHNOLOGY) {
        const auto* tech = rules::tech.find(asked.tech_id());
        return tech ? GetLanByKey(tech->techName) : GetLanByKey("科技研究");
    }
    // The toast for a new request passes it as pushed, so the wall is filled in again here before
    // the lookup.
    HelpInfo request = completed(asked);
    std::string name = GetLanByKey(rules::buildingList.at(request.building_config_id()).buildingName);
    return leveled(name, request.building_level());
}

}  // namespace AllianceHelpHelper
