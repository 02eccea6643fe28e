/*
 * Appends reports as lines to log files in one folder, opening the file anew for each line, so
 * that it is closed again before the call returns.
 */
#include "platform/Telemetry.h"

#include <SDL_platform.h>

#include <filesystem>
#include <fstream>

#include "platform/Phone.h"

namespace platform::Telemetry {

namespace {

std::string folder;
std::string token;

void write(const char* file, const std::string& line) {
    if (!folder.empty()) std::ofstream(folder + "/" + file, std::ios::app) << line << "\n";
}

}  // namespace

void open(const std::string& where) {
    folder = where;
    // Receives a failure that create_directories would otherwise throw; it is ignored.
    std::error_code none;
    std::filesystem::create_directories(folder, none);
}

void onScriptException(const std::string& error) { write("crashes.log", error); }

void setToken(const std::string& ours) { token = ours; }
void writeLog(const std::string& line) {
    // Events need a non-empty token, script errors do not.
    if (!token.empty()) write("events.log", line);
}
Device device() { return {Phone::kind() == Phone::ios ? "IPHONE" : "ANDROID", "", SDL_GetPlatform(), "WIFI"}; }

}  // namespace platform::Telemetry
