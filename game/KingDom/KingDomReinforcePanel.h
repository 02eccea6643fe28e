// The garrison of the headquarters that the player's alliance holds: who has sent how many, and who is still on his way. A tap
// on a row shows its troops.
#pragma once

#include <vector>

#include "game/Core/Frame/CommonTopPanel.h"
#include "proto/march.pb.h"
#include "proto/requests/March.h"

class KingDomReinforcePanel : public CommonTopPanel {
 public:
    KingDomReinforcePanel();

 private:
    void setup() override;
    void ask(bool again = false);  // without a spinner
    void show(const msg::QueryReinforceResp& resp);
    void refresh() override;

    std::vector<msg::MarchInfo> garrison;  // by the falling rank of their senders
};
