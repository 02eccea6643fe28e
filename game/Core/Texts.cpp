/*
 * Fills placeholders, and measures, shortens, splits and encodes text held as UTF-8 bytes.
 * `fillText` copies plain text up to the next `%` or `{`, lets `placeholderAt` recognise what
 * starts there, and has `Filling::shown` format the value. Counting and shortening both step
 * through the text with `lengthOfCharacter`, so neither cuts a valid character in half.
 */
#include "game/Core/Texts.h"

#include <algorithm>
#include <cctype>
#include <cstdio>
#include <cstring>

#include "game/Core/Numbers.h"
#include "rules/Numbers.h"

namespace {

bool isDigit(char c) { return c >= '0' && c <= '9'; }

// The placeholder at the start of a text. `length` is 0 if there is none. `index` counts from 0; -1 stands for the next value.
struct Placeholder {
    size_t length = 0;
    int index = -1;
    std::string_view form;
};

// Needs a text that is not empty and starts with `%` or `{`. For "%02d" it returns length 4 and
// form "02d"; for "{12s}", length 5, index 11 and form "s".
Placeholder placeholderAt(std::string_view text) {
    size_t at = 1;
    if (text[0] == '{') {
        int number = 0;
        for (; at < text.size() && isDigit(text[at]) && at < 4; ++at) number = number * 10 + (text[at] - '0');
        // Numbers start at 1, so "{0}" and "{name}" are plain text.
        if (number == 0) return {};
        size_t form = at;
        if (at < text.size() && text[at] >= 'a' && text[at] <= 'z') ++at;
        if (at >= text.size() || text[at] != '}') return {};
        return {at + 1, number - 1, text.substr(form, at - form)};
    }
    while (at < text.size() && at < 5 && (isDigit(text[at]) || text[at] == '.')) ++at;
    if (at >= text.size() || (text[at] != 's' && text[at] != 'd' && text[at] != 'f')) return {};
    return {at + 1, -1, text.substr(1, at)};
}

size_t lengthOfCharacter(std::string_view text) {
    auto first = static_cast<unsigned char>(text[0]);
    size_t length = 1;
    for (int leads : {192, 224, 240})  // from these first bytes on, a UTF-8 character has two, three, four bytes
        if (first >= leads) ++length;
    // A character cut off at the end of the text must not reach beyond it.
    return std::min(length, text.size());
}

}  // namespace

std::string Filling::shown(std::string_view form) const {
    if (auto* text = std::get_if<std::string_view>(&value)) return std::string(*text);
    auto* whole = std::get_if<int64_t>(&value);
    double number = whole ? double(*whole) : std::get<double>(value);
    char kind = 's';
    if (!form.empty()) {
        kind = form.back();
        form.remove_suffix(1);
    }
    // The letter is added below to match the type that is passed, so the form supplies just width
    // and precision: "02d" with 5 becomes "%02lld" and gives "05".
    std::string format = "%" + std::string(form);
    char text[80];
    if (kind == 'f') std::snprintf(text, sizeof text, (format + "f").c_str(), number);
    else if (kind == 'd')
        std::snprintf(text, sizeof text, (format + "lld").c_str(),
                      whole ? static_cast<long long>(*whole) : rules::MathFloor(number));
    else return whole ? std::to_string(*whole) : shortestNumber(number);
    return text;
}

std::string fillText(std::string_view text, std::initializer_list<Filling> fillings) {
    std::string filled;
    size_t next = 0;
    while (!text.empty()) {
        size_t plain = std::min(text.find_first_of("%{"), text.size());
        filled += text.substr(0, plain);
        text.remove_prefix(plain);
        if (text.empty()) break;
        if (text.starts_with("%%")) {
            filled += '%';
            text.remove_prefix(2);
            continue;
        }
        Placeholder found = placeholderAt(text);
        size_t index = found.index >= 0 ? size_t(found.index) : next;
        // Numbered placeholders leave this count alone: "{2} %s" with a and b gives "b a".
        if (found.length && found.index < 0) ++next;
        // Without a placeholder, one byte is copied and the search goes on behind it, so "50% off"
        // stays as it is.
        size_t length = std::max<size_t>(1, found.length);
        if (found.length && index < fillings.size()) filled += fillings.begin()[index].shown(found.form);
        else filled += text.substr(0, length);
        text.remove_prefix(length);
    }
    return filled;
}

size_t GetStringLength(std::string_view text) {
    size_t count = 0;
    for (; !text.empty(); ++count) text.remove_prefix(lengthOfCharacter(text));
    return count;
}

// With `byWidth` and a limit of 3, two Chinese characters are both kept, since the count goes from
// 2 to 4. A text that reaches the limit with its last character gets the suffix, too.
std::string GetSubString(std::string_view text, size_t limit, std::string_view suffix, bool byWidth) {
    size_t units = 0;
    for (size_t at = 0; at < text.size();) {
        size_t length = lengthOfCharacter(text.substr(at));
        at += length;
        units += byWidth && length == 3 ? 2 : 1;
        if (units >= limit) return std::string(text.substr(0, at)).append(suffix);
    }
    return std::string(text);
}

std::vector<std::string> StringSplit(std::string_view text, std::string_view separators) {
    std::vector<std::string> parts;
    for (size_t start = text.find_first_not_of(separators); start != text.npos;
         start = text.find_first_not_of(separators, start)) {
        size_t end = std::min(text.find_first_of(separators, start), text.size());
        parts.emplace_back(text.substr(start, end - start));
        start = end;
    }
    return parts;
}

std::pair<std::string, std::string> unpackItemUseTip(std::string_view text) {
    if (text.size() < 2) return {std::string(text), ""};
    // Drops the first and last byte, whatever they are. The split is at the first comma, and later
    // commas stay in the second part; without a comma, that part is empty.
    text = text.substr(1, text.size() - 2);
    size_t comma = std::min(text.find(','), text.size());
    return {std::string(text.substr(0, comma)), std::string(text.substr(std::min(comma + 1, text.size())))};
}

std::string getAbbr(std::string_view allianceTag) { return allianceTag.empty() ? "" : "(" + std::string(allianceTag) + ")"; }

// Works on a copy of the map and leaves the names as they are. Bytes are escaped one by one: "a
// b&c" becomes "a+b%26c".
std::map<std::string, std::string> script_url_encode(std::map<std::string, std::string> parameters) {
    for (auto& [name, value] : parameters) {
        std::string encoded;
        for (char c : value) {
            char code[8] = {c};
            if (c == ' ') code[0] = '+';
            else if (c == '\n') std::snprintf(code, sizeof code, "%%0D%%0A");
            else if (!std::isalnum(static_cast<unsigned char>(c)) && !std::strchr("-_.~", c))
                std::snprintf(code, sizeof code, "%%%02X", static_cast<unsigned char>(c));
            encoded += code;
        }
        value = encoded;
    }
    return parameters;
}
