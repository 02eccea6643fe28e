/*
 * Loads a catalogue into memory and finds translations by binary search. The entries are views
 * into `bytes`, so texts that `text` returned must not be used after the next `read`.
 */
#include "platform/Catalogue.h"

#include <algorithm>
#include <cstdint>
#include <cstring>

#include "engine/Files.h"

namespace platform {

bool Catalogue::read(const std::string& path) {
    entries.clear();
    auto content = engine::Files::readPath(path);
    if (!content) return false;
    bytes = std::move(*content);
    // Reads a number in the machine's byte order, or 0 beyond the end; `memcpy` allows any
    // alignment.
    auto number = [&](size_t at) {
        uint32_t value = 0;
        if (at + 4 <= bytes.size()) std::memcpy(&value, bytes.data() + at, 4);
        return value;
    };
    uint32_t count = number(8), keys = number(12), texts = number(16);
    // Each entry takes 8 bytes in both tables, so a file of 160 bytes can have 10 at most. This
    // also limits the `reserve` below.
    if (number(0) != 0x950412de || count > bytes.size() / 16) return false;
    auto string = [&](size_t table, uint32_t i) -> std::string_view {
        size_t length = number(table + 8 * i), at = number(table + 8 * i + 4);
        return at + length <= bytes.size() ? std::string_view(bytes.data() + at, length) : std::string_view();
    };
    entries.reserve(count);
    for (uint32_t i = 0; i < count; ++i) entries.push_back({string(keys, i), string(texts, i)});
    return true;
}

std::string_view Catalogue::text(std::string_view key) const {
    if (key.empty()) return {};  // the key of the catalogue's header
    // Relies on the order in the file, as nothing is sorted here.
    auto found = std::lower_bound(entries.begin(), entries.end(), key,
                                  [](const Entry& entry, std::string_view k) { return entry.key < k; });
    return found != entries.end() && found->key == key ? found->text : std::string_view();
}

}  // namespace platform
