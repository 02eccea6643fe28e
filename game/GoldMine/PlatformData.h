// The account of a social platform that the player has bound to the game, and the player's friends there: who plays, gifts, the
// referrer and the apprentices. The account lasts until the next login; the rest is dropped with the game data.
#pragma once

#include <string>
#include <vector>

#include "platform/Phone.h"

namespace msg {
class SocialGiftInfo;
class SocialUserInfo;
}

namespace PlatformData {

// --- the account
void savePlatformInfo(std::vector<platform::Phone::SocialAccount> bindArray);
bool isBindPlatform();
std::string getBindPlatformSocialId();  // empty if no bound account is of rules::SOCIAL_PLATFORM
std::string getPlatformPicturUrl();     // also empty while the player prefers a portrait of the game
void downloadUrl();                     // finds the address of the player's picture, and downloads it

// `networkUrl` returns a public address on the social network; `reachable` converts it to the one to call, or "" for other sites.
std::string networkUrl(const std::string& path);
std::string reachable(const std::string& url);

// --- friends
using Users = std::vector<msg::SocialUserInfo>;
std::vector<std::string>& getPlatformFriends();  // ids on the social network
Users& getGameUserList();                        // friends who play this game
Users& getStudents();
void updateStudent(const msg::SocialUserInfo& apprentice);
msg::SocialUserInfo& getSocialOtherUserInfos();  // the referrer

// --- gifts and gold
std::vector<msg::SocialGiftInfo>& getFreeGiftList();
msg::SocialUserInfo& getSocialUserInfos();  // the player's own record, with the counts of today
int getMineLevel();
bool canCollectGold();

}  // namespace PlatformData
