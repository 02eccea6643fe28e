// The work bench of forgeBench.lyt, on which pieces are crafted and goods refined: four places for what goes in, one for what
// comes out, and the sparks that fly between them.
#pragma once

#include "engine/Node.h"

class ForgeBench {
 public:
    static constexpr int RESULT = 0;  // the others are numbered from 1

    explicit ForgeBench(engine::Node& bench) : bench(bench) {}

    engine::Node& place(int number) const;

    void sendSpark(int from, int quality, float seconds) const;  // to the result, in the colour of a quality
    void glow(int quality) const;                                // stars around the result; 0 ends them

 private:
    engine::Node& bench;
};
