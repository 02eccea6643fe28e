// A kind of event in two tabs: the one that is on, and the ranks of the last one. A tab that has nothing to show says so and
// leads back to the other.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"
#include "rules/Events.h"

class EventDetailsMainPanel : public CommonTopPanel {
 public:
    explicit EventDetailsMainPanel(EventKind kind);
    static void tellOfNoEvent();

 private:
    enum Tab { detailsTab, historyTab };
    void setup() override;
    void follow();
    void tCallBack(int index);
    void leaveHistory();

    const EventKind eventKind;
    Screen *details = nullptr, *history = nullptr;  // none while no event is on, or before its tab is chosen
    int64_t begun = 0;                              // when that event did
    bool noHistory = false;
};
