// Functions for texts: fill placeholders, count characters, shorten, split.
#pragma once

#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <map>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

// A value for a placeholder: a number, or a text, which is inserted unchanged.
class Filling {
 public:
    Filling(std::string_view text) : value(text) {}
    Filling(const std::string& text) : value(std::string_view(text)) {}
    Filling(const char* text) : value(std::string_view(text)) {}
    Filling(std::integral auto number) : value(int64_t(number)) {}
    Filling(double number) : value(number) {}

    std::string shown(std::string_view form) const;  // `form`: the format in the placeholder, such as "02d", or ""

 private:
    std::variant<std::string_view, int64_t, double> value;
};

// Replaces the placeholders of a text: %s, %d, %02d and %.1f in their order, and {1}, {2s} and {1d} by their number, so that a
// translation can change the order. Inserted texts are not searched for placeholders. A placeholder without a value stays as it
// is.
std::string fillText(std::string_view text, std::initializer_list<Filling> fillings);
template <class... Args>
std::string fillText(std::string_view text, const Args&... args) {
    return fillText(text, {Filling(args)...});
}

size_t GetStringLength(std::string_view text);  // characters, not bytes

// Returns the text up to the character that reaches `limit`, and then `suffix`; a shorter text unchanged. With `byWidth`, a
// character of three bytes counts as two, such as a Chinese one.
std::string GetSubString(std::string_view text, size_t limit, std::string_view suffix = "", bool byWidth = false);

std::vector<std::string> StringSplit(std::string_view text, std::string_view separators = " \t\n\v\f\r");  // without empty parts
std::pair<std::string, std::string> unpackItemUseTip(std::string_view text);  // splits "{title,text}"
std::string getAbbr(std::string_view allianceTag);                            // "(TAG)", or "" without a tag

// Encodes the values of URL parameters.
std::map<std::string, std::string> script_url_encode(std::map<std::string, std::string> parameters);
