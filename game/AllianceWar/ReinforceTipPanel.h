// The dialog before sending reinforcements: shows how many an ally's city or the headquarters has, including those on their way,
// and how many fit. `open` first checks whether the player may send any, and asks a player under a shield whether to give it up.
#pragma once

#include <functional>
#include <optional>

#include "game/Core/Frame/Dialog.h"
#include "proto/player.pb.h"

namespace msg {
class QueryReinforceCapacityResp;
}

class ReinforceTipPanel : public Dialog {
 public:
    // `leave` closes the caller's pages; it runs right before the dialog opens.
    static void open(const msg::PlayerInfo& ally, std::function<void()> leave = {});
    static void open(const msg::Point& headquarters, std::function<void()> leave = {});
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
