// The page of one prisoner in the city: execution, release, and a letter to the owner. It closes when the prisoner is no longer
// there.
#pragma once

#include <cstdint>

#include "game/Core/Expiring.h"
#include "game/Core/Frame/CommonTopPanel.h"

namespace msg {
class PrisonHero;
}

class PrisonWindowPanel : public CommonTopPanel {
 public:
    explicit PrisonWindowPanel(int64_t playerId);  // the prisoner's owner

 private:
    void setup() override;
    void refresh() override;
    ExpiringCallback<> withPrisoner(void (PrisonWindowPanel::*act)(const msg::PrisonHero&));
    void askToExecute(const msg::PrisonHero& prisoner);
    void execute(const msg::PrisonHero& prisoner);
    void release(const msg::PrisonHero& prisoner);
    void writeToOwner(const msg::PrisonHero& prisoner);

    const int64_t playerId;
};
