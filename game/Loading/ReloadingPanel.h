// Covers the city while the game is loaded again, such as from another server. Shows the progress and, after a failure, a button
// to retry.
#pragma once

#include <functional>

#include "game/Core/Frame/Screen.h"

class ReloadingPanel : public Screen {
 public:
    ReloadingPanel() : Screen("ReloadingPanel") {}
    static void show();  // replaces an open one

    // Without an open panel, these do nothing.
    static void onload(float delta);
    static void offerRetry(std::function<void()> again);
    static void onComplete();

 private:
    void setup() override;
    void showValue();
    float value = .2f;
};
