// Shortens a running job: with the speed-ups that the player owns, with those that he can buy, or at once for gold. It closes
// with the job.
#pragma once

#include "game/Core/Frame/CommonTopPanel.h"

class SpeedUpPanel : public CommonTopPanel {
 public:
    explicit SpeedUpPanel(int kind);  // of the job, one of rules::BlockStateConfig
    static void open(int kind);       // nothing without such a job

 private:
    void setup() override;
    void refresh() override;
    void use(int itemId);
    void finish();

    const int kind;
};
