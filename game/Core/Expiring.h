// Callbacks that do nothing while their condition is false. Questions, notices and requests take only these, because the page may
// have closed when the player or the server answers.
//
//     commonDialog(title, text, Expiring([key] { return isOnItsWay(key); }, [key] { recall(key); }));
//
// On a screen, `whileOpen` makes one that is valid until the screen closes. `atAnyTime` makes one that is always valid: its
// function must not capture a screen or a node, but may look one up, or call other callbacks of this kind.
#pragma once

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

// Stores such a callback, or none. An `ExpiringCallback<>` fits in place of any other, and ignores the arguments.
template <class... Args>
class ExpiringCallback {
 public:
    ExpiringCallback() = default;
    template <class F>
    ExpiringCallback(F action) {
        constexpr bool canExpire = requires { bool(action.isValid()); };
        static_assert(canExpire, "This may run after its page has closed: wrap it in whileOpen(...) or atAnyTime(...)");
        if constexpr (canExpire) {
            validity = [action] { return action.isValid(); };
            if constexpr (std::is_same_v<F, ExpiringCallback<>>) act = [action](Args...) { action(); };
            else act = std::move(action);
        }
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
