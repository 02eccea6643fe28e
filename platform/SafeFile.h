// Files that matter to the player. They are replaced as a whole: whenever the process is killed, there is the old one or the new
// one, and nobody but the user can read it.
#pragma once

#include <string>
#include <string_view>

namespace platform {

bool replaceFile(const std::string& path, std::string_view content);  // false when there is no room, or no right

// Puts a file that cannot be read under another name, for whoever can mend it, and says so. The game begins without. Gives back
// the new name.
std::string keepAside(const std::string& path);

}  // namespace platform
