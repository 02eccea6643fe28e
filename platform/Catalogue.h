// The texts of one language: a compiled gettext catalogue, whose keys are the source texts.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace platform {

class Catalogue {
 public:
    bool read(const std::string& path);                 // false if the file is no catalogue; this one is then empty
    std::string_view text(std::string_view key) const;  // the translation of a key; empty if there is none
    size_t size() const { return entries.size(); }

 private:
    struct Entry {
        std::string_view key, text;
    };
    std::string bytes;
    std::vector<Entry> entries;  // sorted by key, as msgfmt writes them
};

}  // namespace platform
