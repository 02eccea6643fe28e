// Brings the main screen's button of the events to life: it shows the four kinds by turns, each with its countdown.
#pragma once

#include "game/Core/Frame/Screen.h"
#include "rules/Events.h"

class EventButton : public Screen {
 public:
    EventButton() : Screen("EventButton") {}  // opened on the button

 private:
    void setup() override;
    void showNextKind();
    void showTime();
    engine::Node& button() const { return *layer().parent(); }

    EventKind shown = KINGDOM_EVENT;
};
