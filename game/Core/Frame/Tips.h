// What the player is told over all pages. It moves along from scene to scene.
#pragma once

#include "game/Core/Frame/Screen.h"
#include "game/Core/RewardTip.h"

// Toasts, one at a time. They lie above dialogs too, but cover none; one that finds no room above waits.
class Tips : public Screen {
 public:
    Tips() : Screen("Tips") {}

 private:
    void setup() override;
    void showToast();
    void makeWay();

    engine::Node* toast = nullptr;
    RewardTipDialog::Toast next;  // that is shown, or waits
    bool waits = false;
    engine::Weak<engine::Node> inTheWay;
};

// The strip across which announcements run. It leaves dialogs their head and their way out.
class Marquee : public Screen {
 public:
    Marquee() : Screen("Marquee") {}

 private:
    void setup() override;
};
