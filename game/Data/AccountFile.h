// The account that is used on this device: a JSON object in a file. Several services share it.
//
//     AccountFile::getText("email")
//     AccountFile::write({{"serverId", 2}});              // all other keys stay
#pragma once

#include <cstdint>
#include <nlohmann/json_fwd.hpp>
#include <string>
#include <vector>

namespace AccountFile {

nlohmann::json read();  // an empty object without an account
void write(const nlohmann::json& changes);
bool isKept();    // false if the last `write` could not be saved at once
bool isUsed();    // true if an account is saved on this device, even if its file cannot be read
void startNew();  // begins with an empty file, and keeps the old one under another name

// These return 0 or an empty text if the key is missing.
int64_t getNumber(const char* key);
std::string getText(const char* key);
inline int64_t getUserId() { return getNumber("userId"); }
inline std::string getGameToken() { return getText("gameToken"); }

bool hasCity();  // whether the player has begun to play in the city
void setCity(bool yes);
void setName(const std::string& name);  // shown on the login screen

// The social account that is linked to the player's account; empty: none. The file also keeps the links of other players.
std::string getLink();
void setLink(const std::string& socialId);
bool isLinkOfAnother(const std::string& socialId);
nlohmann::json linksFor(int64_t userId);  // the changes to write when that player replaces the current one

// An email address and password that the player wants to register or add. Saved because they may be valid even if the answer is
// lost.
struct Login {
    std::string email, password;
    bool operator==(const Login&) const = default;
};
std::vector<Login> pendingLogins();  // the latest first
void addPendingLogin(const Login& login);
void removePendingLogin(const Login& login);

// The server on which a user of the phone or its store plays; 0: unknown.
int getServerIdOf(const std::string& channelUser);
void setServerIdOf(const std::string& channelUser, int serverId);

}  // namespace AccountFile
