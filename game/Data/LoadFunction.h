// Services that begin anew whenever the game data has been loaded. Each enters itself where it is defined:
//
//     const LoadFunction mail{LoadFunction::MAIL, [](const msg::SyncDateResp&) { askForMail(); }};
//
// They begin in the order of this list, when the player's data and his running jobs are known. `everySync`: also after the line
// was broken and is back. What they ask silently is asked until the server answers it.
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
