/*
 * Pulls a dotted four-number address out of typed text: whitespace goes first, a letter rejects
 * it, and anything around the numbers, such as a port, is dropped.
 */
#include "game/Request/RequestIP.h"

#include <algorithm>
#include <regex>

RequestIP::Typed RequestIP::readIp(std::string_view text) {
    std::string plain(text);
    std::erase_if(plain, [](unsigned char c) { return std::isspace(c); });
    if (std::any_of(plain.begin(), plain.end(), [](unsigned char c) { return std::isalpha(c); }))
        return {"", "不翻译_(无效IP,包含字母)"};
    std::smatch found;
    if (std::regex_search(plain, found, std::regex(R"(\d+\.\d+\.\d+\.\d+)"))) return {found.str(), "不翻译_(有效IP)"};
    return {"", "不翻译_(无效IP,格式应为192.168.0.1)"};
}
