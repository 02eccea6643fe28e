#include "engine/Desktop.h"

#include <SDL.h>

#include <algorithm>
#include <cstdlib>
#include <cstring>
#include <string_view>

namespace engine {

namespace {

// How much larger than usual the desktop shows things. X leaves that to each program, elsewhere the system sees to it.
float desktopScale() {
    float dpi = 0;
    void* library = std::string_view(SDL_GetCurrentVideoDriver()) == "x11" ? SDL_LoadObject("libX11.so.6") : nullptr;
    if (!library) return 1;
    auto open = reinterpret_cast<void* (*)(const char*)>(SDL_LoadFunction(library, "XOpenDisplay"));
    auto settings = reinterpret_cast<const char* (*)(void*)>(SDL_LoadFunction(library, "XResourceManagerString"));
    auto close = reinterpret_cast<int (*)(void*)>(SDL_LoadFunction(library, "XCloseDisplay"));
    if (void* display = open && settings && close ? open(nullptr) : nullptr) {
        const char* all = settings(display);
        const char* line = all ? std::strstr(all, "Xft.dpi:") : nullptr;
        if (line) dpi = std::strtof(line + std::strlen("Xft.dpi:"), nullptr);
        close(display);
    }
    SDL_UnloadObject(library);
    return std::clamp(dpi / 96, 1.f, 4.f);
}

}  // namespace

SDL_Rect usualPlace() {
    constexpr float width = 540, height = 900, titleBar = 40, share = .65f, widest = .75f;
    bool wayland = std::string_view(SDL_GetCurrentVideoDriver()) == "wayland";  // tells nobody of its panels
    SDL_Rect room{0, 0, 1920, 1080};
    SDL_GetDisplayUsableBounds(0, &room);
    float scale = desktopScale(), free = float(room.h) - titleBar * scale * (wayland ? 2 : 1);
    float h = std::min(free, std::max(height * scale, share * float(room.h)));
    float w = std::min({float(room.w), h * widest, std::max(width * scale, h * width / height)});
    return {room.x + int(float(room.w) - w) / 2, room.y + int(free - h) / 2, int(w), int(h)};
}

}  // namespace engine
