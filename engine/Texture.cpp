/*
 * Owns SDL textures, adds up their memory and remembers which of their pixels can be touched.
 * Pixels enter through `update`, or through `fill`, which stores a hit mask as well. `opaqueAt`
 * asks these masks and does not read the texture back. Without a renderer a Texture still has its
 * size and masks, but uploads do nothing.
 */
#include "engine/Texture.h"

#include <algorithm>
#include <utility>

#include "engine/Bitmap.h"
#include "engine/Files.h"
#include "engine/Stage.h"
#include "engine/Unpacker.h"

namespace engine {

namespace {
size_t bytes = 0;
constexpr int touchable = 96;  // lowest alpha of a pixel that can be touched
}  // namespace

HitMask::HitMask(const SDL_Rect& where, const void* rgba, int pitch) : where(where) {
    // Sizes are rounded up, because an odd last column or row is sampled too: 5 x 3 pixels give 3
    // x 2 entries.
    solid.reserve(size_t((where.w + 1) / 2) * size_t((where.h + 1) / 2));
    for (int y = 0; y < where.h; y += 2) {
        const Uint8* alpha = static_cast<const Uint8*>(rgba) + y * pitch + 3;
        for (int x = 0; x < where.w; x += 2) solid.push_back(alpha[4 * x] >= touchable);
    }
}

bool HitMask::solidAt(int x, int y) const {
    x -= where.x;
    y -= where.y;
    // The range is checked before the index is formed. In a mask 5 wide and 3 high, pixel (4, 2)
    // is entry 1 * 3 + 2 = 5, the last one.
    return x >= 0 && y >= 0 && x < where.w && y < where.h && solid[size_t(y / 2) * ((where.w + 1) / 2) + size_t(x / 2)];
}

Texture::Texture(int width, int height) : w(width), h(height) {
    SDL_Renderer* renderer = Stage::get().renderer();
    texture = renderer ? SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, w, h) : nullptr;
    if (renderer && !texture) complain("no texture of " + std::to_string(w) + " x " + std::to_string(h) + ": " + SDL_GetError());
    // Counted even if SDL made no texture, since the destructor subtracts the same amount in
    // either case.
    bytes += size_t(4) * w * h;
}

Texture::~Texture() {
    bytes -= size_t(4) * w * h;
    // Destroying an SDL renderer frees its textures, so without one there is nothing left to
    // destroy.
    if (texture && Stage::get().renderer()) SDL_DestroyTexture(texture);
}

size_t Texture::memory() { return bytes; }

Ref<Texture> Texture::empty(int width, int height) {
    Ref<Texture> made(new Texture(width, height));
    std::vector<Uint32> clear(size_t(width) * height);
    made->update({0, 0, width, height}, clear.data(), 4 * width);
    return made;
}

void Texture::update(const SDL_Rect& where, const void* rgba, int pitch) {
    if (texture) SDL_UpdateTexture(texture, &where, rgba, pitch);
}

void Texture::fill(const SDL_Rect& where, const void* rgba, int pitch, HitMask hitMask) {
    update(where, rgba, pitch);
    hitMasks.push_back(std::move(hitMask));
}

void Texture::markMissing(const SDL_Rect& where) {
    std::vector<Uint32> pixels(size_t(where.w) * where.h);
    // Squares of 8 x 8 pixels: row 8, column 0 gives 1 + 0, which is odd; row 8, column 8 gives 1
    // + 1, which is even. Both colours are opaque, so the hit mask makes the whole area touchable.
    for (size_t i = 0; i < pixels.size(); ++i) pixels[i] = (i / where.w / 8 + i % where.w / 8) % 2 ? 0xffff00ff : 0xff400040;
    fill(where, pixels.data(), 4 * where.w, {where, pixels.data(), 4 * where.w});
}

Ref<Texture> Texture::fromFile(const std::string& path) {
    // A file that cannot be read becomes empty input and ends in the same nullptr as a bad
    // picture.
    Bitmap bitmap = readPicture(Files::readPath(path).value_or(""));
    if (bitmap.pixels.empty()) return nullptr;
    Ref<Texture> made(new Texture(bitmap.w, bitmap.h));
    const SDL_Rect all{0, 0, bitmap.w, bitmap.h};
    made->fill(all, bitmap.pixels.data(), 4 * bitmap.w, {all, bitmap.pixels.data(), 4 * bitmap.w});
    return made;
}

bool Texture::opaqueAt(Vec2 pixel) const {
    if (pixel.x < 0 || pixel.y < 0 || pixel.x >= w || pixel.y >= h) return false;
    Unpacker::finish();
    // Once there are masks, a pixel outside all of them counts as transparent.
    return hitMasks.empty() || std::any_of(hitMasks.begin(), hitMasks.end(),
                                           [&](const HitMask& hitMask) { return hitMask.solidAt(int(pixel.x), int(pixel.y)); });
}

const Texture* whiteTexture() {
    static Ref<Texture> white;
    // Made on the first call that finds a renderer; until then callers get nullptr.
    if (!white && Stage::get().renderer()) {
        white = Texture::empty(3, 3);
        std::vector<Uint32> pixels(9, 0xffffffff);
        white->update({0, 0, 3, 3}, pixels.data(), 12);
    }
    return white.get();
}

}  // namespace engine
