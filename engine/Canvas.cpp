#include "engine/Canvas.h"

namespace engine {

namespace {
constexpr size_t maxBatches = 48;

SDL_BlendMode sdl(Blend blend) { return blend == Blend::add ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND; }
}  // namespace

Canvas::Layer::Layer(Canvas& canvas, const Affine& matrix, Color color, float alpha) : canvas(canvas), before(canvas.state) {
    canvas.state.matrix = canvas.state.matrix * matrix;
    if (alpha < 1) color.a = uint8_t(color.a * alpha + .5f);
    if (color != Color{}) canvas.state.color = canvas.state.color * color;
}

void Canvas::begin(SDL_Renderer* target, int height, float pixels) {
    renderer = target;
    windowHeight = float(height);
    int width = 0;
    if (renderer) SDL_GetRendererOutputSize(renderer, &width, nullptr);
    // Window pixels with y running down.
    state = {Affine{pixels, 0, 0, -pixels, 0, windowHeight}, {}, {0, 0, float(width), windowHeight}, Blend::normal};
    used = 0;
    calls = drawnQuads = 0;
}

void Canvas::end() { flush(); }

void Canvas::clip(const Rect& box) { state.clip = state.clip.cut(state.matrix.box(box)); }

Canvas::Batch& Canvas::batchFor(SDL_Texture* texture, const Rect& bounds) {
    for (size_t i = used; i-- > 0;) {
        Batch& batch = batches[i];
        if (batch.texture == texture && batch.blend == state.blend && batch.clip == state.clip) {
            batch.bounds = batch.bounds.with(bounds);
            return batch;
        }
        if (batch.bounds.meets(bounds)) break;
    }
    if (used == maxBatches) flush();
    if (used == batches.size()) batches.emplace_back();
    Batch& batch = batches[used++];
    batch.texture = texture;
    batch.blend = state.blend;
    batch.clip = state.clip;
    batch.bounds = bounds;
    batch.vertices.clear();
    batch.indices.clear();
    return batch;
}

void Canvas::quad(const Texture& texture, const Rect& source, const Rect& target, Color color) {
    Rect bounds = state.matrix.box(target);
    if (!state.clip.meets(bounds)) return;
    Color c = color == Color{} ? state.color : state.color * color;
    if (!c.a) return;
    Batch& batch = batchFor(texture.sdl(), bounds);
    ++drawnQuads;
    Vec2 p = state.matrix * Vec2{target.x, target.y + target.h};
    Vec2 u{state.matrix.a * target.w, state.matrix.b * target.w}, v{-state.matrix.c * target.h, -state.matrix.d * target.h};
    float kx = 1.f / texture.width(), ky = 1.f / texture.height();
    float l = source.x * kx, r = (source.x + source.w) * kx, t = source.y * ky, b = (source.y + source.h) * ky;
    SDL_Color paint{c.r, c.g, c.b, c.a};
    int first = int(batch.vertices.size());
    batch.vertices.push_back({{p.x, p.y}, paint, {l, t}});
    batch.vertices.push_back({{p.x + u.x, p.y + u.y}, paint, {r, t}});
    batch.vertices.push_back({{p.x + u.x + v.x, p.y + u.y + v.y}, paint, {r, b}});
    batch.vertices.push_back({{p.x + v.x, p.y + v.y}, paint, {l, b}});
    for (int i : {0, 1, 2, 0, 2, 3}) batch.indices.push_back(first + i);
}

void Canvas::picture(const Picture& picture, const Rect& target, Color color) {
    if (picture.texture) quad(*picture.texture, picture.source, target, color);
}

void Canvas::nineSlice(const Picture& picture, const Rect& target, Color color, bool middle) {
    if (!picture.texture || outside(target)) return;
    const Rect& s = picture.source;
    Insets in = picture.insets;
    // Insets are pixels in the picture and points on the screen; too small a target squeezes its edges.
    float k = 1 / picture.scale;
    float squeezeX = std::min(1.f, target.w / std::max(1e-3f, (in.left + in.right) * k));
    float squeezeY = std::min(1.f, target.h / std::max(1e-3f, (in.top + in.bottom) * k));
    float sx[4] = {s.x, s.x + in.left, s.x + s.w - in.right, s.x + s.w};
    float sy[4] = {s.y, s.y + in.top, s.y + s.h - in.bottom, s.y + s.h};
    float tx[4] = {target.x, target.x + in.left * k * squeezeX, target.x + target.w - in.right * k * squeezeX, target.x + target.w};
    float top = target.y + target.h;
    float ty[4] = {top, top - in.top * k * squeezeY, target.y + in.bottom * k * squeezeY, target.y};
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column) {
            if (!middle && row == 1 && column == 1) continue;
            Rect from{sx[column], sy[row], sx[column + 1] - sx[column], sy[row + 1] - sy[row]};
            Rect to{tx[column], ty[row + 1], tx[column + 1] - tx[column], ty[row] - ty[row + 1]};
            if (from.w > 0 && from.h > 0 && to.w > 0 && to.h > 0) quad(*picture.texture, from, to, color);
        }
}

void Canvas::fill(const Rect& target, Color color) {
    if (const Texture* white = whiteTexture()) quad(*white, {1, 1, 1, 1}, target, color);
}

void Canvas::triangle(const Texture* texture, const SDL_Vertex corners[3]) {
    if (!texture) texture = whiteTexture();
    if (!texture) return;
    Vec2 p[3];
    Rect bounds;
    for (int i = 0; i < 3; ++i) {
        p[i] = state.matrix * Vec2{corners[i].position.x, corners[i].position.y};
        bounds = i ? bounds.with({p[i].x, p[i].y, 0, 0}) : Rect{p[i].x, p[i].y, 0, 0};
    }
    if (!state.clip.meets(bounds)) return;
    Batch& batch = batchFor(texture->sdl(), bounds);
    for (int i = 0; i < 3; ++i) {
        SDL_Color c = corners[i].color;
        Color paint = state.color * Color{c.r, c.g, c.b, c.a};
        batch.indices.push_back(int(batch.vertices.size()));
        batch.vertices.push_back({{p[i].x, p[i].y}, {paint.r, paint.g, paint.b, paint.a}, corners[i].tex_coord});
    }
}

void Canvas::flush() {
    for (size_t i = 0; i < used; ++i) {
        Batch& batch = batches[i];
        SDL_Rect box{int(std::floor(batch.clip.x)), int(std::floor(batch.clip.y)), int(std::ceil(batch.clip.w)), int(std::ceil(batch.clip.h))};
        SDL_RenderSetClipRect(renderer, &box);
        SDL_SetTextureBlendMode(batch.texture, sdl(batch.blend));
        SDL_RenderGeometry(renderer, batch.texture, batch.vertices.data(), int(batch.vertices.size()), batch.indices.data(),
                           int(batch.indices.size()));
        ++calls;
    }
    used = 0;
}

}  // namespace engine
