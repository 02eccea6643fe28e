// Lets an officer call for new members in the world chat, once a day, in one of a few ready-made ways.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"

class AllianceRecruitPanel : public CommonTopPanel {
 public:
    AllianceRecruitPanel();

 private:
    void setup() override;
    void refresh() override;
    void post();

    int choice = 0;
};
