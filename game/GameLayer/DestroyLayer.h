// The fire at the edges of the screen, over the city, for some minutes after a lost defence.
#pragma once

#include "game/GameLayer/HudLayer.h"

class DestroyLayer : public HudLayer {
 public:
    DestroyLayer() : HudLayer("destroyLayer", "ParticleSystem6.lyt") {}
    void refresh() override;

 private:
    void setup() override;

    bool burns = false;
};
