// Identifies a page by values, usually its constructor arguments, to find out whether it is open already. Ignores lists, and
// values that cannot be compared, such as callbacks.
#pragma once

#include <any>
#include <concepts>
#include <string>
#include <tuple>
#include <type_traits>
#include <variant>

class PageKey {
 public:
    PageKey() : PageKey(std::tuple<>()) {}
    template <class... Args>
    static PageKey of(const Args&... args) {
        return PageKey(std::tuple(part(args)...));
    }
    bool operator==(const PageKey& other) const { return same(what, other.what); }

 private:
    template <class Parts>
    explicit PageKey(Parts parts)
        : what(std::move(parts)), same([](const std::any& one, const std::any& other) {
              auto *left = std::any_cast<Parts>(&one), *right = std::any_cast<Parts>(&other);
              return left && right && *left == *right;
          }) {}

    template <class T>
    static auto part(const T& value) {
        if constexpr (requires { value.SerializeAsString(); }) return value.SerializeAsString();
        else if constexpr (std::is_null_pointer_v<T>) return std::monostate();
        else if constexpr (std::is_convertible_v<const T&, std::string>) return std::string(value);
        else if constexpr (requires { value.begin(); } || !std::equality_comparable<T>) return std::monostate();
        else return value;
    }

    std::any what;
    bool (*same)(const std::any&, const std::any&);
};
