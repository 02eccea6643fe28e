// What can be done with a text: fill its placeholders, measure it in characters, cut it, take it apart.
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

// What takes the place of a placeholder: a text as it is, whatever it contains, or a number.
class Filling {
 public:
    Filling(std::string_view text) : value(text) {}
    Filling(const std::string& text) : value(std::string_view(text)) {}
    Filling(const char* text) : value(std::string_view(text)) {}
    Filling(std::integral auto number) : value(int64_t(number)) {}
    Filling(double number) : value(number) {}

    std::string shown(std::string_view form) const;  // `form` is what stands between the % and the end of a placeholder

 private:
    std::variant<std::string_view, int64_t, double> value;
};

// Fills a text of a table or a catalogue: %s, %d, %02d and %.1f in their order, {1}, {2s} and {1d} by their number, so that a
// translation may turn them round. One pass: a name that looks like a placeholder stays a name. A placeholder without a filling
// stays as it is.
std::string fillText(std::string_view text, std::initializer_list<Filling> fillings);
template <class... Args>
std::string fillText(std::string_view text, const Args&... args) {
    return fillText(text, {Filling(args)...});
}

size_t GetStringLength(std::string_view text);  // characters, not bytes

// The first characters of the text. As soon as `limit` is reached, `suffix` follows. By width, a Chinese character counts two.
std::string GetSubString(std::string_view text, size_t limit, std::string_view suffix = "", bool byWidth = false);

std::vector<std::string> StringSplit(std::string_view text, std::string_view separators = " \t\n\v\f\r");  // without empty parts
std::pair<std::string, std::string> unpackItemUseTip(std::string_view text);                               // "{title,text}"
std::string getAbbr(std::string_view allianceTag);  // "(TAG)", or nothing without a tag

// The values of an address's parameters, safe to be put into it.
std::map<std::string, std::string> script_url_encode(std::map<std::string, std::string> parameters);
