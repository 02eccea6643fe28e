// Pages that list the alliance's members by rank, with buttons to send them troops or resources.
#pragma once

#include "game/Core/Frame/Screen.h"
#include "proto/player.pb.h"
#include "rules/Table.h"

class MemberList : public Screen {
 protected:
    using Screen::Screen;
    void listMembers(const rules::TextKey& action, void (*act)(const msg::PlayerInfo& member));  // fills the list of the layout
};

class AllianceReinforcePanel : public MemberList {
 public:
    AllianceReinforcePanel() : MemberList("AllianceReinforcePanel") {}

 private:
    void setup() override;
};

// For sending resources: in the alliance window (`marketPosId` is 0), and as the page of the marketplace.
class AllianceResourceHelpPanel : public MemberList {
 public:
    explicit AllianceResourceHelpPanel(int marketPosId = 0) : MemberList("AllianceResourceHelpPanel"), marketPosId(marketPosId) {}

 private:
    void setup() override;
    const int marketPosId;
};
