#include "rules/Names.h"

#include <algorithm>

namespace rules {

NameFault judgeName(std::string_view name, int type) {
    bool isTag = type == AllianceAbbrName;
    auto allowed = [isTag](char c) {
        return (c >= '0' && c <= '9') || (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c == ' ' && !isTag);
    };
    if (std::ranges::any_of(name, [](unsigned char c) { return c > 127; })) return NameFault::foreign;
    if (name.empty()) return NameFault::empty;
    if (name.size() < size_t(isTag ? ABBR_LENGTH : SHORTEST_NAME)) return NameFault::tooShort;
    if (name.size() > size_t(isTag ? ABBR_LENGTH : LONGEST_NAME)) return NameFault::tooLong;
    return std::ranges::all_of(name, allowed) && trimmed(name) == name ? NameFault::none : NameFault::punctuation;
}

std::string trimmed(std::string_view text) {
    constexpr std::string_view white = " \t\n\v\f\r";
    size_t first = text.find_first_not_of(white);
    return first == text.npos ? "" : std::string(text.substr(first, text.find_last_not_of(white) - first + 1));
}

std::string folded(std::string_view name) {
    std::string lower(name);
    for (char& c : lower)
        if (c >= 'A' && c <= 'Z') c += 'a' - 'A';
    return lower;
}

size_t letterCount(std::string_view utf8) {
    return size_t(std::ranges::count_if(utf8, [](char byte) { return (byte & 0xc0) != 0x80; }));
}

}  // namespace rules
