/*
 * Decodes pictures with SDL_image into tightly packed RGBA pixels, shrinks them and encodes them
 * as PNG. `smallPicture` runs the whole path. A bitmap without pixels stands for a failure, and
 * `shrunk` must not get one, since it reads at least one pixel.
 */
#include "engine/Bitmap.h"

#include <SDL_image.h>

#include <algorithm>

namespace engine {

Bitmap::Bitmap(SDL_Surface* surface) : Bitmap(surface->w, surface->h) {
    SDL_ConvertPixels(w, h, surface->format->format, surface->pixels, surface->pitch, SDL_PIXELFORMAT_RGBA32, pixels.data(),
                      4 * w);
    SDL_FreeSurface(surface);
}

Bitmap shrunk(Bitmap& from, float share) {
    Bitmap to(std::max(1, int(from.w * share)), std::max(1, int(from.h * share)));
    for (int y = 0; y < to.h; ++y)
        for (int x = 0; x < to.w; ++x) {
            float sum[4] = {};
            int count = 0;
            // Covers at least one row. With 5 rows shrunk to 2, the new ones take rows 0 to 1 and
            // 2 to 4.
            for (int v = y * from.h / to.h; v < std::max(y * from.h / to.h + 1, (y + 1) * from.h / to.h); ++v)
                for (int u = x * from.w / to.w; u < std::max(x * from.w / to.w + 1, (x + 1) * from.w / to.w); ++u, ++count) {
                    const uint8_t* p = from.at(u, v);
                    // Weights colours by alpha, so that invisible pixels do not tint the result:
                    // opaque red beside transparent black gives red with alpha 127.
                    for (int i = 0; i < 3; ++i) sum[i] += float(p[i]) * p[3];
                    sum[3] += p[3];
                }
            for (int i = 0; i < 3; ++i) to.at(x, y)[i] = sum[3] > 0 ? uint8_t(sum[i] / sum[3]) : 0;
            to.at(x, y)[3] = uint8_t(sum[3] / count);
        }
    return to;
}

Bitmap readPicture(const std::string& file) {
    // Called only once, because IMG_Init is not thread-safe.
    [[maybe_unused]] static const int ready = IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);
    SDL_Surface* surface = IMG_Load_RW(SDL_RWFromConstMem(file.data(), int(file.size())), 1);
    // Converts the picture here, because SDL_ConvertPixels cannot read one with a palette.
    SDL_Surface* plain = surface ? SDL_ConvertSurfaceFormat(surface, SDL_PIXELFORMAT_RGBA32, 0) : nullptr;
    SDL_FreeSurface(surface);
    return plain ? Bitmap(plain) : Bitmap();
}

std::string smallPicture(const std::string& file, int longest) {
    Bitmap bitmap = readPicture(file);
    if (bitmap.pixels.empty()) return {};
    if (int side = std::max(bitmap.w, bitmap.h); side > longest) bitmap = shrunk(bitmap, float(longest) / float(side));
    std::string png(bitmap.pixels.size() + 65536, 0);  // always enough for the PNG
    // The surface borrows the bitmap's pixels, so the bitmap must outlive it.
    SDL_Surface* surface =
        SDL_CreateRGBSurfaceWithFormatFrom(bitmap.pixels.data(), bitmap.w, bitmap.h, 32, 4 * bitmap.w, SDL_PIXELFORMAT_RGBA32);
    SDL_RWops* memory = SDL_RWFromMem(png.data(), int(png.size()));
    // The 0 keeps `memory` open, because its position afterwards is the length of the PNG.
    bool written = IMG_SavePNG_RW(surface, memory, 0) == 0;
    png.resize(written ? size_t(SDL_RWtell(memory)) : 0);
    SDL_RWclose(memory);
    SDL_FreeSurface(surface);
    return png;
}

}  // namespace engine
