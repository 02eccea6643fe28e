// The page on which officers take in members: they answer applications, invite players, and choose whether players can join
// without an application.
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
