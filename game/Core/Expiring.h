// A function that acts only while something holds, and can say whether it does: a question whose answer could do nothing any more
// closes by itself.
//
//     commonDialog(title, text, Expiring([key] { return isOnItsWay(key); }, [key] { recall(key); }));
//
// On a screen, `whileOpen` makes one; `atAnyTime` makes one that always acts.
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
