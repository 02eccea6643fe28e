// The last event of a kind: when it ran, and who took the first places, in the server's order.
#pragma once

#include "game/Core/Frame/Screen.h"
#include "rules/Events.h"

namespace msg {
class GetEventHistoryResp;
}

class EventHistoryPanel : public Screen {
 public:
    // Without `noHistory`, the empty lists are shown when there has been no such event.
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
