// The lowest strip, which most pages leave free: the button between city and map, the function bar, and the chat.
#pragma once

#include "game/GameLayer/HudLayer.h"

class BottomLayer : public HudLayer {
 public:
    BottomLayer() : HudLayer("bottomLayer", "commonMainPanel.lyt") {}
    void refresh() override;
    void begin();  // for newly loaded data: scrolls to the start and creates the chat again

    static inline bool clickable = true;    // false: a tap on the function bar closes the open pages, but opens nothing
    static inline bool chatVisible = true;  // false: hides the chat

 private:
    void setup() override;
    void open(const HudEntry& entry) override;
    void highlight(std::string_view entry);
};
