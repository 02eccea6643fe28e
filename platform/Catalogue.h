// The texts of one language: a compiled gettext catalogue, whose keys are the source texts.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace platform {

class Catalogue {
 public:
    // False when the file is missing or damaged; the catalogue is then empty.
    bool read(const std::string& path);
    // Returns the translation of a key, or an empty text if there is none.
    std::string_view text(std::string_view key) const;
    size_t size() const { return entries.size(); }

 private:
    struct Entry {
        std::string_view key, text;
    };
    std::string bytes;
    std::vector<Entry> entries;  // sorted by key, as msgfmt writes them
};

}  // namespace platform
