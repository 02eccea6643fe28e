#include "engine/Desktop.h"

#include <SDL.h>

#include <algorithm>
#include <cstdlib>
#include <cstring>
#include <string_view>

namespace engine {

namespace {

bool runsOn(std::string_view system) { return SDL_GetCurrentVideoDriver() == system; }

// Returns a function of Xlib; null if the program does not run on X11, or the function is missing.
template <class Function>
Function* ofX(const char* name) {
    void* library = runsOn("x11") ? SDL_LoadObject("libX11.so.6") : nullptr;
    return library ? reinterpret_cast<Function*>(SDL_LoadFunction(library, name)) : nullptr;
}

// Returns a separate connection to the X server, for what SDL has no functions for; null if there is none.
void* serverX() {
    static auto* open = ofX<void*(const char*)>("XOpenDisplay");
    static void* it = open ? open(nullptr) : nullptr;
    return it;
}

// Returns the factor by which the game must enlarge its window: 1, except on X, which leaves that to programs.
float desktopScale() {
    auto* settings = ofX<const char*(void*)>("XResourceManagerString");
    const char* all = settings && serverX() ? settings(serverX()) : nullptr;
    const char* line = all ? std::strstr(all, "Xft.dpi:") : nullptr;
    return std::clamp(line ? std::strtof(line + std::strlen("Xft.dpi:"), nullptr) / 96 : 1, 1.f, 4.f);
}

bool isShiftUp() {
    using Id = unsigned long;
    static auto* root = ofX<Id(void*)>("XDefaultRootWindow");
    static auto* query = ofX<int(void*, Id, Id*, Id*, int*, int*, int*, int*, unsigned*)>("XQueryPointer");
    if (!root || !query || !serverX()) return false;
    constexpr unsigned shift = 1;
    unsigned held = shift;
    Id window;
    int place;
    query(serverX(), root(serverX()), &window, &window, &place, &place, &place, &place, &held);
    return !(held & shift);
}

}  // namespace

SDL_Rect placeOfWindow(int width, int height) {
    constexpr float usualWidth = 540, usualHeight = 900, titleBar = 40, share = .65f, widest = .75f;
    bool wayland = runsOn("wayland");  // does not tell where its panels are, so more height stays free
    SDL_Rect room{0, 0, 1920, 1080};
    SDL_GetDisplayUsableBounds(0, &room);
    float scale = desktopScale(), free = float(room.h) - titleBar * scale * (wayland ? 2 : 1);
    float h = std::min(free, height ? float(height) : std::max(usualHeight * scale, share * float(room.h)));
    float w = width ? float(width) : std::max(usualWidth * scale, h * usualWidth / usualHeight);
    if (!width || float(height) > h) w = std::min(w, h * widest);
    w = std::min(w, float(room.w));
    return {room.x + int(float(room.w) - w) / 2, room.y + int(free - h) / 2, int(w), int(h)};
}

int heldModifiers(int told) {
    if (!(told & KMOD_SHIFT) || !isShiftUp()) return told;
    SDL_PumpEvents();  // SDL may not have read the release of Shift yet
    int known = SDL_GetModState();
    if (!(known & KMOD_SHIFT)) return told;
    SDL_SetModState(SDL_Keymod(known & ~KMOD_SHIFT));
    return told & ~KMOD_SHIFT;
}

}  // namespace engine
