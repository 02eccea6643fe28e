/*
 * Compares texts unchanged unless `translated` is set, and otherwise only by what `compared`
 * leaves of them.
 */
#include "tools/pilot/Wording.h"

#include <algorithm>
#include <cctype>

bool Wording::isComparable(const std::string& text) const {
    return !translated || std::ranges::none_of(text, [](unsigned char c) { return c > 127 || std::isalpha(c); });
}

std::string Wording::compared(std::string text) const {
    // Makes "1,250", "1.250" and "1 250" all "1250".
    if (translated) std::erase_if(text, [](unsigned char c) { return c > 127 || c == ' ' || c == ',' || c == '.'; });
    return text;
}

bool Wording::areSame(const std::string& text, const std::string& wanted) const { return compared(text) == compared(wanted); }

bool Wording::contains(const std::string& text, const std::string& part) const {
    // A part with letters must occur literally if the game is translated.
    return text.find(part) != text.npos || (isComparable(part) && compared(text).find(compared(part)) != text.npos);
}
