// Where the game finds its servers, and what differs between the stores it is sold in.
//
// Development builds exchange both tables for those of "Configure/config_dev/server", whose addresses hold "%s" for the host.
#pragma once

#include "rules/Table.h"

namespace rules {

// One row, named after its environment.
struct DeveloperConfig {
    std::string loginIp, chatIp;
    int loginPort = 0, chatPort = 0;
    std::string registerRequest, loginRequest, bindEmailRequest, serverListRequest;  // the account service
    std::string winUpdateFilePath, winUpdateDownFilePath, winUpdateFileUrl;          // updates on the desktop
    std::string zembraToken, zembraDebugToken;                                       // by which the log service knows us
    std::string socialUrl;  // below which the social network has its friend lists and pictures
    int btnSparkEnabled = 0, panelEffectEnabled = 0, autoReleaseMemory = 0, zembraIsDebug = 0;  // switches: 1 is on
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
    std::string product;  // the store's table of products
    std::string updatePath, version, storeSite, serverStatus, newsUrl;
    std::string channelKitCallbackIndex;
    void read(Row& row);
};
inline const NamedTable<Channel> definition{"Configure/config_gp/server", "definition"};

}  // namespace rules
