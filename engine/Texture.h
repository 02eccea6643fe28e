// Textures, and the pictures that sprite sheets cut out of them.
#pragma once

#include <SDL_render.h>

#include <string>
#include <string_view>
#include <vector>

#include "engine/Geometry.h"
#include "engine/Ref.h"

namespace engine {

// A hit mask: which pixels of a part of a texture are opaque enough to be touched, at half the resolution.
class HitMask {
 public:
    HitMask(const SDL_Rect& where, const void* rgba, int pitch);
    bool solidAt(int x, int y) const;

 private:
    SDL_Rect where;
    std::vector<bool> solid;  // every second pixel in every second row
};

class Texture : public RefCounted {
 public:
    Texture(int width, int height);  // its content is undefined until it is filled
    ~Texture() override;
    // PNG, JPEG or another format, detected by content; nullptr if it cannot be read.
    static Ref<Texture> fromFile(const std::string& path);
    static Ref<Texture> empty(int width, int height);  // transparent
    void update(const SDL_Rect& where, const void* rgba, int pitch);
    void fill(const SDL_Rect& where, const void* rgba, int pitch, HitMask hitMask);  // like `update`, and adds a hit mask
    void markMissing(const SDL_Rect& where);                                         // fills `where` with a striking pattern

    SDL_Texture* sdl() const { return texture; }
    int width() const { return w; }
    int height() const { return h; }
    // Whether a pixel is opaque enough to be touched; always true while the texture has no hit mask.
    bool opaqueAt(Vec2 pixel) const;
    static size_t memory();  // size of all textures, in bytes

 private:
    SDL_Texture* texture;
    int w, h;
    std::vector<HitMask> hitMasks;
};

// A part of a texture. `scale` pixels make a design point; insets are those of a nine-slice, in pixels.
struct Picture {
    Ref<Texture> texture;
    Rect source;
    float scale = 1;
    Insets insets;
    Size size() const { return {source.w / scale, source.h / scale}; }
    bool operator==(const Picture&) const = default;
};

// All pictures by name. The pictures of a sheet share one texture; each is unpacked into it on its first use.
namespace Sheets {
const Picture& picture(std::string_view name);  // a striking placeholder if no sheet has it
bool has(std::string_view name);
void drop(const std::string& sheet);  // frees its texture as soon as nothing shows it; its pictures are loaded again on demand
// Evicts unused sheets, the least recently used first, until all textures fit into `bytes`, if possible. From then on, loading a
// sheet does so too, but spares those used since the last call. Call it once a frame, before drawing.
void keepWithin(size_t bytes);
void clearCache();  // rereads all sheets, after their files have changed; shown pictures stay unchanged
const Picture& placeholder();
}  // namespace Sheets

const Texture* whiteTexture();  // 3 x 3 white pixels, for plain colour

}  // namespace engine
