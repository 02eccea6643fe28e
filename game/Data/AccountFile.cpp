#include "game/Data/AccountFile.h"

#include <nlohmann/json.hpp>

#include "platform/GameUtil.h"

namespace AccountFile {

namespace {

using nlohmann::json;
constexpr const char* servers = "channelServers";  // apart, so that no user name can stand for another key
bool kept = true;

template <class T>
T get(const char* key, T otherwise) {
    json account = read();
    auto found = account.find(key);
    bool fits = found != account.end() && (std::is_same_v<T, std::string> ? found->is_string() : found->is_number());
    return fits ? found->get<T>() : otherwise;
}

}  // namespace

json read() {
    json account = json::parse(platform::GameUtil::GetConfigFile(), nullptr, false);
    return account.is_object() ? account : json::object();
}

void write(const json& changes) {
    json account = read();
    account.update(changes);
    kept = platform::GameUtil::SaveConfigFile(account.dump(-1, ' ', false, json::error_handler_t::replace));
}

bool isKept() { return kept; }

int64_t getUserId() { return get<int64_t>("userId", 0); }
std::string getGameToken() { return get<std::string>("gameToken", ""); }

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
