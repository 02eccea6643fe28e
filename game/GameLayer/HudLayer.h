// A layer of the main screen. It shows what the player's data says, and `GameLayerPanel::update` shows it at once.
//
// A button of its layout that has the name of an entry of HudEntries is that entry's: a tap opens it, and what the entry tells
// goes to the button's children `num`, `mark`, `time` and `text`, as far as it has them.
#pragma once

#include <vector>

#include "game/Core/Frame/Screen.h"
#include "game/GameLayer/HudEntries.h"

// Lets the texts at and below the node be drawn together, after all else of the layer, which costs one call for all of them.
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
