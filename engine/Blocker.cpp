/*
 * Fills its parent and takes the touches there, except in the open rectangles, where `hit` fails.
 */
#include "engine/Blocker.h"

#include "engine/Constraints.h"
#include "engine/Stage.h"
#include "engine/Touch.h"

namespace engine {

Blocker::Blocker(Color color) : ColorBox(color) {
    // Only full opacity covers; with alpha 254, what is behind still shows through.
    setCovering(color.a == 255);
    Constraints all;
    all.left = all.right = all.top = all.bottom = 0;
    setConstraints(all);
}

void Blocker::setColor(Color color) {
    ColorBox::setColor(color);
    setCovering(color.a == 255);
}

bool Blocker::hit(Vec2 local) const {
    for (const Rect& place : open)
        if (place.contains(local)) return false;
    return bounds().contains(local);
}

// Records the time of leaving too, since `left` calls this.
void Blocker::entered() { Stage::get().lastBlockerChange = Stage::get().now(); }

void Blocker::touchEnded(const Touch& touch) {
    if (auto listener = tapped; listener && !touch.dragged) listener();
}

}  // namespace engine
