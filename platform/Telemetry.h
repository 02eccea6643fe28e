// What the makers of the game want to hear of it: its errors, and what players do. The services that gather both are far away;
// files of the device stand in for them.
#pragma once

#include <string>

namespace platform {

namespace Telemetry {

void open(const std::string& folder);  // until then, nothing is written
void onScriptException(const std::string& error);

// --- the log service
void setToken(const std::string& token);  // by which it knows the game; in no file
void writeLog(const std::string& line);
struct Device {
    std::string platform, carrier, name, network;
};
Device device();

}  // namespace Telemetry

}  // namespace platform
