#include "engine/Font.h"

#include <SDL_ttf.h>

#include <map>
#include <tuple>

#include "engine/Files.h"
#include "engine/Stage.h"

namespace engine {

namespace {

constexpr int pageSize = 1024;

struct Open {
    TTF_Font* font;
    int size = 0, outline = 0;
};

struct Page {
    Ref<Texture> texture;
    int x = 1, y = 1, row = 0;
};

struct Cache {
    std::vector<Open> faces[2];
    std::map<std::tuple<char32_t, int, bool, int>, Glyph> glyphs;
    std::vector<Page> pages;
    int generation = 0;
};

Cache& cache() {
    static Cache* it = new Cache;
    return *it;
}

TTF_Font* at(Open& open, int size, int outline) {
    if (open.size != size) TTF_SetFontSize(open.font, open.size = size);
    if (open.outline != outline) TTF_SetFontOutline(open.font, open.outline = outline);
    return open.font;
}

// Puts the inked part of a letter on a page.
void store(Glyph& glyph, SDL_Surface* surface) {
    int l = surface->w, r = 0, t = surface->h, b = 0;
    auto* bytes = static_cast<const Uint8*>(surface->pixels);
    for (int y = 0; y < surface->h; ++y)
        for (int x = 0; x < surface->w; ++x)
            if (reinterpret_cast<const Uint32*>(bytes + y * surface->pitch)[x] & surface->format->Amask)
                l = std::min(l, x), r = std::max(r, x + 1), t = std::min(t, y), b = std::max(b, y + 1);
    if (l >= r) return;
    int w = r - l, h = b - t;
    auto& pages = cache().pages;
    if (!pages.empty() && pages.back().x + w + 1 > pageSize) pages.back() = {pages.back().texture, 1, pages.back().y + pages.back().row + 1, 0};
    if (pages.empty() || pages.back().y + h + 1 > pageSize) pages.push_back({Texture::empty(pageSize, pageSize)});
    Page& page = pages.back();
    SDL_Surface* rgba = SDL_ConvertSurfaceFormat(surface, SDL_PIXELFORMAT_RGBA32, 0);
    page.texture->update({page.x, page.y, w, h}, static_cast<const Uint8*>(rgba->pixels) + t * rgba->pitch + l * 4, rgba->pitch);
    SDL_FreeSurface(rgba);
    glyph.page = page.texture.get();
    glyph.source = {float(page.x), float(page.y), float(w), float(h)};
    glyph.left += l;
    glyph.top += t;
    page.x += w + 1;
    page.row = std::max(page.row, h);
}

}  // namespace

void Font::use(std::vector<Face> regular, std::vector<Face> bold) {
    if (!TTF_WasInit()) TTF_Init();
    forget();
    int weight = 0;
    for (auto& faces : {regular, bold}) {
        auto& open = cache().faces[weight++];
        for (Open& old : open) TTF_CloseFont(old.font);
        open.clear();
        for (const Face& face : faces) {
            if (TTF_Font* font = TTF_OpenFontIndex(face.path.c_str(), 32, face.index)) open.push_back({font, 32, 0});
            else complain(face.path + ": " + TTF_GetError());
        }
    }
}

bool Font::ready() { return !cache().faces[0].empty() && !cache().faces[1].empty(); }

void Font::forget() {
    cache().glyphs.clear();
    cache().pages.clear();
    ++cache().generation;
}

int Font::generation() { return cache().generation; }

const Glyph& Font::glyph(char32_t letter, int pixels, bool bold, int outline) {
    auto [found, isNew] = cache().glyphs.try_emplace({letter, pixels, bold, outline});
    Glyph& glyph = found->second;
    if (!isNew || !ready()) return glyph;
    auto& faces = cache().faces[bold];
    Open* face = &faces[0];
    for (Open& each : faces)
        if (TTF_GlyphIsProvided32(each.font, letter)) {
            face = &each;
            break;
        }
    int minX = 0, advance = 0;
    TTF_GlyphMetrics32(at(*face, pixels, 0), letter, &minX, nullptr, nullptr, nullptr, &advance);
    glyph.advance = float(advance);
    glyph.left = float(std::min(0, minX) - outline);
    glyph.top = ascent(pixels, bold) - TTF_FontAscent(face->font) - outline;
    if (!Stage::get().renderer()) return glyph;
    if (SDL_Surface* surface = TTF_RenderGlyph32_Blended(at(*face, pixels, outline), letter, {255, 255, 255, 255})) {
        store(glyph, surface);
        SDL_FreeSurface(surface);
    }
    return glyph;
}

float Font::ascent(int pixels, bool bold) {
    return ready() ? float(TTF_FontAscent(at(cache().faces[bold][0], pixels, 0))) : pixels * .9f;
}
float Font::lineHeight(int pixels, bool bold) {
    return ready() ? float(TTF_FontHeight(at(cache().faces[bold][0], pixels, 0))) : pixels * 1.3f;
}

std::u32string decode(std::string_view s) {
    std::u32string out;
    for (size_t i = 0; i < s.size();) {
        unsigned char c = s[i++];
        int more = c < 0x80 ? 0 : c >= 0xc2 && c < 0xe0 ? 1 : c >= 0xe0 && c < 0xf0 ? 2 : c >= 0xf0 && c < 0xf5 ? 3 : -1;
        char32_t letter = more == 0 ? c : more > 0 ? c & (0x3f >> more) : 0xfffd;
        for (; more > 0; --more) {
            if (i >= s.size() || (static_cast<unsigned char>(s[i]) & 0xc0) != 0x80) {
                letter = 0xfffd;
                break;
            }
            letter = letter << 6 | (s[i++] & 0x3f);
        }
        out += letter;
    }
    return out;
}

std::string encode(std::u32string_view text) {
    std::string out;
    for (char32_t c : text) {
        if (c < 0x80) out += char(c);
        else if (c < 0x800) out += char(0xc0 | c >> 6), out += char(0x80 | (c & 0x3f));
        else if (c < 0x10000) out += char(0xe0 | c >> 12), out += char(0x80 | (c >> 6 & 0x3f)), out += char(0x80 | (c & 0x3f));
        else out += char(0xf0 | c >> 18), out += char(0x80 | (c >> 12 & 0x3f)), out += char(0x80 | (c >> 6 & 0x3f)), out += char(0x80 | (c & 0x3f));
    }
    return out;
}

}  // namespace engine
