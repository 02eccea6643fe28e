/*
 * A negative count hides the badge just as 0 does.
 */
#include "game/Common/Badge.h"

#include "engine/Label.h"

void showBadge(engine::Node& badge, int count) {
    badge.setVisible(count > 0);
    badge.get<engine::Label>("numLabel").setText(std::to_string(count));
}
