// Files that only the user can read. They are replaced as a whole: a killed process leaves the old file or the new one.
#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace platform {

bool replaceFile(const std::string& path, std::string_view content);  // false if it cannot be written

// --- files that must not be lost, such as account.json: each has a copy, account.copy.json, and ends with a checksum

// Returns false if this file or an earlier one cannot be written yet. Files are written in order, since a key must be on disk
// before the secrets that it decrypts.
bool replaceBoth(const std::string& path, std::string_view content);
bool writeWaiting();  // tries again to write the waiting files; `replaceBoth` does so, too

// Passes the file to `understand`, and the copy too unless all of the file is valid; the best valid content comes last. A better
// copy replaces the file. Returns false if neither is valid: the next `replaceBoth` keeps both under other names.
enum class Validity { NONE, SOME, ALL };
bool readEither(const std::string& path, const std::function<Validity(const std::string& content)>& understand);

bool isUnreadable(const std::string& path);
void giveUp(const std::string& path);  // marks a file as invalid, so that the next `replaceBoth` keeps it under another name

// Returns where `replaceBoth` has last kept an invalid file, so that the player can be told; empty if it has kept none since the
// previous call.
std::string takeLostFile();

}  // namespace platform
