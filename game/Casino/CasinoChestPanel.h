// The bonus of the wheel, shown over its tab: the player opens one of three chests for free, or all of them for gold.
#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "game/Core/Frame/Screen.h"
#include "rules/Resources.h"

class CasinoChestPanel : public Screen {
 public:
    CasinoChestPanel(int mode, std::function<void()> refused)
        : Screen("CasinoChestPanel"), mode(mode), refused(std::move(refused)) {}

 private:
    void setup() override;
    void requestOpenChest(int chest);  // `chest` counts from 1; 0: all
    void greyOthers(int chest);
    void openAllChest(int chosen, const std::vector<rules::Amount>& contents);

    const int mode;
    std::optional<int> opening;
    const std::function<void()> refused;
};
