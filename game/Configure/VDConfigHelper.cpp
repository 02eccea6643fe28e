/*
 * Works out the store's row in the channel table and the addresses of the login and chat servers.
 * An address set in RequestIP goes before the developer table, and a local port goes before the
 * table's ports. Nothing is cached, so `useLocalServer` and `develop` affect later calls only.
 */
#include "game/Configure/VDConfigHelper.h"

#include <stdexcept>

#include "game/Core/Texts.h"
#include "game/Request/RequestIP.h"
#include "platform/ChannelKitProxy.h"
#include "rules/Kingdoms.h"

namespace {
// 0 means that no local server is in use and the ports of the tables apply.
int localPort = 0;
}

namespace VDConfigHelper {

// Takes the first row, so the table must be loaded and not empty.
const rules::DeveloperConfig& getConfig() { return rules::vdDevConfig.begin()->second; }
std::string getPlatform() { return platform::ChannelKitProxy::channelName(); }
const rules::Channel& channel() { return rules::definition.at(getPlatform()); }
bool getIfCnPlatform() {
    std::string name = getPlatform();
    return name == "android_cn_quorvane" || name == "ios_cn_quorvane_32" || name == "ios_cn_quorvane_64";
}

std::string loginIp() { return RequestIP::QUORVANE_LOGIN_IP.empty() ? getConfig().loginIp : RequestIP::QUORVANE_LOGIN_IP; }
std::string address(const std::string& setting) {
    std::string url = fillText(setting, loginIp());
    size_t host = url.find("//") + 2, colon = url.find(':', host), path = url.find('/', host);
    // Replaces only a port that is written out: with 9000 set, "//host:80/x" becomes
    // "//host:9000/x", while "//host/x" stays as it is. Without a path, the port runs to the end
    // of the text.
    if (localPort && colon < path) url.replace(colon + 1, path - colon - 1, std::to_string(localPort));
    return url;
}
int loginPort() { return localPort ? localPort : getConfig().loginPort; }
std::string chatIp() { return RequestIP::QUORVANE_LOGIN_IP.empty() ? getConfig().chatIp : RequestIP::QUORVANE_LOGIN_IP; }
int chatPort() { return localPort ? localPort : getConfig().chatPort; }

void useLocalServer(int port) { localPort = port; }
void develop() {
    rules::vdDevConfig.load("Configure/config_dev/server");
    rules::definition.load("Configure/config_dev/server");
}

void loadUserEnvScriptFile(int kingdom) {
    const auto* nation = rules::nationConfig.find(kingdom);
    if (!nation) throw std::runtime_error(std::to_string(kingdom) + " is invalid!");
    rules::loadVariant("Configure/config_gp/" + nation->event);
}

}  // namespace VDConfigHelper
