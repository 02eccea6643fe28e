// What a service sets off on the screens. Nothing happens until a screen fills the hook, so services and their tests need none.
//
//     inline Hook<void(int room)> roomChosen;                // in the header of what calls it
//     fill(roomChosen, [this](int room) { turnTo(room); });  // in a screen: it ends with the screen
//     roomChosen = openChat;                                 // in a `Start`: for good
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
        filled = std::move(function);
        return *this;
    }
    // While `lasts` is true. Of several, the latest that lasts is called.
    void fillWhile(std::shared_ptr<const bool> lasts, Function function) {
        std::erase_if(lent, [](const Loan& loan) { return !*loan.lasts; });
        lent.push_back({std::move(lasts), std::move(function)});
    }
    explicit operator bool() const { return bool(current()); }
    Result operator()(Args... args) const {
        Function function = current();  // a copy, since it may fill the hook anew
        return function ? function(args...) : Result();
    }

 private:
    struct Loan {
        std::shared_ptr<const bool> lasts;
        Function function;
    };
    const Function& current() const {
        for (auto loan = lent.rbegin(); loan != lent.rend(); ++loan)
            if (*loan->lasts) return loan->function;
        return filled;
    }
    Function filled;
    std::vector<Loan> lent;
};
