// Files that matter to the player. They are replaced as a whole: whenever the process is killed, there is the old one or the new
// one, and nobody but the user can read it.
#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace platform {

bool replaceFile(const std::string& path, std::string_view content);  // false when there is no room, or no right

// --- files without which the player loses his city: each lies there twice, account.json and account.copy.json

// False when there is no room. The file then waits, and those that follow wait behind it: none is of use without the key to it.
bool replaceBoth(const std::string& path, std::string_view content);
bool writeWaiting();  // tries again, as each `replaceBoth` does

// Hands the file to `understand`, which says whether it makes sense, or else its copy. What cannot be read or makes none is put
// under another name, for whoever can mend it. False when there is nothing to go on with.
bool readEither(const std::string& path, const std::function<bool(const std::string& content)>& understand);

// Where the latest file lies in whose place no copy could step, for whoever tells the player; once.
std::string takeLostFile();

}  // namespace platform
