// A page over city and HUD. It leaves the lowest strip to the function bar and the chat, which stay in use. Opening one closes
// all dialogs; a page that is open already is not opened twice. The developer's switch `panelEffectEnabled` lets pages slide in.
#pragma once

#include "game/Core/Frame/UIViewLayer.h"

class Panel : public Screen {
 public:
    Kind kind() const override { return Kind::panel; }

    static constexpr engine::Color color{57, 67, 76};

 protected:
    explicit Panel(std::string name, float bottom = UIViewLayer::barHeight) : Screen(std::move(name)), bottom(bottom) {}
    void frame() override;
    void leave() override;

 private:
    float bottom;
};
