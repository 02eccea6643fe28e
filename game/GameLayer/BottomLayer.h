// The lowest strip, which stays in use below every page: the way between city and map, the function bar, and the chat.
#pragma once

#include "game/GameLayer/HudLayer.h"

class BottomLayer : public HudLayer {
 public:
    BottomLayer() : HudLayer("bottomLayer", "commonMainPanel.lyt") {}
    void refresh() override;
    void begin();  // nothing stays as the former player has left it

    static inline bool clickable = true;    // else a tap on the function bar closes what is open, and no more
    static inline bool chatVisible = true;  // some pages need the place of the chat

 private:
    void setup() override;
    void open(const HudEntry& entry) override;
    void highlight(std::string_view entry);
};
