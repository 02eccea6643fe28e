#include "engine/Texture.h"

#include <SDL_image.h>

#include <algorithm>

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

void Texture::markMissing(const SDL_Rect& where) {
    std::vector<Uint32> pixels(size_t(where.w) * where.h);
    for (size_t i = 0; i < pixels.size(); ++i) pixels[i] = (i / where.w / 8 + i % where.w / 8) % 2 ? 0xffff00ff : 0xff400040;
    update(where, pixels.data(), 4 * where.w);
}

namespace {

SDL_Surface* load(const std::string& path) {
    SDL_Surface* surface = IMG_Load(path.c_str());
    if (!surface || surface->format->format == SDL_PIXELFORMAT_RGBA32) return surface;
    SDL_Surface* converted = SDL_ConvertSurfaceFormat(surface, SDL_PIXELFORMAT_RGBA32, 0);
    SDL_FreeSurface(surface);
    return converted;
}

}  // namespace

Ref<Texture> Texture::fromFile(const std::string& path) {
    SDL_Surface* surface = load(path);
    if (!surface) return nullptr;
    Ref<Texture> made(new Texture(surface->w, surface->h));
    made->paste(surface, 0, 0);
    return made;
}

bool Texture::paste(const std::string& path, int x, int y) {
    SDL_Surface* surface = load(path);
    if (surface) paste(surface, x, y);
    return surface;
}

void Texture::paste(SDL_Surface* surface, int left, int top) {
    int width = std::min(surface->w, w - left), height = std::min(surface->h, h - top);
    update({left, top, width, height}, surface->pixels, surface->pitch);
    mask.resize(size_t((w + 1) / 2) * ((h + 1) / 2));
    for (int y = 0; y < height; y += 2) {
        const Uint8* alpha = static_cast<const Uint8*>(surface->pixels) + y * surface->pitch + 3;
        auto bit = mask.begin() + (top + y) / 2 * ((w + 1) / 2) + left / 2;
        for (int x = 0; x < width; x += 2, ++bit) *bit = alpha[4 * x] >= solid;
    }
    SDL_FreeSurface(surface);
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
