// The page on which the leader hands the alliance over to another member.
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
