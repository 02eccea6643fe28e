// One prisoner in his cell, with his execution, his release and a letter to his owner. It closes when he is no longer there.
#pragma once

#include <cstdint>

#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CommonTopPanel.h"

namespace msg {
class PrisonHero;
}

class PrisonWindowPanel : public CommonTopPanel {
 public:
    explicit PrisonWindowPanel(int64_t playerId);  // of his owner

 private:
    void setup() override;
    void refresh() override;
    DialogCallback withPrisoner(void (PrisonWindowPanel::*act)(const msg::PrisonHero&));
    void askToExecute(const msg::PrisonHero& prisoner);
    void execute(const msg::PrisonHero& prisoner);
    void release(const msg::PrisonHero& prisoner);
    void writeToOwner(const msg::PrisonHero& prisoner);

    const int64_t playerId;
};
