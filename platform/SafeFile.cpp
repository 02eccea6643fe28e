#include "platform/SafeFile.h"

#include <fcntl.h>
#include <unistd.h>

#include <cstdio>
#include <filesystem>

#include "engine/Files.h"

bool platform::replaceFile(const std::string& path, std::string_view content) {
    std::error_code none;
    std::filesystem::create_directories(std::filesystem::path(path).parent_path(), none);
    std::string temporary = path + ".new";
    int out = ::open(temporary.c_str(), O_WRONLY | O_CREAT | O_TRUNC, 0600);
    if (out < 0) return false;
    bool written = ::write(out, content.data(), content.size()) == ssize_t(content.size()) && ::fsync(out) == 0;
    if (::close(out) == 0 && written && std::rename(temporary.c_str(), path.c_str()) == 0) return true;
    ::unlink(temporary.c_str());
    return false;
}

std::string platform::keepAside(const std::string& path) {
    std::filesystem::path from = path, to;
    for (int number = 1; to.empty() || std::filesystem::exists(to); ++number)
        to = from.parent_path() /
             (from.stem().string() + ".damaged" + (number > 1 ? "-" + std::to_string(number) : "") + from.extension().string());
    bool moved = std::rename(from.c_str(), to.c_str()) == 0;
    engine::complain(path + " cannot be read" + (moved ? "; it is kept as " + to.string() : ""));
    return moved ? to.string() : "";
}
