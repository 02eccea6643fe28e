// Shows a layout on its own, without the game code that fills it with data.
#pragma once

#include <string>

#include "engine/Node.h"
#include "tools/layouts/Sources.h"

namespace LayoutPreview {

// Loads the layout and adds it to the node `on`. A page appears below a title bar; other layouts are centered unless they are too
// wide. Empty labels show their attribute `sample`, and lists show empty rows.
engine::Node& show(const std::string& layout, const Sources& sources, engine::Node& on);

// Fills empty labels with sample texts that suit the names of the labels. Use it for pictures, not for checks.
void guessTexts(engine::Node& node);

}  // namespace LayoutPreview
