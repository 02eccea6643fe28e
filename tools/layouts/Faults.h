// Finds faults that a player would notice on a screen: texts that do not fit, and buttons that a finger cannot hit.
#pragma once

#include <string>
#include <vector>

#include "engine/Node.h"

struct Fault {
    std::string place;  // the name of the node, or of its nearest ancestor that has one
    std::string what, details;
    std::string text() const { return place + ": " + what + details; }
};

namespace Faults {

// Finds texts that are cut, too small, or reach out of their box or the screen. `live` is true for a screen of the running game:
// then texts that overlap are faults, too. (A layout alone shows all its variants, of which the game hides some.)
std::vector<Fault> ofTexts(engine::Node& scene, bool live);

// Finds visible labels with a name that have never got a text, neither from the layout nor from the game.
std::vector<Fault> ofMissingTexts(engine::Node& scene);

// Finds buttons, edit boxes and sliders that a finger cannot hit well, by touching each of them at several points.
std::vector<Fault> ofTouches(engine::Node& scene);

}  // namespace Faults
