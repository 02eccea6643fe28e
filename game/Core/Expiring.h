// A function with a condition. When the condition is no longer true, calls do nothing, and `isValid` returns false: a question
// dialog then closes by itself, since no answer would have an effect.
//
//     commonDialog(title, text, Expiring([key] { return isOnItsWay(key); }, [key] { recall(key); }));
//
// On a screen, `whileOpen` makes one that is valid until the screen closes. `atAnyTime` makes one that is always valid.
#pragma once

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
