// The store that this copy of the game comes from, and the addresses of its servers.
#pragma once

#include <string>

#include "rules/Channels.h"

namespace VDConfigHelper {

const rules::DeveloperConfig& getConfig();
const rules::Channel& channel();
std::string getPlatform();  // the store's key in rules::definition
bool getIfCnPlatform();

// Puts the login server, and the port of a local server, into an address of the tables.
std::string address(const std::string& setting);
std::string loginIp();
int loginPort();
std::string chatIp();
int chatPort();

// --- for development
void useLocalServer(int port);  // of a local server that stands in for all services
void develop();                 // uses the tables of the development servers; see RequestIP.h

// --- tables that differ between kingdoms
void loadUserEnvScriptFile(int kingdom);

}  // namespace VDConfigHelper
