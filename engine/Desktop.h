// The desktop around the window, of which the game knows nothing else.
#pragma once

#include <SDL_rect.h>

namespace engine {

// Of a window whose size nobody has chosen: as a phone is shaped, and as large as the desktop's scale and the room between its
// panels say. On a low screen it is rather wide than small.
SDL_Rect usualPlace();

// The modifiers of a key, less a Shift that is up again: where Shift also switches between scripts, the input method keeps its
// release to itself, and SDL would believe for good that it is held.
int heldModifiers(int told);

}  // namespace engine
