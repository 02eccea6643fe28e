// Pages that list the members of the alliance by rank, each with a button that sends the member troops or resources. The list
// comes from the server, as the client does not know the members.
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

// Also the page of the marketplace; `marketPosId` is 0 elsewhere.
class AllianceResourceHelpPanel : public MemberList {
 public:
    explicit AllianceResourceHelpPanel(int marketPosId = 0) : MemberList("AllianceResourceHelpPanel"), marketPosId(marketPosId) {}

 private:
    void setup() override;
    const int marketPosId;
};
