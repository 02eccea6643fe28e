#include "server/Journal.h"

#include <fcntl.h>
#include <unistd.h>
#include <algorithm>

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

// The change with which the bytes begin, and how many of them it takes; 0 when none does.
size_t parse(std::string_view bytes, state::Change& change) {
    Head head;
    if (bytes.size() < sizeof head) return 0;
    std::memcpy(&head, bytes.data(), sizeof head);
    bytes.remove_prefix(sizeof head);
    bool whole = head.length <= bytes.size() && checksum(bytes.substr(0, head.length)) == head.sum;
    return whole && change.ParseFromArray(bytes.data(), int(head.length)) ? sizeof head + head.length : 0;
}

// Whether the bytes are the beginning of a change whose end was never written.
bool isTorn(std::string_view bytes) {
    Head head;
    if (bytes.size() < sizeof head) return true;
    std::memcpy(&head, bytes.data(), sizeof head);
    bytes.remove_prefix(sizeof head);
    return head.length > bytes.size() && checksum(bytes) != head.sum;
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
    std::string readable;
    std::string_view rest = all, unread;
    bool damaged = false;
    while (!rest.empty()) {
        state::Change change;
        size_t length = parse(rest, change);
        if (length) {
            apply(change);
            readable += rest.substr(0, length);
            damaged = damaged || !unread.empty();
            unread = {};
        } else if (unread.empty()) {
            unread = rest;
        }
        rest.remove_prefix(std::max<size_t>(length, 1));  // a change holds whole players, so those behind a damage still count
    }
    if (damaged || !isTorn(unread)) {
        std::string aside = path + ".damaged-" + std::to_string(checksum(all));
        std::filesystem::copy_file(path, aside, std::filesystem::copy_options::overwrite_existing);
        std::cerr << path << ": " << all.size() - readable.size() << " bytes cannot be read; the file as it was is " << aside
                  << "\n";
    }
    size = all.size();
    if (readable.size() < size) replace(readable);
}

void Journal::write(const state::Change& change) {
    std::string bytes = record(change);
    if (put(file, bytes)) size += bytes.size();
    else {
        std::cerr << path << ": " << std::strerror(errno) << "\n";
        [[maybe_unused]] int cut = ::ftruncate(file, off_t(size));  // half a change would hide all later ones
    }
}

void Journal::restart(const state::Change& everything) { replace(record(everything)); }

void Journal::replace(std::string_view bytes) {
    std::string part = path + ".new";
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
