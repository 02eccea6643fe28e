#include "game/Core/LooseJson.h"

#include <charconv>
#include <cmath>
#include <limits>
#include <nlohmann/json.hpp>
#include <optional>

#include "game/Core/Numbers.h"
#include "platform/Json.h"
#include "rules/Numbers.h"

using nlohmann::json;

namespace {

template <class Number>
std::optional<Number> read(std::string_view text) {
    Number number{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

}  // namespace

LooseJson LooseJson::parse(std::string_view text) {
    LooseJson whole;
    whole.value = std::make_shared<const json>(platform::parseJson(text));
    return whole.part(*whole.value);
}

LooseJson LooseJson::part(const json& inner) const {
    LooseJson part;
    if (!inner.is_null() && !inner.is_discarded()) part.value = {value, &inner};
    return part;
}

bool LooseJson::isText() const { return value && value->is_string(); }
bool LooseJson::isNumber() const { return value && value->is_number(); }
bool LooseJson::isObject() const { return value && value->is_object(); }
bool LooseJson::isList() const { return value && value->is_array(); }

LooseJson LooseJson::operator[](std::string_view key) const {
    if (isList()) {
        size_t place = read<size_t>(key).value_or(0);
        return place >= 1 && place <= value->size() ? part((*value)[place - 1]) : LooseJson();
    }
    if (!isObject()) return {};
    auto found = value->find(key);
    return found == value->end() ? LooseJson() : part(*found);
}

std::vector<LooseJson> LooseJson::elements() const {
    std::vector<LooseJson> all;
    if (isList())
        for (const json& element : *value) all.push_back(part(element));
    return all;
}

std::vector<std::pair<std::string, LooseJson>> LooseJson::members() const {
    std::vector<std::pair<std::string, LooseJson>> all;
    if (isObject())
        for (auto member = value->begin(); member != value->end(); ++member) all.emplace_back(member.key(), part(*member));
    return all;
}

std::string LooseJson::text() const {
    if (isText()) return value->get<std::string>();
    if (!isNumber()) return {};
    return value->is_number_float() ? shortestNumber(real()) : value->dump();
}

double LooseJson::real() const {
    double number = isNumber() ? value->get<double>() : read<double>(text()).value_or(0);
    return std::isfinite(number) ? number : 0;
}

int64_t LooseJson::number(int64_t fallback) const {
    if (isText()) return read<int64_t>(text()).value_or(fallback);
    if (!isNumber()) return fallback;
    return read<int64_t>(value->dump()).value_or(rules::MathFloor(real()));
}

int LooseJson::id() const {
    int64_t whole = number(-1);
    return whole >= 0 && whole <= std::numeric_limits<int>::max() ? int(whole) : -1;
}

bool LooseJson::flag() const { return value && value->is_boolean() && value->get<bool>(); }
