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
    void openDetails();
    void tCallBack(int index);
    void leaveHistory();

    const EventKind eventKind;
    bool running = false, historyAsked = false, noHistory = false;
};
