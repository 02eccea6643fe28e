// The desktop around the window, of which the game knows nothing else.
#pragma once

#include <SDL_rect.h>

namespace engine {

// Where a window goes, in the middle of the room between the panels and never larger than that. Without a size it is shaped as a
// phone, and as large as the desktop's scale says; on a low screen it is rather wide than small.
SDL_Rect placeOfWindow(int width, int height);

// The modifiers of a key, less a Shift that is up again: where Shift also switches between scripts, the input method keeps its
// release to itself, and SDL would believe for good that it is held.
int heldModifiers(int told);

}  // namespace engine
