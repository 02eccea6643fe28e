#include "engine/Texture.h"

#include <SDL_image.h>

#include "engine/Files.h"
#include "engine/Stage.h"

namespace engine {

namespace {
size_t bytes = 0;
constexpr int solid = 96;  // alpha from which on a pixel can be touched
}  // namespace

Texture::Texture(SDL_Texture* texture, int width, int height) : texture(texture), w(width), h(height) {
    int across = 0, down = 0;
    if (texture) SDL_QueryTexture(texture, nullptr, nullptr, &across, &down);
    bytes += size = size_t(4) * across * down;
}

Texture::~Texture() {
    bytes -= size;
    if (texture && Stage::get().renderer()) SDL_DestroyTexture(texture);
}

size_t Texture::memory() { return bytes; }

Ref<Texture> Texture::fromSurface(SDL_Surface* surface) {
    if (!surface) return nullptr;
    SDL_Texture* texture = SDL_CreateTextureFromSurface(Stage::get().renderer(), surface);
    if (!texture) complain(std::string("no texture: ") + SDL_GetError());
    Ref<Texture> made(texture ? new Texture(texture, surface->w, surface->h) : nullptr);
    SDL_FreeSurface(surface);
    return made;
}

Ref<Texture> Texture::fromFile(const std::string& path) {
    SDL_Surface* surface = IMG_Load(path.c_str());
    if (!surface) return nullptr;
    std::vector<bool> mask;
    if (surface->format->Amask && surface->format->BytesPerPixel == 4) {
        int alpha = surface->format->Ashift, across = (surface->w + 1) / 2, down = (surface->h + 1) / 2;
        mask.resize(size_t(across) * down);
        for (int y = 0; y < down; ++y) {
            auto* row = reinterpret_cast<const Uint32*>(static_cast<const Uint8*>(surface->pixels) + 2 * y * surface->pitch);
            for (int x = 0; x < across; ++x) mask[size_t(y) * across + x] = (row[2 * x] >> alpha & 0xff) >= solid;
        }
    }
    Ref<Texture> made = fromSurface(surface);
    if (made) made->mask = std::move(mask);
    return made;
}

Ref<Texture> Texture::empty(int width, int height) {
    SDL_Texture* texture =
        SDL_CreateTexture(Stage::get().renderer(), SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, width, height);
    Ref<Texture> made(new Texture(texture, width, height));
    std::vector<Uint32> clear(size_t(width) * height);
    made->update({0, 0, width, height}, clear.data(), 4 * width);
    return made;
}

Ref<Texture> Texture::standIn(int width, int height) {
    constexpr int fields = 64;
    if (!Stage::get().renderer()) return nullptr;
    Ref<Texture> small = empty(fields, fields);
    std::vector<Uint32> pixels(fields * fields);
    for (int i = 0; i < fields * fields; ++i) pixels[i] = (i / fields + i % fields) % 2 ? 0xffff00ff : 0xff400040;
    small->update({0, 0, fields, fields}, pixels.data(), 4 * fields);
    // Stretched to what it stands for, so that every part of it shows the pattern.
    small->w = width;
    small->h = height;
    return small;
}

void Texture::update(const SDL_Rect& where, const void* rgba, int pitch) { SDL_UpdateTexture(texture, &where, rgba, pitch); }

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
