// Small services of the system.
#pragma once

#include <string>
#include <string_view>

namespace platform {

namespace GameUtil {

// The account file: a JSON object that says who plays on this device. On the disk its secrets are sealed; one that does not open
// today is not among them, and stays for another day.
void openConfigFile(const std::string& folder);  // until then nothing outlives the process
std::string GetConfigFile();                     // empty when there is none
bool SaveConfigFile(std::string_view text);      // false when the disk does not take it; for this process it holds all the same
bool isConfigFileLost();                         // there is one that nobody can read
void giveUpConfigFile();                         // the next one begins empty, and this one is kept under another name
std::string getWritablePath();                   // the folder in which it lies; empty until then

std::string GetMD5Value(std::string_view text);  // a name for a file, not a proof of anything

}  // namespace GameUtil

}  // namespace platform
