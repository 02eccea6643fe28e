/*
 * Reads the whole file for each question and rewrites it for each change; just the result of the
 * last save stays in memory. Changes go through `write`, which merges them into the object it has
 * just read. Setters such as `setCity` compare with the saved value first, so that an unchanged
 * value does not cause a save.
 */
#include "game/Data/AccountFile.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "game/Core/LooseJson.h"
#include "platform/GameUtil.h"

namespace AccountFile {

namespace {

using nlohmann::json;
constexpr const char* servers = "channelServers";  // an object of its own, since its keys are names of users
constexpr const char* asked = "asked";
constexpr const char *link = "linked", *links = "links";  // the link of the current player, and those of others by user id
bool kept = true;

}  // namespace

json read() {
    // With `false`, a damaged text gives a discarded value instead of an exception, and so an
    // empty account.
    json account = json::parse(platform::GameUtil::GetConfigFile(), nullptr, false);
    return account.is_object() ? account : json::object();
}

void write(const json& changes) {
    json account = read();
    // Replaces whole top-level values, so a nested object such as `servers` must be passed
    // complete. A null stays in the file, but `getText` treats it like a missing key.
    account.update(changes);
    // Bytes that are not valid UTF-8 are replaced; with the default handler, `dump` would throw.
    kept = platform::GameUtil::SaveConfigFile(account.dump(-1, ' ', false, json::error_handler_t::replace));
}

bool isKept() { return kept; }
bool isUsed() { return getUserId() || platform::GameUtil::isConfigFileLost(); }
void startNew() { platform::GameUtil::giveUpConfigFile(); }

int64_t getNumber(const char* key) {
    json account = read();
    return account.contains(key) && account[key].is_number() ? account[key].get<int64_t>() : 0;
}
std::string getText(const char* key) {
    json account = read();
    return account.contains(key) && account[key].is_string() ? account[key].get<std::string>() : "";
}

bool hasCity() { return getNumber("hasCity"); }
void setCity(bool yes) {
    if (hasCity() != yes) write({{"hasCity", int(yes)}});
}
void setName(const std::string& name) {
    if (getUserId() && getText("displayName") != name) write({{"displayName", name}});
}

namespace {
json linksOfOthers() {
    json all = read().value(links, json::object());
    return all.is_object() ? all : json::object();
}
}  // namespace

std::string getLink() { return getText(link); }
void setLink(const std::string& socialId) {
    if (getLink() != socialId) write({{link, socialId}});
}
bool isLinkOfAnother(const std::string& socialId) {
    json others = linksOfOthers();
    return std::ranges::any_of(others, [&](const json& other) { return other == socialId; });
}
// Files the current link under the current user id, and takes out that of `userId`. If player 1
// has "a" and the file keeps "b" for player 2, `linksFor(2)` gives "b" as `linked` and {"1": "a"}
// as `links`. Call it while the file still holds the current player's id.
json linksFor(int64_t userId) {
    json all = linksOfOthers(), former = read().value(link, json());
    if (getUserId()) all[std::to_string(getUserId())] = former;
    json own = all.value(std::to_string(userId), json());
    all.erase(std::to_string(userId));
    return {{link, own}, {links, all}};
}

std::vector<Login> pendingLogins() {
    std::vector<Login> logins;
    for (LooseJson login : LooseJson::parse(getText(asked)).elements()) logins.push_back({login["1"].text(), login["2"].text()});
    return logins;
}
void writeAsked(const std::vector<Login>& logins) {
    json list = json::array();
    for (const Login& login : logins) list.push_back({login.email, login.password});
    // Saved as a text that contains JSON. An empty list becomes null, which `getText` returns as
    // an empty text.
    write({{asked, list.empty() ? json() : json(list.dump())}});
}
void addPendingLogin(const Login& login) {
    auto logins = pendingLogins();
    // A repeated login moves to the front instead of appearing twice.
    std::erase(logins, login);
    logins.insert(logins.begin(), login);
    writeAsked(logins);
}
void removePendingLogin(const Login& login) {
    auto logins = pendingLogins();
    if (std::erase(logins, login)) writeAsked(logins);
}

int getServerIdOf(const std::string& channelUser) {
    json known = read().value(servers, json::object());
    return known.is_object() && known.contains(channelUser) && known[channelUser].is_number() ? known[channelUser].get<int>() : 0;
}
void setServerIdOf(const std::string& channelUser, int serverId) {
    json known = read().value(servers, json::object());
    known[channelUser] = serverId;
    write({{servers, known}});
}

}  // namespace AccountFile
