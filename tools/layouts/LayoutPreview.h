// A layout on its own, without the code that fills it.
#pragma once

#include <string>

#include "engine/Node.h"
#include "tools/layouts/Sources.h"

namespace LayoutPreview {

// Below a title bar if the layout is a page, else in the middle. Texts that code sets show their `sample`; lists show a few rows.
engine::Node& show(const std::string& layout, const Sources& sources, engine::Node& on);

// Gives the texts that are still empty something that suits their names: for the eye, not for a check.
void guessTexts(engine::Node& node);

}  // namespace LayoutPreview
