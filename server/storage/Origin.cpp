#include "server/storage/Origin.h"

#include <cstring>
#include <fstream>
#include <random>
#include <vector>

namespace server {

namespace {

// Where SQLite's formats have what is asked for here; see its page "Database File Format".
constexpr int USER_VERSION = 60, APPLICATION_ID = 68;         // in the first page of a file
constexpr int PAGE_SIZE = 8, SALT = 16, LOG_HEAD = 32;        // in the head of a log
constexpr int PAGE_SALT = 8, SALT_SIZE = 8, FRAME_HEAD = 24;  // ... and in that of each page that follows

uint32_t numberAt(const char* bytes) {
    uint32_t number = 0;
    for (int i = 0; i < 4; ++i) number = number << 8 | uint8_t(bytes[i]);
    return number;
}

}  // namespace

uint32_t newMark() { return std::random_device{}() >> 1 | 1; }

uint32_t markOf(const std::string& file) {
    char mark[4]{};
    std::ifstream(file, std::ios::binary).seekg(USER_VERSION).read(mark, sizeof mark);
    return numberAt(mark);
}

void setMark(const std::string& file, uint32_t mark) {
    const char bytes[] = {char(mark >> 24), char(mark >> 16), char(mark >> 8), char(mark)};
    std::fstream(file, std::ios::in | std::ios::out | std::ios::binary).seekp(USER_VERSION).write(bytes, sizeof bytes);
}

bool goesOnFrom(const std::string& log, uint32_t mark) {
    std::ifstream file(log, std::ios::binary);
    char head[LOG_HEAD], frame[FRAME_HEAD];
    if (!file.read(head, sizeof head)) return true;
    const uint32_t size = numberAt(head + PAGE_SIZE);
    if (size < 512 || size > 65536) return true;  // SQLite takes no notice of it either
    bool any = false;
    for (std::vector<char> page(size); file.read(frame, sizeof frame) && file.read(page.data(), size); any = true) {
        if (std::memcmp(frame + PAGE_SALT, head + SALT, SALT_SIZE) != 0) break;  // the rest of an older log
        bool isFirstPage = numberAt(frame) == 1;  // not the first in the log after a change larger than SQLite's cache
        if (isFirstPage && (mark == numberAt(&page[APPLICATION_ID]) || mark == numberAt(&page[USER_VERSION]))) return true;
        if (!isFirstPage && !any && !mark) return true;
    }
    return !any;
}

}  // namespace server
