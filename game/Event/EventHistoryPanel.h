// The last event of a kind: when it ran, and its first ranks in the server's order.
#pragma once

#include "game/Core/Frame/Screen.h"
#include "rules/Events.h"

namespace msg {
class GetEventHistoryResp;
}

class EventHistoryPanel : public Screen {
 public:
    // `noHistory` is called if there has been no such event. If `noHistory` is empty, the page then shows empty lists.
    EventHistoryPanel(EventKind kind, std::function<void()> noHistory)
        : Screen("EventHistoryPanel"), eventKind(kind), noHistory(std::move(noHistory)) {}

 private:
    struct Ranked {
        std::string name, kingdom;
    };
    void setup() override;
    void ask();
    void show(const msg::GetEventHistoryResp& history);
    void addRanks(const char* title, const char* nobody, const std::vector<Ranked>& places);

    const EventKind eventKind;
    const std::function<void()> noHistory;
};
