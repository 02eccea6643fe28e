// Pixels on their way between files and the graphics card.
#pragma once

#include <SDL_surface.h>

#include <cstdint>
#include <string>
#include <vector>

namespace engine {

// Four bytes each: red, green, blue, alpha.
struct Bitmap {
    int w = 0, h = 0;
    std::vector<uint8_t> pixels;

    Bitmap() = default;
    Bitmap(int w, int h) : w(w), h(h), pixels(size_t(4) * w * h) {}
    explicit Bitmap(SDL_Surface* surface);  // takes it over
    uint8_t* at(int x, int y) { return &pixels[4 * (size_t(y) * w + x)]; }
};

// PNG, JPEG or whatever the content says; without pixels when it does not read. These two may be called on any thread.
Bitmap readPicture(const std::string& file);
// The same picture as a PNG, shrunk until no side is longer; empty when it does not read.
std::string smallPicture(const std::string& file, int longest);

Bitmap shrunk(Bitmap& from, float share);  // each new pixel is the mean of those that it stands for

}  // namespace engine
