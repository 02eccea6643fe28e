// The page that shortens a running job: with speed-ups that the player owns or can buy, or at once for gold. It closes when the
// job ends.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"

class SpeedUpPanel : public CommonTopPanel {
 public:
    explicit SpeedUpPanel(int kind);  // the kind of job, one of rules::BlockStateConfig
    static void open(int kind);       // does nothing without such a job

 private:
    void setup() override;
    void refresh() override;
    void use(int itemId);
    void finish();

    const int kind;
};
