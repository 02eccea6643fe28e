// A kind of event in two tabs: the current event, and the ranks of the last one. A tap on a tab that has nothing to show leads
// back to the other one, with a notice.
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
    Screen *details = nullptr, *history = nullptr;  // nullptr without a current event, or before the first use of the tab
    int64_t begun = 0;                              // start of the event shown
    bool noHistory = false;
};
