// What the engine needs to know about the desktop: where to put the window, and which modifier keys are really held.
#pragma once

#include <SDL_rect.h>

namespace engine {

// Returns the place of a new window: centred between the desktop's panels, and no larger than the space there. Where `width` or
// `height` is 0, the size follows the desktop's scale, in the shape of a phone. On a low screen, the window loses height rather
// than width.
SDL_Rect placeOfWindow(int width, int height);

// Returns the modifiers `told` by a key event, but without a stuck Shift: where Shift also switches the input language, some
// input methods swallow its release, and SDL would believe forever that it is held.
int heldModifiers(int told);

}  // namespace engine
