// The desktop around the window: where to put the window, and which modifier keys are held.
#pragma once

#include <SDL_rect.h>

namespace engine {

// Returns the place of a new window in the space between the desktop's panels, and no larger than that space. A width or height
// of 0 is chosen to suit the screen, for a window about the shape of a phone.
SDL_Rect placeOfWindow(int width, int height);

// Returns the modifiers `told` by a key event, but without a stuck Shift: where Shift also switches the input language, some
// input methods swallow its release, and SDL still believes that it is held.
int heldModifiers(int told);

}  // namespace engine
