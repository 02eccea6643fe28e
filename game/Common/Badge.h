// How many things wait behind a button: a `use` of mainPanelTip1.lyt, hidden while there are none.
#pragma once

#include "engine/Node.h"

void showBadge(engine::Node& badge, int count);
