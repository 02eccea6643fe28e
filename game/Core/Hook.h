// A function that one part of the game calls and another provides. An empty hook does nothing, so services and their tests work
// without screens.
//
//     inline Hook<void(int room)> roomChosen;                // in the header of the service that calls it
//     fill(roomChosen, [this](int room) { turnTo(room); });  // in a screen: until the screen closes
//     roomChosen = openChat;                                 // in a `Start`: permanently
#pragma once

#include <functional>
#include <memory>
#include <vector>

template <class Signature>
class Hook;

template <class Result, class... Args>
class Hook<Result(Args...)> {
 public:
    using Function = std::function<Result(Args...)>;
    template <class F>
    Hook& operator=(F function) {
        permanent = std::move(function);
        return *this;
    }
    // Fills the hook while `lasts` is true, in place of the permanent function. Of several such functions, the latest is called.
    void fillWhile(std::shared_ptr<const bool> lasts, Function function) {
        std::erase_if(temporaries, [](const Temporary& temporary) { return !*temporary.lasts; });
        temporaries.push_back({std::move(lasts), std::move(function)});
    }
    explicit operator bool() const { return bool(current()); }
    Result operator()(Args... args) const {
        Function function = current();  // a copy, because the function may fill the hook again
        return function ? function(args...) : Result();
    }

 private:
    struct Temporary {
        std::shared_ptr<const bool> lasts;
        Function function;
    };
    const Function& current() const {
        for (auto temporary = temporaries.rbegin(); temporary != temporaries.rend(); ++temporary)
            if (*temporary->lasts) return temporary->function;
        return permanent;
    }
    Function permanent;
    std::vector<Temporary> temporaries;
};
