// The garrison of the headquarters while the player's alliance holds it: the senders, their numbers of troops, and the time until
// they arrive.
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
    void ask(bool again = false);  // `again`: in the background
    void show(const msg::QueryReinforceResp& resp);
    void refresh() override;

    std::vector<msg::MarchInfo> garrison;  // by the falling rank of their senders
};
