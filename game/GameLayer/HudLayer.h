// A layer of the main screen. It shows the player's data, and `GameLayerPanel::update` refreshes it at once.
//
// A button in its layout with the name of a HudEntry opens that entry. The button's children `num`, `mark`, `time` and `text`, if
// it has them, show the values of the entry.
#pragma once

#include <vector>

#include "game/Core/Frame/Screen.h"
#include "game/GameLayer/HudEntries.h"

// Draws the texts in `node` after everything else in the layer, so that they share draw calls.
void drawTextsOnTop(engine::Node& node);

class HudLayer : public Screen {
 public:
    HudLayer(std::string name, std::string layout) : Screen(std::move(name)), layout(std::move(layout)) {}
    void refresh() override;

 protected:
    void setup() override;
    virtual void open(const HudEntry& entry) { entry.tap(); }

 private:
    std::string layout;
    std::vector<std::pair<const HudEntry*, engine::Button*>> buttons;
};
