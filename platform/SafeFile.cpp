/*
 * Replaces files by writing a neighbour and renaming it, and keeps important ones twice, each with
 * a checksum line. `replaceBoth` puts content into the queue `waiting`, which `writeWaiting`
 * empties from the front until a write fails. `readEither` picks the better of file and copy,
 * repairs the other, and notes the path in `unreadable` if neither is valid. That note makes the
 * next write set the old files aside first.
 */
#include "platform/SafeFile.h"

#include <fcntl.h>
#include <openssl/evp.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <utility>
#include <vector>

#include "engine/Files.h"

namespace {

namespace fs = std::filesystem;
using platform::Validity;

std::string lost;
std::vector<std::string> unreadable;                       // invalid files, not replaced yet
std::vector<std::pair<std::string, std::string>> waiting;  // paths and contents that could not be written yet

bool isThere(const std::string& path) {
    std::error_code none;
    return fs::exists(path, none);
}

// Adds a mark to a file name: account.json becomes account.copy.json.
std::string marked(const fs::path& path, const std::string& mark) {
    // Without an extension, the mark ends the name: keyring becomes keyring.copy.
    return path.parent_path() / (path.stem().string() + mark + path.extension().string());
}

// Keeps a file under a new name, and returns that name; empty on failure. If possible, the file also stays in place.
std::string keepAside(const std::string& path) {
    std::string to = marked(path, ".damaged");
    for (int number = 2; isThere(to); ++number) to = marked(path, ".damaged-" + std::to_string(number));
    // `link` fails if the new name exists, so it overwrites nothing. Later, `replaceFile` renames
    // a new file over the old name, and the linked one keeps the old content. `rename` serves
    // where links are not possible.
    return ::link(path.c_str(), to.c_str()) == 0 || std::rename(path.c_str(), to.c_str()) == 0 ? to : "";
}

// --- the last line of a file, which is a checksum; files of earlier versions have none

constexpr std::string_view SUM = "sum ";
// 4 + 16 + 1 = 21 characters, with the line break.
constexpr size_t DIGITS = 16, LAST_LINE = SUM.size() + DIGITS + 1;

std::string withSum(std::string_view content) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    EVP_Digest(content.data(), content.size(), digest, nullptr, EVP_sha256(), nullptr);
    std::string text(content);
    text += SUM;
    // Writes the first 8 bytes of the SHA-256 digest as 16 hex digits; the byte 167 becomes "a7".
    for (size_t i = 0; i < DIGITS / 2; ++i) text += {"0123456789abcdef"[digest[i] / 16], "0123456789abcdef"[digest[i] % 16]};
    return text + "\n";
}

Validity understood(const std::string& file, const std::function<Validity(const std::string&)>& understand) {
    auto text = engine::Files::readPath(file);
    if (!text) return Validity::NONE;
    // For a text of 100 characters, the last line would start at 79. A text shorter than 21 gives
    // 0, which keeps the position in range.
    size_t end = text->size() - std::min(text->size(), LAST_LINE);
    if (text->compare(end, SUM.size(), SUM) != 0) return understand(*text);
    std::string content = text->substr(0, end);
    // A wrong sum lowers ALL to SOME, but does not raise NONE. This needs the order of the values
    // in `Validity`.
    return std::min(understand(content), withSum(content) == *text ? Validity::ALL : Validity::SOME);
}

}  // namespace

bool platform::replaceFile(const std::string& path, std::string_view content) {
    std::error_code none;
    fs::create_directories(fs::path(path).parent_path(), none);
    // In the same folder, so that `rename` stays within one file system and swaps the file in one
    // step.
    std::string temporary = path + ".new";
    int out = ::open(temporary.c_str(), O_WRONLY | O_CREAT | O_TRUNC, 0600);
    if (out < 0) return false;
    // A partial write counts as a failure. `fsync` comes before the rename, so that the name does
    // not point to content that is not on disk yet.
    bool written = ::write(out, content.data(), content.size()) == ssize_t(content.size()) && ::fsync(out) == 0;
    // `close` comes first in the condition, so the file is closed even if writing has failed.
    if (::close(out) == 0 && written && std::rename(temporary.c_str(), path.c_str()) == 0) return true;
    ::unlink(temporary.c_str());
    return false;
}

bool platform::replaceBoth(const std::string& path, std::string_view content) {
    // Older content for the same path is dropped, so a path waits at most once, with its newest
    // content.
    std::erase_if(waiting, [&](auto& file) { return file.first == path; });
    waiting.emplace_back(path, withSum(content));
    return writeWaiting();
}

bool platform::writeWaiting() {
    for (; !waiting.empty(); waiting.erase(waiting.begin())) {
        const auto& [path, content] = waiting.front();
        std::string copy = marked(path, ".copy");
        // Erasing the mark here means that a retry after a failed write does not set the files
        // aside again. The file comes after its copy, so `lost` names the file's new place if both
        // were kept.
        if (std::erase(unreadable, path))
            for (const std::string& file : {copy, path})
                if (std::string aside = isThere(file) ? keepAside(file) : ""; !aside.empty()) lost = aside;
        // The entry stays at the front, and the ones behind it wait, which keeps the order of
        // writing.
        if (!replaceFile(path, content)) return false;
        // A failure is ignored here: `readEither` makes a missing copy again.
        replaceFile(copy, content);
    }
    return true;
}

bool platform::readEither(const std::string& path, const std::function<Validity(const std::string&)>& understand) {
    const std::string copy = marked(path, ".copy");
    std::erase(unreadable, path);
    Validity first = understood(path, understand);
    // NONE also stands for a copy that was not read, because the file was fully valid.
    Validity second = first == Validity::ALL ? Validity::NONE : understood(copy, understand);
    bool copyIsBetter = second > first;
    if (!copyIsBetter && second != Validity::NONE) understood(path, understand);  // again: the caller keeps what it gets last
    const std::string &good = copyIsBetter ? copy : path, &other = copyIsBetter ? path : copy;
    if (std::max(first, second) == Validity::NONE) {
        if (!isThere(path) && !isThere(copy)) return false;
        engine::complain(path + " cannot be read");
        unreadable.push_back(path);
        return false;
    }
    bool replaces = copyIsBetter || !isThere(copy);
    if (replaces && isThere(other)) engine::complain(other + " cannot be read; it is kept as " + keepAside(other));
    // Copies the text as it is on disk, with its checksum line if it has one, so no new sum is
    // added.
    if (replaces) replaceFile(other, *engine::Files::readPath(good));
    return true;
}

bool platform::isUnreadable(const std::string& path) { return std::ranges::count(unreadable, path) > 0; }
void platform::giveUp(const std::string& path) {
    // A missing file is not marked, since there is nothing to set aside.
    if (isThere(path) && !isUnreadable(path)) unreadable.push_back(path);
}

std::string platform::takeLostFile() { return std::exchange(lost, {}); }
