// What lies over the city while the game is loaded again from another server: how far it is, and another try if it ends on the way.
#pragma once

#include <functional>

#include "game/Core/Frame/Screen.h"

class ReloadingPanel : public Screen {
 public:
    ReloadingPanel() : Screen("ReloadingPanel") {}
    static ReloadingPanel* show();  // in place of one that is there already

    void onload(float delta);
    void offerRetry(std::function<void()> again);

 private:
    void setup() override;
    float value = .1f;
};
