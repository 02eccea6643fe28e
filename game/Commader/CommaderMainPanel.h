// The player's commander: one tab for him and what he wears, one for his skills. The skills are locked while he is held or dead,
// and the page closes when he is taken.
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
