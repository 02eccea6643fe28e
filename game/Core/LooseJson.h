// JSON that came from outside, read without trust: what is missing or of another shape reads as nothing, an empty text or 0.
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

    explicit operator bool() const { return value != nullptr; }  // a null is as good as absent
    bool isText() const;
    bool isNumber() const;
    bool isObject() const;
    bool isList() const;

    LooseJson operator[](std::string_view key) const;  // the elements of a list have the keys "1", "2" and so on
    std::vector<LooseJson> elements() const;
    std::vector<std::pair<std::string, LooseJson>> members() const;

    std::string text() const;                    // also of a number
    double real() const;                         // also of a text that is one
    int64_t number(int64_t fallback = 0) const;  // ... cut to a whole one
    int id() const;                              // -1 for what no table could have
    bool flag() const;
    LooseJson decoded() const { return isText() ? parse(text()) : *this; }  // JSON that was sent as a text within JSON

 private:
    LooseJson part(const nlohmann::json& inner) const;
    std::shared_ptr<const nlohmann::json> value;
};
