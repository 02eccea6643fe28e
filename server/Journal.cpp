#include "server/Journal.h"

#include <fcntl.h>
#include <unistd.h>

#include <cstring>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <sstream>

namespace server {

namespace {

struct Head {
    uint64_t length, sum;
};

uint64_t checksum(std::string_view bytes) {
    uint64_t sum = 14695981039346656037u;
    for (unsigned char byte : bytes) sum = (sum ^ byte) * 1099511628211u;
    return sum;
}

std::string record(const state::Change& change) {
    std::string bytes = change.SerializeAsString();
    Head head{bytes.size(), checksum(bytes)};
    return std::string(reinterpret_cast<const char*>(&head), sizeof head) + bytes;
}

bool put(int file, std::string_view bytes) {
    while (!bytes.empty()) {
        ssize_t written = ::write(file, bytes.data(), bytes.size());
        if (written < 0) return false;
        bytes.remove_prefix(size_t(written));
    }
    return true;
}

}  // namespace

Journal::Journal(const std::string& folder) : path(folder + "/journal") {
    std::filesystem::create_directories(folder);
    open();
}

Journal::~Journal() { ::close(file); }

void Journal::open() {
    if (file >= 0) ::close(file);
    file = ::open(path.c_str(), O_WRONLY | O_CREAT | O_APPEND | O_CLOEXEC, 0600);
    if (file < 0) std::cerr << path << ": " << std::strerror(errno) << "\n";
}

void Journal::read(const std::function<void(const state::Change&)>& apply) {
    std::stringstream content;
    content << std::ifstream(path, std::ios::binary).rdbuf();
    std::string all = std::move(content).str();
    std::string_view rest = all;
    for (Head head; rest.size() >= sizeof head;) {
        std::memcpy(&head, rest.data(), sizeof head);
        std::string_view bytes = rest.substr(sizeof head);
        state::Change change;
        if (head.length > bytes.size() || checksum(bytes.substr(0, head.length)) != head.sum ||
            !change.ParseFromArray(bytes.data(), int(head.length)))
            break;
        apply(change);
        rest = bytes.substr(head.length);
    }
    size = all.size() - rest.size();
    if (!rest.empty() && ::ftruncate(file, off_t(size)) != 0) std::cerr << path << ": " << std::strerror(errno) << "\n";
}

void Journal::write(const state::Change& change) {
    std::string bytes = record(change);
    if (put(file, bytes)) size += bytes.size();
    else {
        std::cerr << path << ": " << std::strerror(errno) << "\n";
        [[maybe_unused]] int cut = ::ftruncate(file, off_t(size));  // half a change would hide all later ones
    }
}

void Journal::restart(const state::Change& everything) {
    std::string part = path + ".new", bytes = record(everything);
    int fresh = ::open(part.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    bool whole = fresh >= 0 && put(fresh, bytes);
    if (fresh >= 0) ::close(fresh);
    if (!whole || ::rename(part.c_str(), path.c_str()) != 0) {
        std::cerr << path << ": " << std::strerror(errno) << "\n";
        return;
    }
    size = start = bytes.size();
    open();
}

}  // namespace server
