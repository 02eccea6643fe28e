// The item shop, buying for a member of the player's alliance: a tap pays the price and sends the item. A purchase in the store
// unlocks it.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"

namespace msg {
class PlayerInfo;
}

class AllianceSendGift : public CommonTopPanel {
 public:
    static void open(const msg::PlayerInfo& receiver);
    explicit AllianceSendGift(const msg::PlayerInfo& receiver);

 private:
    void setup() override;
    void refresh() override;
    void send(int itemId);

    int64_t receiverId;
    std::string receiverName;
};
