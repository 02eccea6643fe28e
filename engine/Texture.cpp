#include "engine/Texture.h"

#include <SDL_image.h>

#include <utility>

#include "engine/Files.h"
#include "engine/Stage.h"

namespace engine {

namespace {
size_t bytes = 0;
constexpr int solid = 96;  // alpha from which on a pixel can be touched
}  // namespace

Texture::Texture(int width, int height) : w(width), h(height) {
    SDL_Renderer* renderer = Stage::get().renderer();
    texture = renderer ? SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, w, h) : nullptr;
    if (renderer && !texture) complain("no texture of " + std::to_string(w) + " x " + std::to_string(h) + ": " + SDL_GetError());
    bytes += size_t(4) * w * h;
}

Texture::~Texture() {
    bytes -= size_t(4) * w * h;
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

void Texture::markMissing() {
    std::vector<Uint32> pixels(size_t(w) * h);
    for (size_t i = 0; i < pixels.size(); ++i) pixels[i] = (i / w / 8 + i % w / 8) % 2 ? 0xffff00ff : 0xff400040;
    update({0, 0, w, h}, pixels.data(), 4 * w);
}

Ref<Texture> Texture::fromFile(const std::string& path) {
    SDL_Surface* surface = IMG_Load(path.c_str());
    if (surface && surface->format->format != SDL_PIXELFORMAT_RGBA32) {
        SDL_Surface* converted = SDL_ConvertSurfaceFormat(surface, SDL_PIXELFORMAT_RGBA32, 0);
        SDL_FreeSurface(std::exchange(surface, converted));
    }
    if (!surface) return nullptr;
    int width = surface->w, height = surface->h;
    Ref<Texture> made(new Texture(width, height));
    made->update({0, 0, width, height}, surface->pixels, surface->pitch);
    made->mask.reserve(size_t((width + 1) / 2) * ((height + 1) / 2));
    for (int y = 0; y < height; y += 2) {
        const Uint8* alpha = static_cast<const Uint8*>(surface->pixels) + y * surface->pitch + 3;
        for (int x = 0; x < width; x += 2) made->mask.push_back(alpha[4 * x] >= solid);
    }
    SDL_FreeSurface(surface);
    return made;
}

bool Texture::opaqueAt(Vec2 pixel) const {
    if (pixel.x < 0 || pixel.y < 0 || pixel.x >= w || pixel.y >= h) return false;
    return mask.empty() || mask[size_t(pixel.y) / 2 * ((w + 1) / 2) + size_t(pixel.x) / 2];
}

const Texture* whiteTexture() {
    static Ref<Texture> white;
    if (!white && Stage::get().renderer()) {
        white = Texture::empty(3, 3);
        std::vector<Uint32> pixels(9, 0xffffffff);
        white->update({0, 0, 3, 3}, pixels.data(), 12);
    }
    return white.get();
}

}  // namespace engine
