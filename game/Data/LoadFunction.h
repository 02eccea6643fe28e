// A service that starts whenever the game data has been loaded. Each registers itself where it is defined:
//
//     const LoadFunction mail{LoadFunction::MAIL, [](const msg::SyncDateResp&) { askForMail(); }};
//
// The services start in the order of this list, after the player's data and running jobs have been loaded. With `everySync`, a
// service also starts when the data is updated in place, such as after a reconnection. Requests that the services send in the
// background while they start are repeated if the server refuses them: see `RequestHelper::RetryScope`.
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
