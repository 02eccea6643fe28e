// The alliances of the kingdom, or those found by name, for a player without an alliance. The player can open a profile, apply,
// or join an open alliance at once.
#pragma once

#include "game/Core/Frame/Screen.h"
#include "game/Search/Searches.h"

class JoinAlliPanel : public Screen {
 public:
    JoinAlliPanel() : Screen("JoinAlliPanel") {}

 private:
    void setup() override;
    void refresh() override;
    void search(std::string name);
    void renew();
    void show(engine::Node& cell, const msg::AllianceInfo& alliance);
    void apply(int64_t allianceId);

    PagedList<msg::AllianceInfo> alliances;
    std::string searched;
    std::vector<int64_t> applied;  // alliances in the list to which the player has applied
};
