// What a service sets off on the screens. Nothing happens until a screen fills the hook, so services and their tests need none.
//
//     inline Hook<void(int level)> setupVipBtn;
#pragma once

#include <functional>

template <class Signature>
class Hook;

template <class Result, class... Args>
class Hook<Result(Args...)> {
 public:
    template <class F>
    Hook& operator=(F function) {
        filled = std::move(function);
        return *this;
    }
    explicit operator bool() const { return bool(filled); }
    Result operator()(Args... args) const { return filled ? filled(args...) : Result(); }

 private:
    std::function<Result(Args...)> filled;
};
