// Events within the server. Each listener is a constant that registers itself, so there is no central list:
//
//     const OnSync addHelps{[](World& world, Player& player, msg::SyncDateResp& resp) { ... }};
//     OnSync::tell(world, player, resp);
//
// The order of an event's listeners is undefined.
#pragma once

#include <vector>

namespace server {

template <class Occasion, class... Args>
class Listener {
 public:
    explicit Listener(void (*hear)(Args...)) { all().push_back(hear); }
    static void tell(Args... args) {
        for (auto hear : all()) hear(args...);
    }

 private:
    static std::vector<void (*)(Args...)>& all() {
        static std::vector<void (*)(Args...)> listeners;
        return listeners;
    }
};

}  // namespace server
