// Reads JSON from outside, which may have any form: a value that is missing or cannot be converted reads as a default, such as ""
// or 0.
//
//     LooseJson report = LooseJson::parse(text);
//     for (LooseJson troop : report["defender"]["troops"].elements()) count(troop["id"].id(), troop["num"].number());
#pragma once

#include <cstdint>
#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

class LooseJson {
 public:
    LooseJson() = default;
    static LooseJson parse(std::string_view text);

    explicit operator bool() const { return value != nullptr; }  // false if missing or null
    bool isText() const;
    bool isNumber() const;
    bool isObject() const;
    bool isList() const;

    LooseJson operator[](std::string_view key) const;  // the elements of a list have the keys "1", "2" and so on
    std::vector<LooseJson> elements() const;
    std::vector<std::pair<std::string, LooseJson>> members() const;

    std::string text() const;                    // also converts a number
    double real() const;                         // also converts a text; 0 if it is no number
    int64_t number(int64_t fallback = 0) const;  // rounded down; also converts a whole number in a text
    int id() const;                              // `number` as an int; -1 if it is missing, negative or too large
    bool flag() const;
    LooseJson decoded() const { return isText() ? parse(text()) : *this; }  // parses a text that contains JSON

 private:
    LooseJson part(const nlohmann::json& inner) const;
    std::shared_ptr<const nlohmann::json> value;
};
