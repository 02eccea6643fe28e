#include "engine/DrawCache.h"

#include <cstring>

#include "engine/Font.h"
#include "engine/Node.h"

namespace engine {

namespace {
constexpr uint32_t lasts = 128;  // frames until a drawing is recorded again, to include nodes that no longer change
}

DrawCache::DrawCache(const Canvas::State& state) : state(state), letters(Font::generation()), drawing(Node::drawings) {}

DrawCache::~DrawCache() {
    for (Apart& one : apart)
        if (Node* node = one.node.get()) node->apart = false;
}

void DrawCache::add(const Canvas::Kind& kind, Canvas::Cells cells) {
    // Extends the last piece if it has the same kind and is near, and if no node is drawn in between.
    if (!pieces.empty() && pieces.back().kind == kind && (apart.empty() || apart.back().before < pieces.size())) {
        Canvas::Cells& last = pieces.back().cells;
        Canvas::Cells both{std::min(last.left, cells.left), std::max(last.right, cells.right), std::min(last.high, cells.high),
                           std::max(last.low, cells.low)};
        if (both.count() <= 2 * (last.count() + cells.count())) {
            last = both;
            return;
        }
    }
    pieces.push_back({kind, cells, vertices.size()});
}

bool Canvas::replay(std::unique_ptr<DrawCache>& known) {
    if (!known || !caching) return false;
    if (newCache || behind() || known->state != state || known->letters != Font::generation() ||
        Node::drawings - known->drawing > lasts) {
        known = nullptr;
        return false;
    }
    const DrawCache& m = *known;
    State own = state;
    size_t from = 0, next = 0;
    for (size_t i = 0; i <= m.pieces.size(); ++i) {
        for (; next < m.apart.size() && m.apart[next].before == i; ++next) {
            state = m.apart[next].state;
            if (Node* node = m.apart[next].node.get()) node->drawTree(*this);
        }
        if (i == m.pieces.size()) break;
        const DrawCache::Piece& piece = m.pieces[i];
        size_t count = piece.end - from;
        std::memcpy(batchFor(piece.kind, piece.cells).vertices.add(count), &m.vertices[from], count * sizeof(SDL_Vertex));
        drawnQuads += int(count / 4);
        from = piece.end;
    }
    state = own;
    return true;
}

bool Canvas::beginRecording() {
    if (newCache || !caching || !state.still || behind()) return false;
    newCache = std::make_unique<DrawCache>(state);
    return true;
}

std::unique_ptr<DrawCache> Canvas::endRecording() {
    recordDrawn();
    return std::move(newCache);
}

// Records the vertices that are drawn but not recorded yet, as the end of the last piece.
void Canvas::recordDrawn() {
    if (newCache->pieces.empty()) return;
    const Vertices& drawn = batches[recordedBatch].vertices;
    newCache->vertices.insert(newCache->vertices.end(), &drawn.all[recordedFrom], &drawn.all[drawn.size]);
    newCache->pieces.back().end = newCache->vertices.size();
    recordedFrom = drawn.size;
}

void Canvas::drawApart(Node& node) {
    recordDrawn();
    newCache->apart.push_back({newCache->pieces.size(), &node, state});
    node.apart = true;
    auto outer = std::move(newCache);
    node.drawTree(*this);
    newCache = std::move(outer);
    // Leaves the vertices of that node out of the recording.
    if (!newCache->pieces.empty()) recordedFrom = batches[recordedBatch].vertices.size;
}

void Canvas::recordUnseen(Node& node, const StateScope& scope) {
    newCache->apart.push_back({newCache->pieces.size(), &node, scope.before});
    node.apart = true;
}

}  // namespace engine
