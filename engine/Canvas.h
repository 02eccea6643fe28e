// Draws textured quads in the order of the tree, with as few draw calls as that order allows.
//
// Quads are gathered by texture: a quad joins an earlier call with the same state when nothing drawn in between lies under it.
#pragma once

#include <SDL_render.h>

#include <vector>

#include "engine/Geometry.h"
#include "engine/Texture.h"

namespace engine {

enum class Blend { normal, add };

class Canvas {
   public:
    // Starts a frame: `pixels` window pixels for one design point, the origin at the lower left.
    void begin(SDL_Renderer* renderer, int windowHeight, float pixels);
    void end();

    // The part `source` (pixels of the texture) of a texture into `target` (points of the current node).
    void quad(const Texture& texture, const Rect& source, const Rect& target, Color color = {});
    void picture(const Picture& picture, const Rect& target, Color color = {});
    // Corners keep their size, edges and middle stretch. `middle` false leaves a hole.
    void nineSlice(const Picture& picture, const Rect& target, Color color = {}, bool middle = true);
    void fill(const Rect& target, Color color);
    void triangle(const Texture* texture, const SDL_Vertex corners[3]);    // positions in points of the current node

    const Affine& matrix() const { return state.matrix; }
    Color color() const { return state.color; }
    // True when a box of the current node lies outside of what is drawn.
    bool outside(const Rect& box) const { return !state.clip.meets(state.matrix.box(box)); }

    // A node's transformation and colour, for the time of its drawing.
    class Layer {
       public:
        Layer(Canvas& canvas, const Affine& matrix, Color color, float alpha);
        ~Layer() { canvas.state = before; }

       private:
        Canvas& canvas;
        struct State {
            Affine matrix;
            Color color;
            Rect clip;
            Blend blend = Blend::normal;
        } before;
        friend class Canvas;
    };
    // For the time of a layer:
    void clip(const Rect& box);                     // upright box of the current node
    void blend(Blend blend) { state.blend = blend; }

    int drawCalls() const { return calls; }
    int quads() const { return drawnQuads; }

   private:
    struct Batch {
        SDL_Texture* texture;
        Blend blend;
        Rect clip, bounds;
        std::vector<SDL_Vertex> vertices;
        std::vector<int> indices;
    };
    Batch& batchFor(SDL_Texture* texture, const Rect& bounds);
    void flush();

    SDL_Renderer* renderer = nullptr;
    float windowHeight = 0;
    Layer::State state;
    std::vector<Batch> batches;
    size_t used = 0;
    int calls = 0, drawnQuads = 0;
};

}  // namespace engine
