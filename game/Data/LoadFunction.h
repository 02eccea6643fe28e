// A service that starts whenever the game data has been loaded. Each registers itself where it is defined:
//
//     const LoadFunction mail{LoadFunction::MAIL, [](const msg::SyncDateResp&) { askForMail(); }};
//
// The services start in the order of this list, after the player's data and running jobs have been loaded. With `everySync`, a
// service also starts after each reconnection. A `RequestHelper::RetryScope` repeats requests that the server refuses.
#pragma once

#include <functional>

namespace msg {
class SyncDateResp;
}

class LoadFunction {
 public:
    enum Order {
        BUFFS,
        MARCHES,
        COMMANDER,
        MAIL,
        VIP,
        VITALITY,
        PURCHASES,
        QUESTS,
        ALLIANCE,
        PRISON,
        KINGDOM,
        RANDOM_REWARD,
        CHAT,
        BOOKMARKS,
        EVENTS,
        QUIZ,
        INVESTMENT,
        NEWS,
        CITY_LEVEL,
        FUNCTION_BAR
    };
    using Start = std::function<void(const msg::SyncDateResp&)>;
    LoadFunction(Order order, Start start, bool everySync = false);
    static void run(const msg::SyncDateResp& resp, bool onlyEverySync = false);
};
