/*
 * Checks and normalizes names, and cuts UTF-8 text to a number of characters. `judgeName` and
 * `bareName` both rely on `trimmed`, while `fitting` decodes text byte by byte with the help of
 * `bytesAfter`. Apart from `fitting`, the functions treat text as single bytes.
 */
#include "rules/Names.h"

#include <algorithm>

#include "rules/Constants.h"

namespace rules {

NameFault judgeName(std::string_view name, int type) {
    bool isTag = type == AllianceAbbrName;
    auto allowed = [isTag](char c) {
        return (c >= '0' && c <= '9') || (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c == ' ' && !isTag);
    };
    // This must come before the length checks: once every byte is ASCII, `size()` is the number of
    // characters.
    if (std::ranges::any_of(name, [](unsigned char c) { return c > 127; })) return NameFault::foreign;
    if (name.empty()) return NameFault::empty;
    // For tags, both limits are `ABBR_LENGTH`, so only that exact length passes.
    if (name.size() < size_t(isTag ? ABBR_LENGTH : SHORTEST_NAME)) return NameFault::tooShort;
    if (name.size() > size_t(isTag ? ABBR_LENGTH : LONGEST_NAME)) return NameFault::tooLong;
    return std::ranges::all_of(name, allowed) && trimmed(name) == name ? NameFault::none : NameFault::punctuation;
}

std::string trimmed(std::string_view text) {
    constexpr std::string_view white = " \t\n\v\f\r";
    size_t first = text.find_first_not_of(white);
    return first == text.npos ? "" : std::string(text.substr(first, text.find_last_not_of(white) - first + 1));
}

std::string bareName(std::string_view written) {
    std::string name = trimmed(written);
    // "(ABC) Bob" gives "Bob" and "(ABC)" gives "ABC". Without a closing bracket, the trimmed text
    // is returned unchanged.
    size_t end = name.starts_with('(') ? name.find(')') : name.starts_with('[') ? name.find(']') : name.npos;
    if (end == name.npos) return name;
    std::string rest = trimmed(std::string_view(name).substr(end + 1));
    return rest.empty() ? trimmed(std::string_view(name).substr(1, end - 1)) : rest;  // a tag without a name is taken as the name
}

std::string folded(std::string_view name) {
    std::string lower(name);
    for (char& c : lower)
        if (c >= 'A' && c <= 'Z') c += 'a' - 'A';
    return lower;
}

// Returns how many bytes follow the first byte of a UTF-8 character; -1 if no character begins with it.
static int bytesAfter(unsigned char first) {
    // The leading one bits of the first byte give the length. Bytes from 0x80 to 0xBF only
    // continue a character, so they yield -1.
    if (first < 0x80) return 0;
    if ((first & 0xe0) == 0xc0) return 1;
    if ((first & 0xf0) == 0xe0) return 2;
    return (first & 0xf8) == 0xf0 ? 3 : -1;
}

std::string_view fitting(std::string_view text, size_t letters) {
    constexpr char32_t least[] = {0, 0x80, 0x800, 0x10000};  // the least code point with one, two, three or four bytes
    size_t end = 0;
    // `end` moves only after a complete, valid character; each `break` therefore leaves it before
    // the faulty one.
    for (size_t i = 0; i < text.size() && letters > 0; end = i, --letters) {
        auto first = static_cast<unsigned char>(text[i++]);
        int more = bytesAfter(first);
        if (more < 0) break;
        // The mask strips the length bits. For the bytes C3 A9, 0xC3 leaves 3, and the next byte
        // makes it 0xE9.
        char32_t letter = more ? first & (0x3f >> more) : first;
        int left = more;
        for (; left > 0 && i < text.size() && (text[i] & 0xc0) == 0x80; ++i, --left) letter = letter << 6 | (text[i] & 0x3f);
        // Rejects characters that are cut short or encoded with more bytes than needed,
        // surrogates, and values beyond the Unicode range.
        if (left > 0 || letter < least[more] || (letter >= 0xd800 && letter < 0xe000) || letter > 0x10ffff) break;
    }
    return text.substr(0, end);
}

size_t longestAnnouncement() { return size_t(constant(Constant::broadcastAmount)); }

}  // namespace rules
