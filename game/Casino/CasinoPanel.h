// The wheel of fortune: a board of sixteen prizes, around which a light runs to the prize that the server has drawn.
#pragma once

#include <optional>

#include "game/Casino/CasinoRequest.h"
#include "game/Core/Frame/Screen.h"

class CasinoPanel : public Screen {
 public:
    CasinoPanel() : Screen("CasinoPanel") {}
    void endAction();  // lets a running light jump to its last steps

 private:
    void setup() override;
    void closed() override;
    void setMode(int chosen);
    void switchMode();
    void refresh() override;
    void onStart();
    void runLight();
    void setLightPosition(int step);
    void setRewardPanel();
    void askForChest(std::function<void()> none = {});
    void openChest(int chestMode);
    int lastStep() const;

    int mode = rules::CASINO_NORMAL;
    std::optional<CasinoRequest::Draw> running;
    int step = 0, sound = 0;
    bool chestInDoubt = false;  // a bonus may be waiting; it must be opened before the next turn
};
