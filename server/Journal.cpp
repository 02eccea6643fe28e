#include "server/Journal.h"

#include <fcntl.h>
#include <unistd.h>
#include <algorithm>

#include <cstring>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <sstream>
#include <vector>

namespace server {

namespace {

struct Head {
    uint64_t length, sum;
};

constexpr uint64_t SEED = 14695981039346656037u, PRIME = 1099511628211u;  // FNV-1a
constexpr uint64_t INVERSE = 14886173955864302971u;                       // PRIME * INVERSE == 1

uint64_t checksum(std::string_view bytes) {
    uint64_t sum = SEED;
    for (unsigned char byte : bytes) sum = (sum ^ byte) * PRIME;
    return sum;
}

bool isOneByte(uint64_t difference) {
    while (difference > 0xff && !(difference & 0xff)) difference >>= 8;
    return difference <= 0xff;
}

// Puts right the one byte without which the sum cannot be reached; false when that is not enough. Each byte is judged by the sum
// of those before it and by what those behind it need.
bool mendContent(std::string& bytes, uint64_t sum) {
    std::vector<uint64_t> before{SEED};
    before.reserve(bytes.size() + 1);
    for (unsigned char byte : bytes) before.push_back((before.back() ^ byte) * PRIME);
    for (size_t i = bytes.size(); i-- > 0;) {
        sum *= INVERSE;
        if (uint64_t right = sum ^ before[i]; right <= 0xff) return bytes[i] = char(right), true;
        sum ^= static_cast<unsigned char>(bytes[i]);
    }
    return false;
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

// The same for a change of which one byte is damaged: of its content, its sum or its length.
size_t mend(std::string_view bytes, state::Change& change) {
    Head head;
    if (bytes.size() < sizeof head) return 0;
    std::memcpy(&head, bytes.data(), sizeof head);
    bytes.remove_prefix(sizeof head);
    if (head.length <= bytes.size()) {
        std::string content(bytes.substr(0, head.length));
        if (isOneByte(checksum(content) ^ head.sum) || mendContent(content, head.sum))
            return change.ParseFromString(content) ? sizeof head + head.length : 0;
    }
    uint64_t sum = SEED;
    for (size_t length = 0; length <= bytes.size(); sum = (sum ^ static_cast<unsigned char>(bytes[length++])) * PRIME)
        if (sum == head.sum) return change.ParseFromArray(bytes.data(), int(length)) ? sizeof head + length : 0;
    return 0;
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
        size_t length = parse(rest, change), mended = length || !unread.empty() ? 0 : mend(rest, change);
        if (length || mended) {
            apply(change);
            readable += mended ? record(change) : std::string(rest.substr(0, length));
            damaged = damaged || mended || !unread.empty();
            unread = {};
        } else if (unread.empty()) {
            unread = rest;
        }
        rest.remove_prefix(
            std::max<size_t>(length + mended, 1));  // a change holds whole players, so those behind a damage still count
    }
    if (damaged || !isTorn(unread)) {
        std::string aside = path + ".damaged-" + std::to_string(checksum(all));
        std::filesystem::copy_file(path, aside, std::filesystem::copy_options::overwrite_existing);
        std::cerr << path << ": damaged; " << (readable.size() < all.size() ? all.size() - readable.size() : 0)
                  << " bytes cannot be read; the file as it was is " << aside << "\n";
    }
    size = all.size();
    if (damaged || readable.size() < size) replace(readable);
}

void Journal::write(const state::Change& change) {
    std::string bytes = record(change);
    if (put(file, bytes)) size += bytes.size();
    else {
        std::cerr << path << ": " << std::strerror(errno) << "\n";
        [[maybe_unused]] int cut = ::ftruncate(file, off_t(size));  // half a change would hide all later ones
    }
}

// Each player and record as a change of its own, so that later damage costs no other. Clock and counters stand there twice, since
// all others need them.
void Journal::restart(const state::Change& everything) {
    state::Change one;
    *one.mutable_world() = everything.world();
    const std::string world = record(one);
    std::string bytes = world;
    one.Clear();
    for (const auto& player : everything.players()) {
        *one.add_players() = player;
        bytes += record(one);
        one.Clear();
    }
    for (const auto& kept : everything.records()) {
        *one.add_records() = kept;
        bytes += record(one);
        one.Clear();
    }
    replace(bytes + world);
}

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
