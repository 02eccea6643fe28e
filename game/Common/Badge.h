// The number of things that wait behind a button. The badge is a `use` of mainPanelTip1.lyt, hidden at 0.
#pragma once

#include "engine/Node.h"

constexpr int MOST_COUNTED = 99;  // highest number to show where only two digits fit

void showBadge(engine::Node& badge, int count);
