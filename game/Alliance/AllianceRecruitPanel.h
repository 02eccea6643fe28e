// Lets an officer post one of several ready-made recruiting messages in the kingdom's chat room, once a day.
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
