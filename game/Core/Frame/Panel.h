// A page over the city or the map. With the default `bottom`, the function bar and the chat below it stay usable. Opening a page
// closes all dialogs that are not persistent. If the same page is open already, that comes to the top instead.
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
