// Says how many reinforcements stand in an ally's city or in the headquarters and how many fit, and leads on to sending some.
#pragma once

#include <optional>

#include "game/Core/Frame/Dialog.h"
#include "proto/player.pb.h"

namespace msg {
class QueryReinforceCapacityResp;
}

class ReinforceTipPanel : public Dialog {
 public:
    static void open(const msg::PlayerInfo& ally);
    static void open(const msg::Point& headquarters);
    ReinforceTipPanel(const msg::Point& dest, std::optional<msg::PlayerInfo> ally)
        : Dialog("ReinforceTipPanel"), dest(dest), ally(std::move(ally)) {}

 private:
    void setup() override;
    void refresh() override;
    void show(const msg::QueryReinforceCapacityResp& garrison);
    void reinforce(int64_t room);

    const msg::Point dest;
    const std::optional<msg::PlayerInfo> ally;
};
