// The desktop around the window: where to put the window, and which modifier keys are held.
#pragma once

#include <SDL_rect.h>

namespace engine {

// Returns the place of a new window, centred in the space between the desktop's panels and no larger. A size of 0 means the shape
// of a phone, as large as the desktop's scale says; on a low screen, the window loses height rather than width.
SDL_Rect placeOfWindow(int width, int height);

// Returns the modifiers `told` by a key event, but without a stuck Shift: where Shift also switches the input language, some
// input methods swallow its release, and SDL would believe forever that it is held.
int heldModifiers(int told);

}  // namespace engine
