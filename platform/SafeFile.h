// Files that matter to the player. They are replaced as a whole: if the process is killed, there is either the old file or the
// new one. Only the user can read them.
#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace platform {

bool replaceFile(const std::string& path, std::string_view content);  // false if the disk is full or access is denied

// --- files that must not be lost, such as account.json: each has a copy, account.copy.json, and ends with a checksum

// Returns false if the file cannot be written. It then waits, and later ones wait behind it: the key must be on disk before the
// files that need it.
bool replaceBoth(const std::string& path, std::string_view content);
bool writeWaiting();  // tries again; `replaceBoth` does so, too

// Passes the file to `understand`, which returns how much of it is valid; also the copy, unless that is all of the file. If the
// copy is better, it replaces the file. Returns false if neither is valid: the next `replaceBoth` keeps both under other names.
enum class Sense { NONE, SOME, ALL };
bool readEither(const std::string& path, const std::function<Sense(const std::string& content)>& understand);

bool isUnreadable(const std::string& path);
void giveUp(const std::string& path);  // treats the file as invalid, so that the next `replaceBoth` keeps it under another name

// Returns where the latest invalid file is kept now, so that the player can be told. Returns it only once; empty if there is
// none.
std::string takeLostFile();

}  // namespace platform
