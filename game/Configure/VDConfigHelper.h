// Where this copy of the game comes from, and where it finds its servers.
#pragma once

#include <string>

#include "rules/Channels.h"

namespace VDConfigHelper {

const rules::DeveloperConfig& getConfig();
const rules::Channel& channel();  // the store that sold it
std::string getPlatform();        // ... by name
bool getIfCnPlatform();

// An address of the tables, as it is to be asked.
std::string address(const std::string& setting);
std::string loginIp();
int loginPort();
std::string chatIp();
int chatPort();

// --- for development
void useLocalServer(int port);  // which stands in for all services of this machine
void develop();                 // with the servers at the address that the developer has chosen

// --- the tables that differ from kingdom to kingdom
void loadUserEnvScriptFile(int kingdom);

}  // namespace VDConfigHelper
