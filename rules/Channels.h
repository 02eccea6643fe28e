// The addresses of the servers, and the settings that differ between app stores.
//
// With `--server choose`, the game uses the tables of "Configure/config_dev/server". In their addresses, "%s" is the host.
#pragma once

#include "rules/Table.h"

namespace rules {

// The table has a single row, whose key is the name of the environment.
struct DeveloperConfig {
    std::string loginIp, chatIp;
    int loginPort = 0, chatPort = 0;
    std::string registerRequest, loginRequest, bindEmailRequest, serverListRequest;  // the account service
    std::string winUpdateFilePath, winUpdateDownFilePath, winUpdateFileUrl;          // updates on the desktop
    std::string zembraToken, zembraDebugToken;                                       // tokens for the log service
    std::string socialUrl;  // base URL of the social network's friend lists and pictures
    int btnSparkEnabled = 0, panelEffectEnabled = 0, autoReleaseMemory = 0, zembraIsDebug = 0;  // 1: on
    void read(Row& row);
};
inline const NamedTable<DeveloperConfig> vdDevConfig{"Configure/config_gp/server", "vdDevConfig"};
inline bool isOn(int DeveloperConfig::*developerSwitch) {
    return vdDevConfig.size() && vdDevConfig.begin()->second.*developerSwitch == 1;
}

struct Channel {
    int channelId = 0;
    int codePlatformId = 0;
    std::string loginSDK, packageName, platform, pushPlatform;
    int majorVersion = 0, majorVersion_1 = 0, sourceVersion1 = 0;
    std::string product;  // the store's product table, see `getProducts`
    std::string updatePath, version, storeSite, serverStatus, newsUrl;
    std::string channelKitCallbackIndex;
    void read(Row& row);
};
inline const NamedTable<Channel> definition{"Configure/config_gp/server", "definition"};

}  // namespace rules
