// The shop for gifts to a member of the player's alliance: a tap on an item pays for it and sends it. Gifts are unlocked by a
// purchase for real money.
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
