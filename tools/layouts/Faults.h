// What a player would find wrong with a screen.
#pragma once

#include <string>
#include <vector>

#include "engine/Node.h"

struct Fault {
    std::string place;  // the name of the node, or of the nearest one above it that has a name
    std::string what, details;
    std::string text() const { return place + ": " + what + details; }
};

namespace Faults {

// Texts that are cut, too small, or reach out of their box or the screen. `live` says that the game shows them like this: then
// none may lie on another one. (A layout alone shows all the variants of which the game hides some.)
std::vector<Fault> ofTexts(engine::Node& scene, bool live);

// Visible labels with a name to which neither the layout nor the game has ever given a text.
std::vector<Fault> ofMissingTexts(engine::Node& scene);

// Buttons, boxes to write in and sliders that a finger cannot hit well. Touches them all to find out.
std::vector<Fault> ofTouches(engine::Node& scene);

}  // namespace Faults
