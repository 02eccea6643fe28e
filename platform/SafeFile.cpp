#include "platform/SafeFile.h"

#include <fcntl.h>
#include <unistd.h>

#include <cstdio>
#include <filesystem>
#include <utility>
#include <vector>

#include "engine/Files.h"

namespace {

namespace fs = std::filesystem;

std::string lost;
std::vector<std::pair<std::string, std::string>> waiting;  // paths and contents that found no room yet

bool isThere(const std::string& path) {
    std::error_code none;
    return fs::exists(path, none);
}

// account.json, marked as a copy, is account.copy.json.
std::string marked(const fs::path& path, const std::string& mark) {
    return path.parent_path() / (path.stem().string() + mark + path.extension().string());
}

// Gives back the new name, which no other file has.
std::string keepAside(const std::string& path) {
    std::string to = marked(path, ".damaged");
    for (int number = 2; isThere(to); ++number) to = marked(path, ".damaged-" + std::to_string(number));
    bool moved = std::rename(path.c_str(), to.c_str()) == 0;
    engine::complain(path + " cannot be read" + (moved ? "; it is kept as " + to : ""));
    return moved ? to : "";
}

}  // namespace

bool platform::replaceFile(const std::string& path, std::string_view content) {
    std::error_code none;
    fs::create_directories(fs::path(path).parent_path(), none);
    std::string temporary = path + ".new";
    int out = ::open(temporary.c_str(), O_WRONLY | O_CREAT | O_TRUNC, 0600);
    if (out < 0) return false;
    bool written = ::write(out, content.data(), content.size()) == ssize_t(content.size()) && ::fsync(out) == 0;
    if (::close(out) == 0 && written && std::rename(temporary.c_str(), path.c_str()) == 0) return true;
    ::unlink(temporary.c_str());
    return false;
}

bool platform::replaceBoth(const std::string& path, std::string_view content) {
    std::erase_if(waiting, [&](auto& file) { return file.first == path; });
    waiting.emplace_back(path, content);
    return writeWaiting();
}

bool platform::writeWaiting() {
    for (; !waiting.empty(); waiting.erase(waiting.begin())) {
        const auto& [path, content] = waiting.front();
        if (!replaceFile(path, content)) return false;
        replaceFile(marked(path, ".copy"), content);
    }
    return true;
}

bool platform::readEither(const std::string& path, const std::function<bool(const std::string&)>& understand) {
    std::string copy = marked(path, ".copy"), aside;
    for (const std::string& file : {path, copy}) {
        if (!isThere(file)) continue;
        auto content = engine::Files::readPath(file);
        if (content && understand(*content)) {
            if (!isThere(path) || !isThere(copy)) replaceFile(file == path ? copy : path, *content);
            return true;
        }
        std::string kept = keepAside(file);
        if (aside.empty()) aside = kept;
    }
    if (!aside.empty()) lost = aside;
    return false;
}

std::string platform::takeLostFile() { return std::exchange(lost, {}); }
