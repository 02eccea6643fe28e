// Reports errors and players' actions to the makers of the game. Files on the device stand in for the services.
#pragma once

#include <string>

namespace platform {

namespace Telemetry {

void open(const std::string& folder);  // nothing is written before this call
void onScriptException(const std::string& error);

// --- the log service
void setToken(const std::string& token);  // identifies the game; never written to a file
void writeLog(const std::string& line);
struct Device {
    std::string platform, carrier, name, network;
};
Device device();

}  // namespace Telemetry

}  // namespace platform
