// Shows a layout on its own, without the code that fills it.
#pragma once

#include <string>

#include "engine/Node.h"
#include "tools/layouts/Sources.h"

namespace LayoutPreview {

// Adds the layout to `on`: below a title bar if it is a page, otherwise in the middle. Texts that code sets show their `sample`,
// and lists show a few rows.
engine::Node& show(const std::string& layout, const Sources& sources, engine::Node& on);

// Fills empty texts with samples that suit the names of their labels. For pictures, not for checks.
void guessTexts(engine::Node& node);

}  // namespace LayoutPreview
