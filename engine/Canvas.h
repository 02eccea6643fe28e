// Draws textured quads in the order of the tree, with as few draw calls as that order allows.
//
// Quads are gathered by texture: a quad joins an earlier call when nothing drawn since lies under it. What has been drawn where
// is known by cells of the window. Clipping is done by cutting the quads, so that it costs no call either.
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
struct Memo;

enum class Blend { normal, add };

// A piece of a texture at a place in window pixels, such as a letter in its text; y runs down from the text's upper left corner.
struct Stamp {
    const Texture* texture;
    Rect source, target;
    Color color;
};

class Canvas {
 public:
    Canvas();
    ~Canvas();
    // Where and how the current node draws.
    struct State {
        Affine matrix;
        Color color;
        Rect clip;
        Blend blend = Blend::normal;
        bool still = true;  // neither the node nor any above it has looked different for a while
        bool operator==(const State&) const = default;
    };
    // Starts a frame: `pixels` window pixels for one design point, the origin at the lower left.
    void begin(SDL_Renderer* renderer, int windowHeight, float pixels);
    void end();

    // The part `source` (pixels of the texture) of a texture into `target` (points of the current node).
    void quad(const Texture& texture, const Rect& source, const Rect& target, Color color = {});
    void picture(const Picture& picture, const Rect& target, Color color = {});
    // Corners keep their size, edges and middle stretch.
    void nineSlice(const Picture& picture, const Rect& target, Color color = {});
    void fill(const Rect& target, Color color);
    void triangle(const Texture* texture, const SDL_Vertex corners[3]);  // positions in points of the current node
    // Stamps made for `pixels` pixels a point, from `corner` on. Where that is the true scale, they stand on whole pixels.
    void stamps(const std::vector<Stamp>& stamps, const Rect& ink, Vec2 corner, float pixels);

    // Many pieces of one texture that lie within a box: when `pieces` says that it can be seen, each costs little more than its
    // corners. `at` places a piece in the current node.
    bool pieces(const Texture& texture, const Rect& box);
    void piece(const Rect& source, const Rect& target, const Affine& at, Color color);
    // Many upon many of one picture, which all lie within a box.
    struct Grain {
        Vec2 middle, up;  // and the way from there to its upper edge
        Color color;
    };
    void grains(const Picture& picture, const Rect& box, const std::vector<Grain>& grains);

    const Affine& matrix() const { return state.matrix; }
    Color color() const { return state.color; }
    bool still() const { return state.still; }
    // What of the current node's plane is drawn; larger, when it is turned.
    Rect seen() const { return state.matrix.inverse().box(state.clip); }
    // True when a box of the current node lies outside of what is drawn.
    bool outside(const Rect& box) const { return !state.clip.meets(state.matrix.box(box)); }

    // A node's transformation and colour, for the time of its drawing.
    class Layer {
     public:
        Layer(Canvas& canvas, const Affine& matrix, Color color, float alpha, bool still = true);
        ~Layer() { canvas.state = before; }

     private:
        friend class Canvas;
        Canvas& canvas;
        State before;
    };
    // For the time of a layer:
    bool clip(const Rect& box);  // upright box of the current node; false when nothing of it can be seen
    void blend(Blend blend) { state.blend = blend; }

    // Nodes behind an opaque one that fills the stage are passed over until that one is reached.
    void startBehind(const Node* node) { cover = node; }
    bool behind() const { return cover; }
    bool uncovers(const Node& node) { return cover == &node && !(cover = nullptr); }

    // Floating nodes wait for the end of the node that gathers them.
    size_t gather() { return ++gatherers, waiting.size(); }
    bool keepForLater(Node& node);
    void drawGathered(size_t first);

    // Draws what a node and those below it show, from memory if there is one; else `drawAnew` is called and may be remembered.
    template <class Draw>
    void remember(std::unique_ptr<Memo>& known, const Draw& drawAnew) {
        if (replay(known)) return;
        bool begun = beginRecording();
        drawAnew();
        if (begun) known = endRecording();
    }
    // While something is recorded, a node that is often new must be left out; it is asked in every frame.
    bool recording() const { return bool(memo); }
    void drawApart(Node& node);
    void recordUnseen(Node& node, const Layer& layer);  // likewise, for one that is not seen now
    void setForgetful(bool yes) { forgetful = yes; }

    int drawCalls() const { return calls; }
    int quads() const { return drawnQuads; }

 private:
    friend struct Memo;
    // Grows without clearing what is written at once.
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
        bool cut;   // by the window's own clipping, for what no quad can be cut to
        Rect clip;  // empty, if it does not
        bool operator==(const Kind&) const = default;
    };
    struct Batch {
        Kind kind;
        Vertices vertices;
    };
    // The cells of the window that something lies on.
    struct Cells {
        uint8_t left, right, high, low;
        int count() const { return (right - left + 1) * (low - high + 1); }
    };
    // What one call of the functions above draws goes to one batch.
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
    bool replay(std::unique_ptr<Memo>& known);
    bool beginRecording();
    std::unique_ptr<Memo> endRecording();
    void recordDrawn();
    void flush();

    SDL_Renderer* renderer = nullptr;
    bool wholePixels = false;  // what draws knows no others, and would leave cracks between pieces that share an edge
    float windowHeight = 0;
    Rect window;  // cuts off by itself what lies outside of it
    State state;
    Pen pen{};
    const Node* cover = nullptr;
    std::vector<std::pair<Node*, State>> waiting;
    int gatherers = 0;
    std::unique_ptr<Memo> memo;  // what is drawn now is recorded there, from this batch and vertex on
    size_t recordedBatch = 0, recordedFrom = 0;
    bool forgetful = false;
    std::vector<Batch> batches;
    size_t used = 0;
    int calls = 0, drawnQuads = 0;

    static constexpr int columns = 32, rows = 96;
    float cell = 1;  // cells for one pixel
    using Row = std::array<uint8_t, columns>;
    std::array<Row, rows> top{};  // the number of the last batch that drew there
};

}  // namespace engine
