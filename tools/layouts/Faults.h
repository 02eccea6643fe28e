// Finds faults that a player would notice, such as texts that do not fit and buttons that a finger cannot hit.
#pragma once

#include <string>
#include <vector>

#include "engine/Node.h"

struct Fault {
    std::string place;  // name of the node, or of its nearest ancestor with a name
    std::string what, details;
    std::string text() const { return place + ": " + what + details; }
};

namespace Faults {

// Finds texts that are cut off, too small, or extend beyond their box or the screen. With `live`, also finds overlapping texts.
// Set `live` only for screens of the running game: a preview shows all variants of a layout at once, so its texts may overlap.
std::vector<Fault> ofTexts(engine::Node& scene, bool live);

// Finds visible labels that have a name, but never got a text from the layout or the game.
std::vector<Fault> ofMissingTexts(engine::Node& scene);

// Finds buttons, edit boxes and sliders that are hard to hit with a finger. Simulates touches at several points of each.
std::vector<Fault> ofTouches(engine::Node& scene);

}  // namespace Faults
