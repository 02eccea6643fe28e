// What a building does at its level: the lines of its level table, for the kinds that have nothing else to show.
#pragma once

#include "game/Core/Frame/Screen.h"

class EffectPanel : public Screen {
 public:
    explicit EffectPanel(int posId) : Screen("EffectPanel"), posId(posId) {}

 private:
    void setup() override;
    const int posId;
};
