// A function that does nothing while its condition is false. Question dialogs check `isValid`, and close when the player's
// consent would have no effect.
//
//     commonDialog(title, text, Expiring([key] { return isOnItsWay(key); }, [key] { recall(key); }));
//
// On a screen, `whileOpen` makes one that is valid until the screen closes; `atAnyTime` makes one that is always valid.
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
