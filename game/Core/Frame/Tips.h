// What stands above all pages and moves along from scene to scene: toasts, one at a time, and the marquee.
#pragma once

#include "game/Core/Frame/Screen.h"

class Tips : public Screen {
 public:
    Tips() : Screen("Tips") {}

 private:
    void setup() override;
    void showToast();

    engine::Node* toast = nullptr;
};
