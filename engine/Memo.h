// What a node and those below it drew, to be drawn again without asking them. What is often new is not part of it, but has its
// place between the rest.
#pragma once

#include "engine/Canvas.h"
#include "engine/Ref.h"

namespace engine {

struct Memo {
    explicit Memo(const Canvas::State& state);
    ~Memo();

    struct Piece {
        Canvas::Kind kind;
        Canvas::Cells cells;
        size_t end;  // its vertices begin where those of the piece before end
    };
    struct Apart {
        size_t before;    // the piece in front of which it is drawn
        Weak<Node> node;  // may die before its picture is drawn anew, when another than its parent draws it
        Canvas::State state;
    };
    void add(const Canvas::Kind& kind, Canvas::Cells cells);

    Canvas::State state;
    int letters;       // the generation of the font's glyphs
    uint32_t drawing;  // the drawing of which it was
    std::vector<Piece> pieces;
    std::vector<SDL_Vertex> vertices;
    std::vector<Apart> apart;
};

}  // namespace engine
