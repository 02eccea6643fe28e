// The recorded drawing of a node and its descendants, replayed while it is valid. Some descendants, such as those that change
// often, are left out, and drawn between the recorded pieces.
#pragma once

#include "engine/Canvas.h"
#include "engine/Ref.h"

namespace engine {

struct DrawCache {
    explicit DrawCache(const Canvas::State& state);
    ~DrawCache();

    struct Piece {
        Canvas::Kind kind;
        Canvas::Cells cells;
        size_t end;  // index behind its last vertex; its first one is at the `end` of the previous piece
    };
    struct Apart {
        size_t before;    // index of the first piece that is drawn after the node
        Weak<Node> node;  // weak, since the cache may outlive the node
        Canvas::State state;
    };
    void add(const Canvas::Kind& kind, Canvas::Cells cells);

    Canvas::State state;
    int letters;       // `Font::generation()` when it was recorded
    uint32_t drawing;  // the frame in which it was recorded
    std::vector<Piece> pieces;
    std::vector<SDL_Vertex> vertices;
    std::vector<Apart> apart;
};

}  // namespace engine
