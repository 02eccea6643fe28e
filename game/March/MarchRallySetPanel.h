// A dialog that asks how long a rally waits for allies, and then opens the page to choose troops.
#pragma once

#include <optional>

#include "game/Core/Frame/Dialog.h"
#include "game/March/MarchTarget.h"
#include "proto/player.pb.h"

class MarchRallySetPanel : public Dialog {
 public:
    // Without an enemy, the rally is against the headquarters.
    explicit MarchRallySetPanel(const MarchTarget& target, std::optional<msg::PlayerInfo> enemy = {})
        : Dialog("MarchRallySetPanel"), target(target), enemy(std::move(enemy)) {}

 private:
    void setup() override;
    void choose(int row);
    void confirm();

    const MarchTarget target;
    const std::optional<msg::PlayerInfo> enemy;
    int index = 1;  // a row of `rallyTimeConfig`
};
