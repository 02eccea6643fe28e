/*
 * Holds what the client knows of the bound accounts, friends, referrer and apprentices, and
 * derives picture addresses and daily limits from it. savePlatformInfo replaces the accounts;
 * downloadUrl asks the network for the direct address of the player's picture, which
 * getPlatformPicturUrl then prefers. The getters for friends and gifts return references to the
 * stored data, so callers can change it through them. Daily gift records are reset when they are
 * read, not by a timer.
 */
#include "game/GoldMine/PlatformData.h"

#include <algorithm>

#include "game/Configure/VDConfigHelper.h"
#include "game/Core/LooseJson.h"
#include "game/Core/SetHelper.h"
#include "game/Core/State.h"
#include "game/Core/System.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/UserData.h"
#include "game/GoldMine/ImageCacheManager.h"
#include "platform/Http.h"
#include "proto/social.pb.h"
#include "proto/user.pb.h"
#include "rules/Buildings.h"
#include "rules/GoldMine.h"
#include "rules/Names.h"

namespace PlatformData {

namespace {

std::vector<platform::Phone::SocialAccount> bound;
std::string redirectionURL;

struct Friends {
    std::vector<std::string> platformIds;
    Users playing, apprentices;
    msg::SocialUserInfo own, referrer;
    std::vector<msg::SocialGiftInfo> gifts;
};
Loaded<Friends> friends;

std::string pictureOf(const std::string& socialId) { return networkUrl("people/" + socialId + "/picture?height=136&width=136"); }

}  // namespace

void savePlatformInfo(std::vector<platform::Phone::SocialAccount> bindArray) {
    bound = std::move(bindArray);
    // Folded once here, because the look-ups below compare names exactly.
    for (auto& account : bound) account.tpName = rules::folded(account.tpName);
    // The direct address belonged to the former account.
    redirectionURL.clear();
}

bool isBindPlatform() {
    return std::ranges::any_of(
        bound, [](auto& account) { return account.tpName == rules::SOCIAL_PLATFORM || account.tpName == "line"; });
}

// Empty for a player bound only through "line", although isBindPlatform is true then. Such a
// player has no picture address either.
std::string getBindPlatformSocialId() {
    auto found = std::ranges::find(bound, rules::SOCIAL_PLATFORM, &platform::Phone::SocialAccount::tpName);
    return found == bound.end() ? "" : found->socialIdentifier;
}

std::string getPlatformPicturUrl() {
    std::string id = getBindPlatformSocialId();
    if (id.empty() || !SetHelper::get("setfacebook")) return {};
    return redirectionURL.empty() ? pictureOf(id) : redirectionURL;
}

void downloadUrl() {
    std::string id = getBindPlatformSocialId();
    if (id.empty()) return;
    platform::Http::send({.url = reachable(pictureOf(id) + "&redirect=0")}, [id](const platform::Http::Response& reply) {
        std::string url = LooseJson::parse(reply.body)["data"]["url"].text();
        // The account may have changed during the request; an answer for the former one is
        // dropped.
        if (id != getBindPlatformSocialId() || reachable(url).empty()) return;
        redirectionURL = url;
        ImageCacheManager::downloadImage(url, UserData::getUserId());
    });
}

std::string networkUrl(const std::string& path) { return VDConfigHelper::getConfig().socialUrl + path; }

// Returns the address from which to load `url`, or an empty text if it is not accepted. It must
// begin with the network's address and contain only printable ASCII without spaces or "..". The
// beginning is replaced by the result of VDConfigHelper::address, and the rest is kept as it is.
std::string reachable(const std::string& url) {
    std::string network = networkUrl("");
    bool plain =
        std::ranges::all_of(url, [](char letter) { return letter > ' ' && letter <= '~'; }) && url.find("..") == url.npos;
    return plain && url.starts_with(network) ? VDConfigHelper::address(network) + url.substr(network.size()) : "";
}

std::vector<std::string>& getPlatformFriends() { return friends->platformIds; }
Users& getGameUserList() { return friends->playing; }
Users& getStudents() { return friends->apprentices; }
msg::SocialUserInfo& getSocialOtherUserInfos() { return friends->referrer; }
std::vector<msg::SocialGiftInfo>& getFreeGiftList() { return friends->gifts; }

void updateStudent(const msg::SocialUserInfo& apprentice) {
    if (!apprentice.birth_id()) return;
    auto known = std::ranges::find(getStudents(), apprentice.birth_id(), &msg::SocialUserInfo::birth_id);
    if (known == getStudents().end()) return getStudents().push_back(apprentice);
    // Taken before merging, which could lower it: a claimed level of 10 survives a push with 5,
    // while a push with 15 raises it.
    int claimed = std::max(known->current_reward_level(), apprentice.current_reward_level());
    known->MergeFrom(apprentice);  // a push may contain only what has changed
    known->set_current_reward_level(claimed);
}

msg::SocialUserInfo& getSocialUserInfos() {
    auto& own = friends->own;
    // The gift times are in milliseconds and the clock is in seconds, hence the division.
    if (rules::isNewSocialDay(double(own.last_send_gift_time()) / 1000, System::getEpochTime()))
        own.clear_receiver_birth_id_list();
    // Without a recorded time of opening, the number of opened gifts is left alone.
    if (own.last_open_gift_time() && rules::isNewSocialDay(double(own.last_open_gift_time()) / 1000, System::getEpochTime()))
        own.clear_open_gift_number();
    return own;
}

int getMineLevel() { return BuildingDataHelper::getMaxBuildLv(rules::BUILDING_ID_GOLDEN); }

bool canCollectGold() {
    // This time is already in seconds, unlike the gift times. Without a mine the level is 0 and
    // there is nothing to collect.
    return getMineLevel() > 0 && rules::isNewSocialDay(double(UserData::info().last_collect_gold_time()), System::getEpochTime());
}

}  // namespace PlatformData
