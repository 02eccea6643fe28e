// The four kinds of events, each with its phase and the time left.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"

class EventMainPanel : public CommonTopPanel {
 public:
    EventMainPanel();

 private:
    void setup() override;
    void refresh() override;
};
