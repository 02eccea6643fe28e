// Textures, and the pictures that sprite sheets cut out of them.
#pragma once

#include <SDL_render.h>

#include <string>
#include <string_view>
#include <vector>

#include "engine/Geometry.h"
#include "engine/Ref.h"

namespace engine {

// Which pixels of a part of a texture can be touched, since something is to be seen there: to within two pixels.
class Shape {
 public:
    Shape(const SDL_Rect& where, const void* rgba, int pitch);
    bool solidAt(int x, int y) const;

 private:
    SDL_Rect where;
    std::vector<bool> solid;  // every second pixel in every second row
};

// A picture in graphics memory. `memory` sums up all that are alive.
class Texture : public Counted {
 public:
    Texture(int width, int height);  // shows anything until it is filled
    ~Texture() override;
    // PNG, JPEG or whatever the content says; nothing when it does not read.
    static Ref<Texture> fromFile(const std::string& path);
    static Ref<Texture> empty(int width, int height);  // transparent
    void update(const SDL_Rect& where, const void* rgba, int pitch);
    void fill(const SDL_Rect& where, const void* rgba, int pitch, Shape shape);  // ... with what can be touched
    void markMissing(const SDL_Rect& where);                                     // with a pattern that nobody overlooks

    SDL_Texture* sdl() const { return texture; }
    int width() const { return w; }
    int height() const { return h; }
    // Whether something is to be seen at a pixel. Who was never filled does not know, and says yes.
    bool opaqueAt(Vec2 pixel) const;
    static size_t memory();

 private:
    SDL_Texture* texture;
    int w, h;
    std::vector<Shape> shapes;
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

// All pictures by name. Those of a sheet share a texture, which each enters when it is first asked for: a page costs what it
// shows.
namespace Sheets {
const Picture& picture(std::string_view name);  // a striking stand-in when no sheet has it
bool has(std::string_view name);
void drop(const std::string& sheet);  // as soon as nothing shows it; its pictures come again when they are asked for
// Drops sheets that nothing shows until the textures take no more than that, the one that was asked for longest ago first; from
// now on also before another one takes its place, then none that has been asked for since the last call. Once a frame, before it
// is drawn.
void keepWithin(size_t bytes);
void forget();  // read all sheets anew, after their files have changed; what is shown stays
const Picture& standIn();
}  // namespace Sheets

const Texture* whiteTexture();  // 3 x 3 white pixels, for plain colour

}  // namespace engine
