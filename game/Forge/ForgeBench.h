// The workbench (forgeBench.lyt) on which equipment is crafted and goods are combined: four places for the inputs, one for the
// result, and the sparks that fly to it.
#pragma once

#include "engine/Node.h"

class ForgeBench {
 public:
    static constexpr int RESULT = 0;  // the inputs are numbered from 1

    explicit ForgeBench(engine::Node& bench) : bench(bench) {}

    engine::Node& place(int number) const;

    void sendSpark(int from, int quality, float seconds) const;  // flies to the result; `quality` determines the colour
    void glow(int quality) const;                                // shows stars around the result; 0 hides them

 private:
    engine::Node& bench;
};
