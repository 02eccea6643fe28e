/*
 * Turns pictures, glyphs, grains and triangles into quads in window pixels, and gathers them in
 * batches for SDL. Between `begin` and `end`, the drawing methods apply the matrix, clip and
 * colour of the shared `state` and get their batch from `batchFor`. A quad may join an earlier
 * batch if no later one has drawn in the same cells of the grid `top`. `open` and `pieces` fill
 * `pen`, which `put` and `piece` then rely on. `flush` draws the batches and empties them.
 */
#include "engine/Canvas.h"

#include <algorithm>
#include <cstring>

#include "engine/DrawCache.h"
#include "engine/Node.h"
#include "engine/Unpacker.h"

namespace engine {

namespace {

// `top` holds batch numbers from 1 in a byte, with 0 for no batch, so 255 is the most it can name.
constexpr size_t maxBatches = 255;

SDL_BlendMode sdl(Blend blend) { return blend == Blend::add ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND; }

// Returns the vertex indices of the first `quads` quads, as two triangles each.
const int* quadIndices(size_t quads) {
    // Grows to the largest count so far and is kept. Quad 2 uses vertices 8 to 11, as 8, 9, 10 and
    // 8, 10, 11. The pointer holds until a later call grows the list.
    static std::vector<int> indices;
    for (int first = int(indices.size() / 6 * 4); indices.size() < quads * 6; first += 4)
        for (int corner : {0, 1, 2, 0, 2, 3}) indices.push_back(first + corner);
    return indices.data();
}

// Cuts one axis of a quad, with its part of the texture, to a range; false when nothing is left.
bool cutAxis(float& from, float& to, float& partFrom, float& partTo, float least, float most) {
    // A mirrored quad runs backwards. Swapping both pairs keeps each texture edge with its own
    // side.
    if (from > to) {
        std::swap(from, to);
        std::swap(partFrom, partTo);
    }
    if (to <= least || from >= most) return false;
    // From 0 to 10 with the texture from 0 to 1, the slope is .1; a range that starts at 4 moves
    // the texture's start to .4. A quad without width passes neither test below, so its slope is
    // not used.
    float slope = (partTo - partFrom) / (to - from);
    if (from < least) {
        partFrom += (least - from) * slope;
        from = least;
    }
    if (to > most) {
        partTo -= (to - most) * slope;
        to = most;
    }
    return true;
}

// The texture coordinates of a quad's edges, from 0 to 1.
struct Cutout {
    Cutout(const Rect& source, float kx, float ky)
        : left(source.x * kx), right((source.x + source.w) * kx), high(source.y * ky), low((source.y + source.h) * ky) {}
    float left, right, high, low;
};

// The points are the corners of the picture, clockwise from the upper left one.
void writeCorners(SDL_Vertex* corner, Vec2 first, Vec2 second, Vec2 third, Vec2 fourth, const Cutout& part, SDL_Color color) {
    corner[0] = {{first.x, first.y}, color, {part.left, part.high}};
    corner[1] = {{second.x, second.y}, color, {part.right, part.high}};
    corner[2] = {{third.x, third.y}, color, {part.right, part.low}};
    corner[3] = {{fourth.x, fourth.y}, color, {part.left, part.low}};
}
void writeUpright(SDL_Vertex* corner, float left, float right, float high, float low, const Cutout& part, SDL_Color color) {
    writeCorners(corner, {left, high}, {right, high}, {right, low}, {left, low}, part, color);
}
void writeTurned(SDL_Vertex* corner, const Affine& m, const Rect& target, const Cutout& part, SDL_Color color) {
    // Target coordinates have y running up, so the picture's upper left corner is at `target.y +
    // target.h`, and `v` leads down from there.
    Vec2 p = m * Vec2{target.x, target.y + target.h}, u{m.a * target.w, m.b * target.w}, v{-m.c * target.h, -m.d * target.h};
    writeCorners(corner, p, p + u, p + u + v, p + v, part, color);
}

// Rounds up from .49, so that rounding errors do not put a shared edge at .5 on two different pixels.
float toPixel(float place) { return std::floor(place + .51f); }

bool within(const Rect& inner, const Rect& outer) {
    return inner.x >= outer.x && inner.y >= outer.y && inner.x + inner.w <= outer.x + outer.w &&
           inner.y + inner.h <= outer.y + outer.h;
}

}  // namespace

void Canvas::Vertices::grow(size_t count) {
    room = std::max(size + count, room * 2 + 256);
    std::unique_ptr<SDL_Vertex[]> larger(new SDL_Vertex[room]);
    std::copy_n(all.get(), size, larger.get());
    all = std::move(larger);
}

Canvas::StateScope::StateScope(Canvas& canvas, const Affine& matrix, Color color, float alpha, bool still)
    : canvas(canvas), before(canvas.state) {
    canvas.state.still &= still;
    canvas.state.matrix = canvas.state.matrix * matrix;
    // An alpha of .5 turns 255 into 128. A default `Color` means no tint, here as in `open`.
    if (alpha < 1) color.a = uint8_t(color.a * alpha + .5f);
    if (color != Color{}) canvas.state.color = canvas.state.color * color;
}

Canvas::Canvas() = default;
Canvas::~Canvas() = default;

void Canvas::begin(SDL_Renderer* target, int height, float pixels) {
    renderer = target;
    windowHeight = float(height);
    // Without a renderer, the width stays 1, so that the division for `cell` works.
    SDL_Rect view{0, 0, 1, 1};
    if (renderer) SDL_RenderGetViewport(renderer, &view);
    SDL_RendererInfo info{};
    wholePixels = renderer && SDL_GetRendererInfo(renderer, &info) == 0 && (info.flags & SDL_RENDERER_SOFTWARE);
    int width = view.w;
    // The canvas works in window pixels, with y running down.
    window = {0, 0, float(width), windowHeight};
    // Flips y: with a height of 1000 and 2 pixels per unit, y = 100 lands at 1000 - 200 = 800.
    state = {Affine{pixels, 0, 0, -pixels, 0, windowHeight}, {}, window};
    // One scale for both axes. The .01 keeps the far edges, at `width` and `windowHeight`, inside
    // the last column and row when the product is truncated.
    cell = std::min((columns - .01f) / width, (rows - .01f) / windowHeight);
    used = 0;
    calls = drawnQuads = 0;
    top = {};
}

void Canvas::end() { flush(); }

bool Canvas::clip(const Rect& box) {
    // Only narrows the clip, so an earlier state must be restored to widen it again. A turned box
    // clips to its upright bounds.
    state.clip = state.clip.intersection(state.matrix.boundsOf(box));
    return state.clip.w > 0 && state.clip.h > 0;
}

bool Canvas::keepForLater(Node& node) {
    if (!gatherers) return false;
    // A node out of view is dropped but still counts as handled. A kept one must live until
    // `drawGathered` uses its pointer.
    if (!outside(node.toParent().boundsOf(node.reach()))) waiting.emplace_back(&node, state);
    return true;
}

// Draws the nodes gathered from index `first` on, and leaves older ones to the gatherer around
// this one.
void Canvas::drawGathered(size_t first) {
    // Sets `gatherers` to 0, so that floating nodes are drawn at once instead of waiting again.
    int outer = std::exchange(gatherers, 0) - 1;
    State before = state;
    std::vector<std::pair<int, size_t>> order;
    order.reserve(waiting.size() - first);
    // Pairs compare z first and then the index, so nodes with equal z are drawn in the order in
    // which they were gathered.
    for (size_t i = first; i < waiting.size(); ++i) order.emplace_back(waiting[i].first->z(), i);
    std::sort(order.begin(), order.end());
    for (auto [z, i] : order) {
        state = waiting[i].second;
        waiting[i].first->drawTree(*this);
    }
    waiting.resize(first);
    state = before;
    gatherers = outer;
}

Canvas::Batch& Canvas::batchFor(SDL_Texture* texture, const Rect& seen, bool cut) {
    // The clip belongs to the kind only if the renderer must cut. Otherwise, quads with different
    // clips can share a batch.
    Kind kind{texture, state.blend, cut, cut ? state.clip : Rect{}};
    Cells cells{uint8_t(seen.x * cell), uint8_t((seen.x + seen.w) * cell), uint8_t(seen.y * cell),
                uint8_t((seen.y + seen.h) * cell)};
    if (!newCache) return batchFor(kind, cells);
    recordDrawn();
    Batch& batch = batchFor(kind, cells);
    recordedBatch = size_t(&batch - batches.data());
    recordedFrom = batch.vertices.size;
    newCache->add(kind, cells);
    return batch;
}

// Returns a batch that draws this kind above everything already in these cells, and marks it
// there. The reference holds until `batches` grows.
Canvas::Batch& Canvas::batchFor(const Kind& kind, Cells cells) {
    size_t at = used;
    if (used && batches[used - 1].kind == kind) {
        at = used - 1;
    } else if (used) {
        // Finds the latest batch in these cells. It compares whole rows, which the compiler can vectorize.
        Row most{};
        for (int row = cells.high; row <= cells.low; ++row)
            for (int column = 0; column < columns; ++column) most[column] = std::max(most[column], top[row][column]);
        uint8_t under = *std::max_element(&most[cells.left], &most[cells.right] + 1);
        // Counts batches from 1. With 5 batches and `under` 3, it tries 5, 4 and 3. Joining batch
        // 2 would draw the quad beneath what batch 3 already has there.
        for (size_t i = used; i > 0 && i >= under; --i)
            if (batches[i - 1].kind == kind) {
                at = i - 1;
                break;
            }
    }
    if (at == used) {
        if (used == maxBatches) {
            flush();
            at = 0;
        }
        if (at == batches.size()) batches.emplace_back();
        Batch& batch = batches[used++];
        batch.kind = kind;
        batch.vertices.size = 0;
    }
    Row mask;
    for (int column = 0; column < columns; ++column) mask[column] = column >= cells.left && column <= cells.right ? 255 : 0;
    // The number in a cell never falls here, because the chosen batch is at least `under`. A
    // smaller one would hide a later batch from the search.
    for (int row = cells.high; row <= cells.low; ++row)
        for (int column = 0; column < columns; ++column)
            top[row][column] = uint8_t((top[row][column] & ~mask[column]) | (uint8_t(at + 1) & mask[column]));
    return batches[at];
}

// Prepares `put` for pieces of a texture within `target`. Returns false if none of them is visible.
bool Canvas::open(const Texture& texture, const Rect& target, Color color) {
    Rect bounds = state.matrix.boundsOf(target);
    if (!state.clip.intersects(bounds)) return false;
    Color c = color == Color{} ? state.color : state.color * color;
    if (!c.a) return false;
    // An upright quad is cut in `put` by moving its edges, so its clip does not split batches. A
    // turned one needs the renderer's clip rectangle, unless the window's own edge does the
    // cutting.
    bool inside = within(bounds, state.clip), upright = state.matrix.b == 0 && state.matrix.c == 0;
    Batch& batch =
        batchFor(texture.sdl(), inside ? bounds : bounds.intersection(state.clip), !inside && !upright && state.clip != window);
    pen = {&batch, {c.r, c.g, c.b, c.a}, 1.f / texture.width(), 1.f / texture.height(), upright, !inside && upright};
    return true;
}

void Canvas::put(const Rect& source, const Rect& target) {
    const Affine& m = state.matrix;
    Cutout part(source, pen.kx, pen.ky);
    if (pen.upright) {
        float left = m.a * target.x + m.tx, right = left + m.a * target.w;
        float low = m.d * target.y + m.ty, high = low + m.d * target.h;
        if (pen.cut && !(cutAxis(left, right, part.left, part.right, state.clip.x, state.clip.x + state.clip.w) &&
                         cutAxis(high, low, part.high, part.low, state.clip.y, state.clip.y + state.clip.h)))
            return;
        writeUpright(pen.batch->vertices.add(4), left, right, high, low, part, pen.color);
    } else {
        writeTurned(pen.batch->vertices.add(4), m, target, part, pen.color);
    }
    ++drawnQuads;
}

void Canvas::quad(const Texture& texture, const Rect& source, const Rect& target, Color color) {
    if (open(texture, target, color)) put(source, target);
}

void Canvas::picture(const Picture& picture, const Rect& target, Color color) {
    if (picture.texture) quad(*picture.texture, picture.source, target, color);
}

void Canvas::nineSlice(const Picture& picture, const Rect& target, Color color) {
    if (!picture.texture || !open(*picture.texture, target, color)) return;
    const Rect& s = picture.source;
    Insets in = picture.insets;
    // Insets are in pixels of the picture. If the target is too small for them, they are squeezed.
    float k = 1 / picture.scale;
    // At scale 1, insets of 15 and 15 in a width of 20 give 2/3, so the sides take 10 each and the
    // empty middle is skipped. The lower limit avoids a division by 0 without insets.
    float squeezeX = std::min(1.f, target.w / std::max(1e-3f, (in.left + in.right) * k));
    float squeezeY = std::min(1.f, target.h / std::max(1e-3f, (in.top + in.bottom) * k));
    float sx[4] = {s.x, s.x + in.left, s.x + s.w - in.right, s.x + s.w};
    float sy[4] = {s.y, s.y + in.top, s.y + s.h - in.bottom, s.y + s.h};
    float tx[4] = {target.x, target.x + in.left * k * squeezeX, target.x + target.w - in.right * k * squeezeX,
                   target.x + target.w};
    float highest = target.y + target.h;
    // Runs from the top down, to match the picture's rows, although y runs up here.
    float ty[4] = {highest, highest - in.top * k * squeezeY, target.y + in.bottom * k * squeezeY, target.y};
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column) {
            Rect from{sx[column], sy[row], sx[column + 1] - sx[column], sy[row + 1] - sy[row]};
            Rect to{tx[column], ty[row + 1], tx[column + 1] - tx[column], ty[row] - ty[row + 1]};
            if (from.w > 0 && from.h > 0 && to.w > 0 && to.h > 0) put(from, to);
        }
}

void Canvas::fill(const Rect& target, Color color) {
    if (const Texture* white = whiteTexture()) quad(*white, {1, 1, 1, 1}, target, color);
}

void Canvas::drawGlyphs(const std::vector<GlyphQuad>& glyphs, const Rect& bounds, Vec2 corner, float pixels) {
    State before = state;
    float k = 1 / pixels;
    state.matrix = before.matrix * Affine{k, 0, 0, -k, corner.x, corner.y};
    Affine& m = state.matrix;
    bool whole = m.b == 0 && m.c == 0 && std::abs(m.a - 1) < 1e-3f && std::abs(m.d - 1) < 1e-3f;
    // One glyph pixel covers one window pixel here, so moving the origin to a whole pixel keeps
    // the text sharp.
    if (whole) m = {1, 0, 0, 1, std::round(m.tx), std::round(m.ty)};
    const GlyphQuad* last = nullptr;
    bool seen = false;
    for (const GlyphQuad& glyph : glyphs) {
        if (!last || glyph.texture != last->texture || glyph.color != last->color)
            seen = open(*glyph.texture, bounds, glyph.color);
        last = &glyph;
        if (!seen) continue;
        const Rect& to = glyph.target;
        if (!whole || pen.cut) {
            // `put` expects y to run up, so the glyph's box is given upside down, with a negative
            // height.
            put(glyph.source, {to.x, to.y + to.h, to.w, -to.h});
            continue;
        }
        float left = m.tx + to.x, right = left + to.w, high = m.ty + to.y, low = high + to.h;
        writeUpright(pen.batch->vertices.add(4), left, right, high, low, Cutout(glyph.source, pen.kx, pen.ky), pen.color);
        ++drawnQuads;
    }
    state = before;
}

// Like `open`, but for pieces with places of their own. They must lie within `box`, because the
// clip test and the cells are worked out from it alone.
bool Canvas::pieces(const Texture& texture, const Rect& box) {
    Rect bounds = state.matrix.boundsOf(box);
    if (!state.clip.intersects(bounds) || !state.color.a) return false;
    bool cut = state.clip != window && !within(bounds, state.clip);
    Batch& batch = batchFor(texture.sdl(), bounds.intersection(state.clip), cut);
    pen = {&batch, {}, 1.f / texture.width(), 1.f / texture.height(), false, false};
    return true;
}

void Canvas::piece(const Rect& source, const Rect& target, const Affine& at, Color color) {
    Color c = state.color == Color{} ? color : state.color * color;
    writeTurned(pen.batch->vertices.add(4), state.matrix * at, target, Cutout(source, pen.kx, pen.ky), {c.r, c.g, c.b, c.a});
    ++drawnQuads;
}

void Canvas::grains(const Picture& picture, const Rect& box, const std::vector<Grain>& grains) {
    if (grains.empty() || !pieces(*picture.texture, box)) return;
    const Cutout part(picture.source, pen.kx, pen.ky);
    const float broad = picture.source.w / std::max(1.f, picture.source.h);
    const Affine m = state.matrix;
    const Color dye = state.color;
    const bool dyed = dye != Color{};
    SDL_Vertex* corner = pen.batch->vertices.add(4 * grains.size());
    for (const Grain& grain : grains) {
        Color c = dyed ? dye * grain.color : grain.color;
        // `up` leads from the middle to the upper edge, and `right` is `up` turned clockwise and
        // scaled to the picture's shape: {0, 1} becomes {broad, 0}.
        Vec2 p = m * grain.middle, up = grain.up, right{up.y * broad, -up.x * broad};
        // Applies the matrix without its offset, because these are directions.
        Vec2 u{m.a * right.x + m.c * right.y, m.b * right.x + m.d * right.y}, v{m.a * up.x + m.c * up.y, m.b * up.x + m.d * up.y};
        Vec2 rise = u + v, fall = u - v;
        writeCorners(corner, p - fall, p + rise, p + fall, p - rise, part, {c.r, c.g, c.b, c.a});
        corner += 4;
    }
    drawnQuads += int(grains.size());
}

void Canvas::triangle(const Texture* texture, const SDL_Vertex corners[3]) {
    if (!texture) texture = whiteTexture();
    if (!texture) return;
    SDL_Vertex v[3];
    Rect bounds;
    for (int i = 0; i < 3; ++i) {
        Vec2 p = state.matrix * Vec2{corners[i].position.x, corners[i].position.y};
        bounds = i ? bounds.united({p.x, p.y, 0, 0}) : Rect{p.x, p.y, 0, 0};
        SDL_Color c = corners[i].color;
        Color paint = state.color * Color{c.r, c.g, c.b, c.a};
        v[i] = {{p.x, p.y}, {paint.r, paint.g, paint.b, paint.a}, corners[i].tex_coord};
    }
    if (!state.clip.intersects(bounds)) return;
    bool inside = within(bounds, state.clip);
    // A triangle is not cut here, so one that crosses the clip needs the renderer's clip
    // rectangle.
    SDL_Vertex* corner =
        batchFor(texture->sdl(), inside ? bounds : bounds.intersection(state.clip), !inside && state.clip != window)
            .vertices.add(4);
    for (int i = 0; i < 4; ++i) corner[i] = v[std::min(i, 2)];  // repeats the last corner, because batches consist of quads
    ++drawnQuads;
}

void Canvas::flush() {
    Unpacker::finish();
    for (size_t i = 0; i < used; ++i) {
        Batch& batch = batches[i];
        if (!batch.vertices.size) continue;
        const auto& [texture, blend, cut, clip] = batch.kind;
        // Rounds outward, so that pixels partly inside the clip are kept: 10.4 to 20.2 becomes 10
        // to 21.
        int left = int(std::floor(clip.x)), high = int(std::floor(clip.y));
        SDL_Rect box{left, high, int(std::ceil(clip.x + clip.w)) - left, int(std::ceil(clip.y + clip.h)) - high};
        SDL_RenderSetClipRect(renderer, cut ? &box : nullptr);
        SDL_SetTextureBlendMode(texture, sdl(blend));
        if (wholePixels)
            for (size_t i = 0; i < batch.vertices.size; ++i) {
                SDL_FPoint& at = batch.vertices.all[i].position;
                at = {toPixel(at.x), toPixel(at.y)};
            }
        size_t quads = batch.vertices.size / 4;
        SDL_RenderGeometry(renderer, texture, batch.vertices.all.get(), int(quads * 4), quadIndices(quads), int(quads * 6));
        ++calls;
    }
    // Both must be cleared together: an old number in `top` would name a batch that no longer
    // counts.
    used = 0;
    top = {};
}

}  // namespace engine
