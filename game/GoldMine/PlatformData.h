// The account of a social platform that the player has bound to his game, and what the game knows of his friends there: who of
// them plays, their gifts, his referrer and his apprentices. The account lasts until the next login; the rest goes with the game
// data, so that nothing of one player's friends stays for the next.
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
std::string getBindPlatformSocialId();  // empty when none of the bound accounts is of rules::SOCIAL_PLATFORM
std::string getPlatformPicturUrl();     // empty also while the player prefers his portrait
void downloadUrl();                     // finds out where his picture lies, and fetches it

// An address of the social network, as players name it to one another, and as it is to be asked: empty for a foreign one.
std::string networkUrl(const std::string& path);
std::string reachable(const std::string& url);

// --- friends
using Users = std::vector<msg::SocialUserInfo>;
std::vector<std::string>& getPlatformFriends();  // their ids on the network
Users& getGameUserList();                        // those who play
Users& getStudents();
void updateStudent(const msg::SocialUserInfo& apprentice);
msg::SocialUserInfo& getSocialOtherUserInfos();  // the referrer

// --- gifts and gold
std::vector<msg::SocialGiftInfo>& getFreeGiftList();
msg::SocialUserInfo& getSocialUserInfos();  // his own counts, of today
int getMineLevel();
bool canCollectGold();

}  // namespace PlatformData
