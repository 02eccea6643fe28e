/*
 * Looks up assets by relative name across a list of folders, where a later folder overrides an
 * earlier one, and passes each complaint on once. The folders, the names found by `locate` and the
 * lines already reported are kept for the whole run and shared by all callers.
 */
#include "engine/Files.h"

#include <cstdio>
#include <filesystem>
#include <fstream>
#include <map>
#include <set>
#include <vector>

namespace engine {

namespace {
std::vector<std::string>& folders() {
    static std::vector<std::string> list;
    return list;
}
std::function<void(const std::string&)>& complaintListener() {
    static std::function<void(const std::string&)> it = [](const std::string& line) {
        std::fprintf(stderr, "%s\n", line.c_str());
    };
    return it;
}
// The names of the assets that `locate` has listed, by FOLDER/FILE.
std::map<std::string, std::string>& located() {
    static std::map<std::string, std::string> names;
    return names;
}
std::set<std::string>& told() {
    static std::set<std::string> lines;
    return lines;
}
}  // namespace

void Files::addFolder(std::string folder) {
    folders().push_back(std::move(folder));
    // The remembered names come from listings made without this folder, so `locate` has to list
    // again.
    located().clear();
}

std::string Files::find(std::string_view name) {
    for (size_t i = folders().size(); i-- > 0;) {
        std::string path = folders()[i] + "/" + std::string(name);
        std::error_code none;
        if (std::filesystem::is_regular_file(path, none)) return path;
    }
    return {};
}

std::vector<std::string> Files::list(std::string_view folder) {
    std::map<std::string, std::string> paths;  // by name
    // Goes in the order of adding, so a later folder replaces an entry of the same name, in
    // agreement with `find`. A folder that lacks this subfolder adds nothing.
    for (const std::string& place : folders()) {
        std::error_code none;
        for (auto& entry : std::filesystem::directory_iterator(place + "/" + std::string(folder), none))
            paths[entry.path().filename()] = entry.path();
    }
    std::vector<std::string> found;
    for (auto& [name, path] : paths) found.push_back(path);
    return found;
}

std::string Files::locate(std::string_view folder, std::string_view file) {
    namespace fs = std::filesystem;
    const std::string wanted = fs::path(folder) / file;
    // A remembered name counts only while `find` still confirms it, which also rejects folders,
    // since `list` returns those too.
    auto known = [&] {
        auto found = located().find(wanted);
        return found == located().end() || find(found->second).empty() ? "" : found->second;
    };
    if (std::string name = known(); !name.empty()) return name;
    // Lists all subfolders at once, since their other files will be needed soon.
    for (const fs::path below : list(folder)) {
        if (!fs::is_directory(below)) continue;
        const fs::path place = fs::path(folder) / below.filename();
        // For "sheets" and "hero.png", a file sheets/town/hero.png is stored as "sheets/hero.png"
        // leading to "sheets/town/hero.png". If two subfolders have the same file name, the one
        // later in the alphabet wins.
        for (const fs::path path : list(place.string())) located()[fs::path(folder) / path.filename()] = place / path.filename();
    }
    std::string name = known();
    return name.empty() ? wanted : name;
}

std::optional<std::string> Files::read(std::string_view name) {
    std::string path = find(name);
    return path.empty() ? std::nullopt : readPath(path);
}

std::optional<std::string> Files::readPath(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file) return std::nullopt;
    std::string bytes;
    // The last `read` usually fails for want of bytes but still delivers some, hence the test of
    // `gcount`: 20000 bytes arrive as 16384 and 3616.
    for (char part[16384]; file.read(part, sizeof part), file.gcount() > 0;) bytes.append(part, size_t(file.gcount()));
    if (file.bad()) return std::nullopt;  // it cannot be read, or it is a folder
    return bytes;
}

void complain(const std::string& line) {
    if (told().insert(line).second) complaintListener()(line);
}

void onComplaints(std::function<void(const std::string&)> it) {
    complaintListener() = std::move(it);
    // Lets the new listener hear lines that the previous one has already received.
    told().clear();
}

}  // namespace engine
