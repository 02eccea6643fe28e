// Asks how long a rally is to wait for allies, and leads on to the choice of troops.
#pragma once

#include <optional>

#include "game/Core/Frame/Dialog.h"
#include "proto/player.pb.h"

class MarchRallySetPanel : public Dialog {
 public:
    // Without a target, the rally is against the headquarters.
    explicit MarchRallySetPanel(const msg::Point& dest, std::optional<msg::PlayerInfo> target = {})
        : Dialog("MarchRallySetPanel"), dest(dest), target(std::move(target)) {}

 private:
    void setup() override;
    void choose(int row);
    void confirm();

    const msg::Point dest;
    const std::optional<msg::PlayerInfo> target;
    int index = 1;  // a row of `rallyTimeConfig`
};
