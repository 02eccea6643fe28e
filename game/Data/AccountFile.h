// Who plays on this device: a JSON object that several services share, each with keys of its own.
//
//     AccountFile::getText("email")
//     AccountFile::write({{"serverId", 2}});              // all other keys stay
#pragma once

#include <cstdint>
#include <nlohmann/json_fwd.hpp>
#include <string>
#include <vector>

namespace AccountFile {

nlohmann::json read();  // empty without an account
void write(const nlohmann::json& changes);
bool isKept();    // false after a `write` that the device had no room for
bool isUsed();    // somebody has played here, even if nobody can read who
void startNew();  // whoever comes next begins with an empty one, and this one is kept under another name

// 0 or empty when there is none.
int64_t getNumber(const char* key);
std::string getText(const char* key);
inline int64_t getUserId() { return getNumber("userId"); }
inline std::string getGameToken() { return getText("gameToken"); }

bool hasCity();  // the server knows that he has begun it
void setCity(bool yes);
void setName(const std::string& name);  // by which the login screen calls him

// The social account that the player has linked; empty without one. It stays his, whoever else plays on this device.
std::string getLink();
void setLink(const std::string& socialId);
bool isLinkOfAnother(const std::string& socialId);
nlohmann::json linksFor(int64_t userId);  // to be written when he takes the place of the one in the file

// What a player has asked to be known by: the answer may get lost, so it is written down first, and may open his account as well
// as what the account service has confirmed.
struct Login {
    std::string email, password;
    bool operator==(const Login&) const = default;
};
std::vector<Login> pendingLogins();  // the latest first
void addPendingLogin(const Login& login);
void removePendingLogin(const Login& login);

// On which server the account of a store's user plays; 0 when that is not known.
int getServerIdOf(const std::string& channelUser);
void setServerIdOf(const std::string& channelUser, int serverId);

}  // namespace AccountFile
