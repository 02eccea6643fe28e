// Where officers take in members: they answer applications, look for players to invite, and say whether anybody may just join.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Search/Searches.h"

class InviteAndAcceptPanel : public CommonTopPanel {
 public:
    InviteAndAcceptPanel();

 private:
    void setup() override;
    void refresh() override;
    void askForApplications();
    void renewApplications();
    void showApplications(const std::vector<msg::ApplyInfo>& answer);
    void showApplication(engine::Node& cell, const msg::ApplyInfo& applicant);
    void showFound(engine::Node& cell, const msg::PlayerInfo& player);

    std::vector<msg::ApplyInfo> applier;
    PagedList<msg::PlayerInfo> found;
};
