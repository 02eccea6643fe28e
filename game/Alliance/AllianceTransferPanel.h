// The leader hands his alliance over to a member, whom he chooses on a page of its own.
#pragma once

#include <optional>

#include "game/Core/Frame/Screen.h"
#include "proto/player.pb.h"

class AllianceTransferPanel : public Screen {
 public:
    AllianceTransferPanel() : Screen("AllianceTransferPanel") {}

 private:
    void setup() override;
    void take(const std::optional<msg::PlayerInfo>& member);

    std::optional<msg::PlayerInfo> chosen;
};
