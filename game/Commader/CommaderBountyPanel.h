// Chooses how much cash is promised to whoever frees the commander.
#pragma once

#include <functional>

#include "game/Core/Frame/Dialog.h"

class CommaderBountyPanel : public Dialog {
 public:
    explicit CommaderBountyPanel(std::function<void()> done) : Dialog("CommaderBountyPanel"), done(std::move(done)) {}
    static std::string action();  // to set a bounty, or to raise one

 private:
    void setup() override;
    const std::function<void()> done;
};
