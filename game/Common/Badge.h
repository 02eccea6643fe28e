// How many things wait behind a button: a `use` of mainPanelTip1.lyt, hidden while there are none.
#pragma once

#include "engine/Node.h"

constexpr int MOST_COUNTED = 99;  // where there is room for two digits

void showBadge(engine::Node& badge, int count);
