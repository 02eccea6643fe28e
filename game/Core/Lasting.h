// A function that acts only while something holds, and can say whether it does: a question whose answer could do nothing any more
// closes by itself.
//
//     commonDialog(title, text, Lasting([key] { return isOnItsWay(key); }, [key] { recall(key); }));
//
// On a screen, `whileOpen` makes one; `atAnyTime` makes one that always acts.
#pragma once

#include <utility>

template <class Holds, class F>
class Lasting {
 public:
    Lasting(Holds holds, F function) : lasts(std::move(holds)), function(std::move(function)) {}
    template <class... Args>
    void operator()(Args&&... args) const {
        if (lasts()) function(std::forward<Args>(args)...);
    }
    const Holds lasts;

 private:
    const F function;
};

template <class F>
auto atAnyTime(F function) {
    return Lasting([] { return true; }, std::move(function));
}
