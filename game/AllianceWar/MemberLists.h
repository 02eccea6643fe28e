// The members of the alliance by rank, each with a button that sends him troops or resources. Who is one, only the server knows.
#pragma once

#include "game/Core/Frame/Screen.h"
#include "proto/player.pb.h"
#include "rules/Table.h"

class MemberList : public Screen {
 protected:
    using Screen::Screen;
    void listMembers(const rules::TextKey& action, void (*act)(const msg::PlayerInfo& member));  // in the layout's list
};

class AllianceReinforcePanel : public MemberList {
 public:
    AllianceReinforcePanel() : MemberList("AllianceReinforcePanel") {}

 private:
    void setup() override;
};

// It is the page of the marketplace, too.
class AllianceResourceHelpPanel : public MemberList {
 public:
    explicit AllianceResourceHelpPanel(int marketPosId = 0) : MemberList("AllianceResourceHelpPanel"), marketPosId(marketPosId) {}

 private:
    void setup() override;
    const int marketPosId;
};
