// The page of the player's commander, with one tab for the equipment and one for the skills. The skills are locked while the
// commander is captured or dead, and the page closes when that happens.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"

class CommaderMainPanel : public CommonTopPanel {
 public:
    enum Tab { EQUIPMENT, SKILLS };
    explicit CommaderMainPanel(Tab first = EQUIPMENT);

 private:
    void setup() override;
    void onClick(int tab);
    void refresh() override;

    const Tab first;
    bool tabInit[2] = {};
    int heroState = 0;
};
