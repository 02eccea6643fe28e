// Who plays on this device: a JSON object that several services share, each with keys of its own.
//
//     AccountFile::getText("email")
//     AccountFile::write({{"serverId", 2}});              // all other keys stay
#pragma once

#include <cstdint>
#include <nlohmann/json_fwd.hpp>
#include <string>

namespace AccountFile {

nlohmann::json read();  // empty without an account
void write(const nlohmann::json& changes);
bool isKept();  // false after a `write` that the device had no room for

// 0 or empty when there is none.
int64_t getNumber(const char* key);
std::string getText(const char* key);
inline int64_t getUserId() { return getNumber("userId"); }
inline std::string getGameToken() { return getText("gameToken"); }

// On which server the account of a store's user plays; 0 when that is not known.
int getServerIdOf(const std::string& channelUser);
void setServerIdOf(const std::string& channelUser, int serverId);

}  // namespace AccountFile
