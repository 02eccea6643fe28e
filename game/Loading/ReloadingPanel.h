// What lies over the city while the game is loaded again from another server: how far it is, and another try if it ends on the
// way.
#pragma once

#include <functional>

#include "game/Core/Frame/Screen.h"

class ReloadingPanel : public Screen {
 public:
    ReloadingPanel() : Screen("ReloadingPanel") {}
    static void show();  // in place of one that is there already

    // Without an open panel, these do nothing.
    static void onload(float delta);
    static void offerRetry(std::function<void()> again);
    static void onComplete();

 private:
    void setup() override;
    void showValue();
    float value = .2f;
};
