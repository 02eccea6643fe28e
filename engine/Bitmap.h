// An image in memory, and functions that read, shrink and write images.
#pragma once

#include <SDL_surface.h>

#include <cstdint>
#include <string>
#include <vector>

namespace engine {

// Four bytes a pixel: red, green, blue, alpha.
struct Bitmap {
    int w = 0, h = 0;
    std::vector<uint8_t> pixels;

    Bitmap() = default;
    Bitmap(int w, int h) : w(w), h(h), pixels(size_t(4) * w * h) {}
    explicit Bitmap(SDL_Surface* surface);  // frees the surface
    uint8_t* at(int x, int y) { return &pixels[4 * (size_t(y) * w + x)]; }
};

// Decodes the contents of a PNG, JPEG or similar file; no pixels if they are invalid. Like `smallPicture`, usable on any thread.
Bitmap readPicture(const std::string& file);
// Returns the image as a PNG, scaled down if a side is longer than `longest` pixels; empty if the file is invalid.
std::string smallPicture(const std::string& file, int longest);

Bitmap shrunk(Bitmap& from, float share);  // each new pixel is the mean of the old ones that it covers

}  // namespace engine
