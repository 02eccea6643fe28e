// Files that matter to the player. They are replaced as a whole: whenever the process is killed, there is the old one or the new
// one, and nobody but the user can read it.
#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace platform {

bool replaceFile(const std::string& path, std::string_view content);  // false when there is no room, or no right

// --- files without which the player loses his city: each lies there twice, account.json and account.copy.json, and says at its
// end whether it is still as it was written

// False when there is no room. The file then waits, and those that follow wait behind it: none is of use without the key to it.
bool replaceBoth(const std::string& path, std::string_view content);
bool writeWaiting();  // tries again, as each `replaceBoth` does

// Hands the file to `understand`, and its copy if that may make more sense. The better one takes the place of the other. False
// when neither makes any: both stay until `replaceBoth` puts them under another name, for whoever can mend them.
enum class Sense { NONE, SOME, ALL };
bool readEither(const std::string& path, const std::function<Sense(const std::string& content)>& understand);

bool isUnreadable(const std::string& path);
void giveUp(const std::string& path);  // whatever it says, it is of no use

// Where the latest file lies that was put under another name with nothing to go on with, for whoever tells the player; once.
std::string takeLostFile();

}  // namespace platform
