/*
 * Copies the rows of the server and app store tables into their structs. Each column has the same
 * name as its field, so a renamed column must be changed here too.
 */
#include "rules/Channels.h"

namespace rules {

void DeveloperConfig::read(Row& row) {
    row("loginIp", loginIp)("loginPort", loginPort)("chatIp", chatIp)("chatPort", chatPort);
    row("registerRequest", registerRequest)("loginRequest", loginRequest);
    row("bindEmailRequest", bindEmailRequest)("serverListRequest", serverListRequest);
    row("winUpdateFilePath", winUpdateFilePath)("winUpdateDownFilePath", winUpdateDownFilePath);
    row("winUpdateFileUrl", winUpdateFileUrl)("socialUrl", socialUrl);
    // These four switches are numbers, not booleans: `isOn` compares them with 1, so any other
    // value counts as off.
    row("btnSparkEnabled", btnSparkEnabled)("panelEffectEnabled", panelEffectEnabled);
    row("autoReleaseMemory", autoReleaseMemory)("zembraIsDebug", zembraIsDebug);
    row("zembraToken", zembraToken)("zembraDebugToken", zembraDebugToken);
}

void Channel::read(Row& row) {
    row("channelId", channelId)("codePlatformId", codePlatformId)("loginSDK", loginSDK)("packageName", packageName);
    row("platform", platform)("pushPlatform", pushPlatform)("product", product);
    // These versions are read as integers, whereas `version` below is a string.
    row("majorVersion", majorVersion)("majorVersion_1", majorVersion_1)("sourceVersion1", sourceVersion1);
    row("updatePath", updatePath)("version", version)("storeSite", storeSite)("serverStatus", serverStatus);
    row("newsUrl", newsUrl)("channelKitCallbackIndex", channelKitCallbackIndex);
}

}  // namespace rules
