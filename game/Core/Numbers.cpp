#include "game/Core/Numbers.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <cstdio>
#include <cstdlib>

#include "game/Core/CCTranslater.h"
#include "rules/Numbers.h"

namespace {

bool isLanguage(std::string_view language) { return CCTranslater::language() == language; }
const char* thousandsMark() {
    if (isLanguage("De")) return ".";
    return isLanguage("Ru") ? "\u00a0" : ",";
}
char decimalMark() { return isLanguage("De") || isLanguage("Ru") ? ',' : '.'; }

std::string withThousands(std::string digits) {
    for (int at = int(digits.size()) - 3; at > 0; at -= 3) digits.insert(size_t(at), thousandsMark());
    return digits;
}

}  // namespace

std::string numberAddThousandSeparator(double number) {
    return (number < 0 ? "-" : "") + withThousands(std::to_string(rules::MathFloor(std::abs(number))));
}

std::string getDisplay(double amount) {
    struct Unit {
        int64_t size;
        char name, next;
    };
    int64_t n = std::max<int64_t>(0, rules::MathFloor(amount));
    for (const Unit& unit : {Unit{1'000'000'000, 'b', 't'}, Unit{1'000'000, 'm', 'b'}, Unit{1'000, 'k', 'm'}}) {
        if (n < unit.size) continue;
        int64_t tenths = (n / (unit.size / 100) + 5) / 10;
        bool nextUnit = tenths >= 10'000 && n < 1'000 * unit.size;
        if (nextUnit) tenths = 10;
        char mark = nextUnit ? unit.next : unit.name;
        if (isLanguage("Ru")) mark = char(std::toupper(mark));  // in Russian, a small m means metre
        return std::to_string(tenths / 10) + decimalMark() + std::to_string(tenths % 10) + mark;
    }
    return std::to_string(n);
}

std::string captioned(std::string_view caption, std::string_view value) {
    const char* colon = isLanguage("Chn") || isLanguage("Cht") ? "：" : ": ";
    return std::string(caption) + colon + std::string(value);
}

void addToList(std::string& list, std::string_view thing) {
    if (!list.empty()) list += isLanguage("Chn") || isLanguage("Cht") ? "、" : ", ";
    list += thing;
}

std::string shortestNumber(double number) {
    char text[40];
    std::snprintf(text, sizeof text, "%.14g", number);
    return text;
}

std::string decimalNumber(double number) {
    std::string text = shortestNumber(std::abs(number)), fraction = text.substr(std::min(text.find('.'), text.size()));
    std::ranges::replace(fraction, '.', decimalMark());
    text.resize(text.size() - fraction.size());
    return (number < 0 ? "-" : "") + withThousands(text) + fraction;
}

std::string DecimalToPercent(double share) { return decimalNumber(share * 100) + (isLanguage("De") ? " %" : "%"); }

std::string levelText(int64_t level) { return GetLanByKey("Lv%d", level); }
std::string leveled(std::string_view name, int64_t level) {
    bool western = isLanguage("En") || isLanguage("De") || isLanguage("Ru");
    bool latin = !name.empty() && !(name.back() & 0x80);
    return std::string(name) + (western || latin ? " " : "") + levelText(level);  // Chinese: 农场Lv5, but Iris Lv5
}
std::string gained(double amount) { return "+" + numberAddThousandSeparator(amount); }

std::string countText(double count) { return "× " + numberAddThousandSeparator(count); }
std::string counted(std::string_view name, double count) { return std::string(name) + " " + countText(count); }
