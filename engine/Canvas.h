// Draws textured quads as if in the given order, but joins them into few batches, with one draw call each.
//
// A quad may join an earlier batch of the same kind if nothing drawn after that batch overlaps the quad. A grid of cells records
// which batch drew where last. Most upright quads are cut at the edge of a clipping area, so that clipping costs no draw call.
#pragma once

#include <SDL_render.h>

#include <array>
#include <memory>
#include <utility>
#include <vector>

#include "engine/Geometry.h"
#include "engine/Texture.h"

namespace engine {

class Node;
struct DrawCache;

enum class Blend { normal, add };

// A piece of a texture, such as a letter of a text. `target` is in pixels from the label's upper left corner; y runs down.
struct GlyphQuad {
    const Texture* texture;
    Rect source, target;
    Color color;
};

class Canvas {
 public:
    Canvas();
    ~Canvas();
    struct State {
        Affine matrix;
        Color color;
        Rect clip;
        Blend blend = Blend::normal;
        bool still = true;  // neither the node nor an ancestor has changed for a while
        bool operator==(const State&) const = default;
    };
    // Starts a frame. A design point has `pixels` window pixels; the origin is at the lower left.
    void begin(SDL_Renderer* renderer, int windowHeight, float pixels);
    void end();

    // Draws `source` (pixels of the texture) into `target` (points of the current node).
    void quad(const Texture& texture, const Rect& source, const Rect& target, Color color = {});
    void picture(const Picture& picture, const Rect& target, Color color = {});
    void nineSlice(const Picture& picture, const Rect& target, Color color = {});
    void fill(const Rect& target, Color color);
    void triangle(const Texture* texture, const SDL_Vertex corners[3]);  // in the current node's coordinates
    // Draws glyphs that were made for `pixels` pixels a point. `bounds` is a box around them all, and `corner` is where their
    // origin lies in the current node. If the node is drawn upright and at just that scale, they are aligned to whole pixels.
    void drawGlyphs(const std::vector<GlyphQuad>& glyphs, const Rect& bounds, Vec2 corner, float pixels);

    // Draws many pieces of one texture cheaply: call `pieces` with a box around them all and, if it returns true, `piece` for
    // each. `at` places a piece in the current node.
    bool pieces(const Texture& texture, const Rect& box);
    void piece(const Rect& source, const Rect& target, const Affine& at, Color color);
    // Draws one picture very many times; `box` contains them all.
    struct Grain {
        Vec2 middle, up;  // `up`: from the middle to the upper edge
        Color color;
    };
    void grains(const Picture& picture, const Rect& box, const std::vector<Grain>& grains);

    const Affine& matrix() const { return state.matrix; }
    Color color() const { return state.color; }
    bool still() const { return state.still; }
    // The visible area in the current node's coordinates; larger than that if the node is rotated.
    Rect seen() const { return state.matrix.inverse().boundsOf(state.clip); }
    // True if a box of the current node is certainly invisible: the upright box around it is outside of the clipping area.
    bool outside(const Rect& box) const { return !state.clip.intersects(state.matrix.boundsOf(box)); }

    // The transformation and colour of a node, which apply as long as the StateScope object exists.
    class StateScope {
     public:
        StateScope(Canvas& canvas, const Affine& matrix, Color color, float alpha, bool still = true);
        ~StateScope() { canvas.state = before; }

     private:
        friend class Canvas;
        Canvas& canvas;
        State before;
    };
    // These apply until the current StateScope object is destroyed.
    bool clip(const Rect& box);  // draws only within `box`; false if that is invisible
    void blend(Blend blend) { state.blend = blend; }

    // Skips everything behind `node`, which is opaque and fills the stage; nothing for nullptr.
    void startBehind(const Node* node) { cover = node; }
    bool behind() const { return cover; }
    bool uncovers(const Node& node) { return cover == &node && !(cover = nullptr); }

    // Floating nodes are drawn last within the gathering node that contains them; see `Node::setFloating`.
    size_t gather() {
        ++gatherers;
        return waiting.size();
    }
    bool keepForLater(Node& node);
    void drawGathered(size_t first);

    // Draws a node and its descendants from the recording `known`. Without a valid one, calls `drawAnew`, and may record that.
    template <class Draw>
    void drawCached(std::unique_ptr<DrawCache>& known, const Draw& drawAnew) {
        if (replay(known)) return;
        bool begun = beginRecording();
        drawAnew();
        if (begun) known = endRecording();
    }
    // While a drawing is recorded, `drawApart` draws a node without recording it: replays draw the node itself again.
    bool recording() const { return bool(newCache); }
    void drawApart(Node& node);
    void recordUnseen(Node& node, const StateScope& scope);  // `drawApart` for a node that is not visible now
    void setCaching(bool yes) { caching = yes; }             // on by default

    int drawCalls() const { return calls; }
    int quads() const { return drawnQuads; }

 private:
    friend struct DrawCache;
    // A growing array that does not clear new elements: the caller writes them at once.
    class Vertices {
     public:
        SDL_Vertex* add(size_t count) {
            if (size + count > room) grow(count);
            return &all[std::exchange(size, size + count)];
        }
        std::unique_ptr<SDL_Vertex[]> all;
        size_t size = 0, room = 0;

     private:
        void grow(size_t count);
    };
    // What quads must have in common to be drawn by one call.
    struct Kind {
        SDL_Texture* texture;
        Blend blend;
        bool cut;   // clipped by SDL, because the quads themselves are not cut, such as rotated ones
        Rect clip;  // empty unless `cut`
        bool operator==(const Kind&) const = default;
    };
    struct Batch {
        Kind kind;
        Vertices vertices;
    };
    // A block of grid cells, edges included.
    struct Cells {
        uint8_t left, right, high, low;
        int count() const { return (right - left + 1) * (low - high + 1); }
    };
    // Set by `open` or `pieces` for the quads that follow.
    struct Pen {
        Batch* batch;
        SDL_Color color;
        float kx, ky;
        bool upright, cut;
    };
    bool open(const Texture& texture, const Rect& target, Color color);
    void put(const Rect& source, const Rect& target);
    Batch& batchFor(SDL_Texture* texture, const Rect& seen, bool cut);
    Batch& batchFor(const Kind& kind, Cells cells);
    bool replay(std::unique_ptr<DrawCache>& known);
    bool beginRecording();
    std::unique_ptr<DrawCache> endRecording();
    void recordDrawn();
    void flush();

    SDL_Renderer* renderer = nullptr;
    bool wholePixels = false;  // rounds all corners: SDL's software renderer leaves gaps between quads that meet inside a pixel
    float windowHeight = 0;
    Rect window;  // the whole stage; SDL itself clips what is outside
    State state;
    Pen pen{};
    const Node* cover = nullptr;
    std::vector<std::pair<Node*, State>> waiting;
    int gatherers = 0;
    std::unique_ptr<DrawCache> newCache;         // the recording that is under way, if any
    size_t recordedBatch = 0, recordedFrom = 0;  // the batch and vertex where the unrecorded part begins
    bool caching = true;
    std::vector<Batch> batches;
    size_t used = 0;
    int calls = 0, drawnQuads = 0;

    static constexpr int columns = 32, rows = 96;  // the grid of cells that covers `window`
    float cell = 1;                                // grid cells per window pixel
    using Row = std::array<uint8_t, columns>;
    std::array<Row, rows> top{};  // the last batch that drew in a cell, counted from 1; 0: none
};

}  // namespace engine
