// The buttons above the chat, over city and map: the radar's alarm, in the colour of the danger, and allies who ask for help.
#pragma once

#include "game/GameLayer/HudLayer.h"

class HelpLayer : public HudLayer {
 public:
    HelpLayer() : HudLayer("helpLayer", "mainPanelHelp.lyt") {}
    void refresh() override;

 private:
    void setup() override;
};
