// The four kinds of event with what each is doing now, by the server's clock. A tap leads to the details of a kind.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"

class EventMainPanel : public CommonTopPanel {
 public:
    EventMainPanel();

 private:
    void setup() override;
    void refresh() override;
};
