// Toasts and the marquee. Both lie above all pages and move from scene to scene.
#pragma once

#include "game/Core/Frame/Screen.h"
#include "game/Core/RewardTip.h"

// Shows toasts, one at a time. On a page, they cover the title, and if the text is long, also the top of the content. A toast
// never covers the newest dialog: it moves above it, or waits if there is no space.
class Tips : public Screen {
 public:
    Tips() : Screen("Tips") {}

 private:
    void setup() override;
    void showToast();
    void makeWay();

    engine::Node* toast = nullptr;
    RewardTipDialog::Toast next;  // the toast that is shown or waits
    bool waits = false;
    engine::Weak<engine::Node> inTheWay;
};

// Shows the marquee. Dialogs lie above it, so that their titles and buttons stay visible.
class Marquee : public Screen {
 public:
    Marquee() : Screen("Marquee") {}

 private:
    void setup() override;
};
