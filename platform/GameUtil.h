// The account file, and a hash function.
#pragma once

#include <string>
#include <string_view>

namespace platform {

namespace GameUtil {

// The account file: a JSON object that says who plays on this device. Its secrets are encrypted on disk. A secret
// that cannot be decrypted now is left out of `GetConfigFile`, but stays in the file.
void openConfigFile(const std::string& folder);  // without this call, nothing is saved on disk
std::string GetConfigFile();                     // empty if no file can be read
bool SaveConfigFile(std::string_view text);      // false if `text` is no JSON object, or is not on disk yet
bool isConfigFileLost();                         // there is one, but neither it nor its copy can be read
void giveUpConfigFile();                         // the next save begins a new file, and keeps the old one under another name
std::string getWritablePath();                   // the folder of the account file; empty before `openConfigFile`

std::string GetMD5Value(std::string_view text);  // for file names; not secure

}  // namespace GameUtil

}  // namespace platform
