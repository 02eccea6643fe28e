// How a subject hears of what happens elsewhere in the server, without anybody keeping a list of subjects:
//
//     const OnSync addHelps{[](World& world, Player& player, msg::SyncDateResp& resp) { ... }};
//     OnSync::tell(world, player, resp);
//
// Listeners of one kind must not rely on their order.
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
