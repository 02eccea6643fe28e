// Callbacks that do nothing while their condition is false. Questions and requests take only such callbacks for a page, because
// that may have closed when the player confirms or the server answers.
//
//     commonDialog(title, text, Expiring([key] { return isOnItsWay(key); }, [key] { recall(key); }));
//
// On a screen, `whileOpen` makes one that is valid until the screen closes. `whileValid` makes one that is valid as long as
// another one, and `atAnyTime` one that is always valid: that may use a screen only through other such callbacks.
#pragma once

#include <concepts>
#include <functional>
#include <type_traits>
#include <utility>

template <class Holds, class F>
class Expiring {
 public:
    Expiring(Holds holds, F function) : isValid(std::move(holds)), function(std::move(function)) {}
    template <class... Args>
    void operator()(Args&&... args) const {
        if (isValid()) function(std::forward<Args>(args)...);
    }
    const Holds isValid;

 private:
    const F function;
};

template <class F>
auto atAnyTime(F function) {
    return Expiring([] { return true; }, std::move(function));
}
// For services that pass a part of an answer on: `whileValid(done, [done](const auto& resp) { done(resp.price()); })`.
template <class Other, class F>
auto whileValid(Other other, F function) {
    return Expiring([other = std::move(other)] { return other.isValid(); }, std::move(function));
}

template <class F>
concept CanExpire = requires(const F& function) {
    bool(function.isValid());
};

// Stores any function, or none.
template <class... Args>
class Callback {
 public:
    Callback() = default;
    template <class F>
    requires(!std::is_base_of_v<Callback, F> && std::is_constructible_v<std::function<void(Args...)>, F>) Callback(F action) {
        if constexpr (CanExpire<F>) validity = action.isValid;
        act = std::move(action);
    }
    bool isValid() const { return !validity || validity(); }
    explicit operator bool() const { return bool(act); }
    void operator()(Args... args) const {
        if (act) act(args...);
    }

 private:
    std::function<void(Args...)> act;
    std::function<bool()> validity;
};

// Stores only a function that can become invalid, or none.
template <class... Args>
struct ExpiringCallback : Callback<Args...> {
    ExpiringCallback() = default;
    template <class F>
    ExpiringCallback(F action) : Callback<Args...>(std::move(action)) {
        static_assert(CanExpire<F>, "This may run after its page has closed: wrap it in whileOpen(...)");
    }
    // A callback without parameters fits, too.
    template <std::same_as<ExpiringCallback<>> Done>
    ExpiringCallback(Done done) : Callback<Args...>(whileValid(done, [done](Args...) { done(); })) {}
};
