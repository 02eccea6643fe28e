#include "engine/Font.h"

#include <SDL_ttf.h>
#include <fcntl.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <unordered_map>

#include "engine/Bitmap.h"
#include "engine/Files.h"
#include "engine/Stage.h"

namespace engine {

namespace {

constexpr int pageSize = 1024, mostPages = 6;
constexpr int measured = 256;  // the size at which letters are measured

struct Open {
    TTF_Font* font;
    int size = 0;
    float fixed = 0;  // the only size of an emoji font's pictures, in pixels; 0 for other fonts
};

struct AtlasPage {
    Ref<Texture> texture;
    int x = 1, y = 1, row = 0;
};

struct Weight {
    std::vector<Open> faces;
    std::vector<Font::Face> closed;  // opened when no face in `faces` has a letter
    std::unordered_map<char32_t, float> advances;
    float ascent = .9f, height = 1.3f;
};

struct Cache {
    Weight regular, bold;
    std::unordered_map<uint64_t, Glyph> glyphs;
    std::vector<AtlasPage> pages;
    int generation = 0;
    // The characters of each letter from `firstEmoji` on. Never cleared, because texts contain these letters.
    std::vector<std::u32string> emoji;
};

Cache& cache() {
    static Cache* it = new Cache;
    return *it;
}
Weight& weightOf(bool bold) { return bold ? cache().bold : cache().regular; }

TTF_Font* at(Open& open, int size) {
    if (open.size != size && !open.fixed) TTF_SetFontSize(open.font, size);
    open.size = size;
    return open.font;
}

Open openFace(TTF_Font* font) {
    TTF_SetFontHinting(font, TTF_HINTING_LIGHT);
    TTF_SetFontSize(font, 20);
    int small = TTF_FontHeight(font);
    TTF_SetFontSize(font, measured);
    bool pictures = TTF_FontHeight(font) == small;
    return {font, measured, pictures ? small * .85f : 0};
}

// Maps a font file into memory, so that only the parts with the letters in use are read. The file stays mapped for later calls.
std::string_view mapped(const std::string& path) {
    static std::map<std::string, std::string_view> known;
    std::string_view& bytes = known[path];
    int file = bytes.empty() ? ::open(path.c_str(), O_RDONLY | O_CLOEXEC) : -1;
    if (file < 0) return bytes;
    struct stat about {};
    void* start =
        ::fstat(file, &about) == 0 ? ::mmap(nullptr, size_t(about.st_size), PROT_READ, MAP_PRIVATE, file, 0) : MAP_FAILED;
    if (start != MAP_FAILED) bytes = {static_cast<const char*>(start), size_t(about.st_size)};
    ::close(file);
    return bytes;
}

// Tries to open the next face of the list. Returns false if none is left.
bool openNext(Weight& weight) {
    if (weight.closed.empty()) return false;
    const Font::Face face = std::move(weight.closed.front());
    weight.closed.erase(weight.closed.begin());
    std::string_view file = mapped(face.path);
    if (TTF_Font* font = TTF_OpenFontIndexRW(SDL_RWFromConstMem(file.data(), int(file.size())), 1, measured, face.index))
        weight.faces.push_back(openFace(font));
    else complain(face.path + ": " + TTF_GetError());
    return true;
}

// --- emoji of several characters, such as a flag or a family
//
// In decoded texts each is one letter: a code point that Unicode has not assigned, and that has no writing direction of its own.

constexpr char32_t firstEmoji = 0xe01f0, lastEmoji = 0xe0fff;

// Returns the characters that a letter stands for: for most letters, the letter itself.
std::u32string_view charactersOf(const char32_t& letter) {
    auto& emoji = cache().emoji;
    return letter >= firstEmoji && letter < firstEmoji + emoji.size() ? emoji[letter - firstEmoji]
                                                                      : std::u32string_view(&letter, 1);
}

bool isPicture(char32_t c) { return (c >= 0x2190 && c < 0x2c00) || (c >= 0x1f000 && c < 0x20000); }

// Returns how many characters at the start of a text make up one emoji, or 1.
size_t emojiLength(std::u32string_view text) {
    constexpr size_t longest = 10;  // no emoji has more
    constexpr char32_t joiner = 0x200d, colourful = 0xfe0f, keycap = 0x20e3;
    auto at = [start = text.substr(0, longest)](size_t i) { return i < start.size() ? start[i] : 0; };
    auto within = [at](size_t i, char32_t first, char32_t last) { return at(i) >= first && at(i) <= last; };
    auto isTone = [within](size_t i) { return within(i, 0x1f3fb, 0x1f3ff); };
    auto isFlagLetter = [within](size_t i) { return within(i, 0x1f1e6, 0x1f1ff); };
    size_t end = 1;
    if (isFlagLetter(0)) return isFlagLetter(1) ? 2 : 1;
    if (within(0, '0', '9') || at(0) == '#' || at(0) == '*') {
        if (at(end) == colourful) ++end;
        return at(end) == keycap ? end + 1 : 1;
    }
    while (isPicture(at(0))) {
        bool isTag = within(end, 0xe0020, 0xe007f);  // of a region's flag
        if (at(end) == joiner && isPicture(at(end + 1))) end += 2;
        else if (at(end) == colourful || isTag || (isTone(end) && !isTone(end - 1))) ++end;
        else break;
    }
    return end;
}

std::u32string joinEmoji(std::u32string_view text) {
    auto& emoji = cache().emoji;
    std::u32string out;
    for (size_t length; !text.empty(); text.remove_prefix(length)) {
        length = emojiLength(text);
        std::u32string_view characters = text.substr(0, length);
        size_t known = length > 1 ? std::ranges::find(emoji, characters) - emoji.begin() : 0;
        // Keeps an emoji as separate characters if all code points for joined ones are in use.
        if (length == 1 || firstEmoji + known > lastEmoji) {
            out += characters;
            continue;
        }
        if (known == emoji.size()) emoji.emplace_back(characters);
        out += char32_t(firstEmoji + known);
    }
    return out;
}

// Returns the first face that has the letter, or else the first of all. For an emoji of several characters, text fonts come last:
// they may have its first character, such as a digit, but not the emoji.
Open& faceFor(std::u32string_view characters, bool bold) {
    Weight& weight = weightOf(bold);
    auto& faces = weight.faces;
    bool joined = characters.size() > 1;
    for (size_t i = 0;; ++i) {
        while (i == faces.size())
            if (!openNext(weight)) return joined ? faceFor(characters.substr(0, 1), bold) : faces[0];
        if (TTF_GlyphIsProvided32(faces[i].font, characters[0]) && (faces[i].fixed || !joined)) return faces[i];
    }
}

// Returns a letter widened by `radius` pixels, as its outline. This is faster than the outlines of the font library.
Bitmap widened(Bitmap& from, int radius) {
    Bitmap to(from.w + 2 * radius, from.h + 2 * radius);
    for (size_t i = 0; i < to.pixels.size(); ++i) to.pixels[i] = i % 4 == 3 ? 0 : 255;
    struct Neighbour {
        int place, more;  // `more`: how much more opaque it is than the letter's pixel
    };
    std::vector<Neighbour> around;
    for (int y = -radius; y <= radius; ++y)
        for (int x = -radius; x <= radius; ++x)
            around.push_back({4 * (y * to.w + x), int(255 * (float(radius) - std::hypot(float(x), float(y))))});
    for (int y = 0; y < from.h; ++y)
        for (int x = 0; x < from.w; ++x) {
            int covered = from.at(x, y)[3];
            if (!covered) continue;
            uint8_t* alpha = to.at(x + radius, y + radius) + 3;
            for (auto [place, more] : around) alpha[place] = uint8_t(std::max(int(alpha[place]), std::min(covered + more, 255)));
        }
    return to;
}

// Returns a letter's soft shadow: white with a blurred alpha, and `radius` pixels larger on each side.
Bitmap blurred(Bitmap& from, int radius) {
    Bitmap to(from.w + 2 * radius, from.h + 2 * radius);
    std::vector<float> across(size_t(to.w) * from.h);
    auto weight = [radius](int distance) { return float(radius + 1 - std::abs(distance)) / ((radius + 1) * (radius + 1)); };
    for (int y = 0; y < from.h; ++y)
        for (int x = 0; x < from.w; ++x)
            for (int d = -radius; d <= radius; ++d) across[size_t(y) * to.w + x + radius + d] += from.at(x, y)[3] * weight(d);
    for (int y = 0; y < to.h; ++y)
        for (int x = 0; x < to.w; ++x) {
            float sum = 0;
            for (int d = -radius; d <= radius; ++d)
                if (int v = y - radius + d; v >= 0 && v < from.h) sum += across[size_t(v) * to.w + x] * weight(d);
            uint8_t* p = to.at(x, y);
            p[0] = p[1] = p[2] = 255;
            p[3] = uint8_t(std::min(255.f, sum * 1.5f));
        }
    return to;
}

// Copies the visible part of a letter into a shared texture, with a transparent edge for scaling.
void store(Glyph& glyph, Bitmap bitmap) {
    int l = bitmap.w, r = 0, t = bitmap.h, b = 0;
    for (int y = 0; y < bitmap.h; ++y)
        for (int x = 0; x < bitmap.w; ++x)
            if (bitmap.at(x, y)[3]) {
                l = std::min(l, x);
                r = std::max(r, x + 1);
                t = std::min(t, y);
                b = std::max(b, y + 1);
            }
    int w = r - l, h = b - t;
    if (w <= 0 || w > pageSize - 2 || h > pageSize - 2) return;
    auto& pages = cache().pages;
    if (!pages.empty() && pages.back().x + w + 1 > pageSize)
        pages.back() = {pages.back().texture, 1, pages.back().y + pages.back().row + 1, 0};
    if (pages.empty() || pages.back().y + h + 1 > pageSize) pages.push_back({make<Texture>(pageSize, pageSize)});
    AtlasPage& page = pages.back();
    Bitmap edged(w + 2, h + 2);
    for (int y = 0; y < h; ++y) std::copy_n(bitmap.at(l, t + y), 4 * w, edged.at(1, 1 + y));
    page.texture->update({page.x - 1, page.y - 1, edged.w, edged.h}, edged.pixels.data(), 4 * edged.w);
    glyph.page = page.texture.get();
    glyph.source = {float(page.x), float(page.y), float(w), float(h)};
    glyph.left += l;
    glyph.top += t;
    page.x += w + 1;
    page.row = std::max(page.row, h);
}

// Returns a box, shown for every letter while the fonts are not `ready`.
Bitmap box(int pixels) {
    Bitmap bitmap(std::max(3, pixels / 2), std::max(3, pixels * 3 / 4));
    for (int y = 0; y < bitmap.h; ++y)
        for (int x = 0; x < bitmap.w; ++x)
            if (x == 0 || y == 0 || x == bitmap.w - 1 || y == bitmap.h - 1) std::fill_n(bitmap.at(x, y), 4, 255);
    return bitmap;
}

void draw(Glyph& glyph, char32_t letter, int pixels, bool bold, int outline, int blur) {
    if (!Font::ready()) {
        glyph.top = pixels * .2f;
        return store(glyph, box(pixels));
    }
    std::u32string_view characters = charactersOf(letter);
    Open& face = faceFor(characters, bold);
    if (face.fixed && (outline || blur)) return;  // emoji have neither outline nor shadow
    TTF_Font* font = at(face, pixels);
    SDL_Surface* surface = TTF_RenderUTF8_Blended(font, encode(characters).c_str(), {255, 255, 255, 255});
    if (!surface) return;
    Bitmap bitmap(surface);
    float ascent = Font::ascent(bold) * pixels;
    if (face.fixed) {
        glyph.colored = true;
        float share = pixels / face.fixed;
        glyph.top = std::round(ascent - TTF_FontAscent(font) * share);
        return store(glyph, shrunk(bitmap, share));
    }
    int minX = 0;
    TTF_GlyphMetrics32(font, characters[0], &minX, nullptr, nullptr, nullptr, nullptr);
    glyph.left = float(std::min(0, minX) - outline - blur);
    glyph.top = std::round(ascent) - TTF_FontAscent(font) - outline - blur;
    if (outline) bitmap = widened(bitmap, outline);
    store(glyph, blur ? blurred(bitmap, blur) : std::move(bitmap));
}

}  // namespace

void Font::use(std::vector<Face> regular, std::vector<Face> bold) {
    if (!TTF_WasInit()) TTF_Init();
    clearCache();
    cache().regular.closed = std::move(regular);
    cache().bold.closed = std::move(bold);
    for (Weight* weight : {&cache().regular, &cache().bold}) {
        auto& faces = weight->faces;
        for (Open& old : faces) TTF_CloseFont(old.font);
        faces.clear();
        weight->advances.clear();
        for (bool more = true; more && faces.empty();) more = openNext(*weight);
        if (faces.empty()) continue;
        weight->ascent = float(TTF_FontAscent(faces[0].font)) / measured;
        weight->height = float(TTF_FontHeight(faces[0].font)) / measured;
    }
    if (!ready()) complain("no font can be opened: texts show as boxes");
}

bool Font::ready() { return !cache().regular.faces.empty() && !cache().bold.faces.empty(); }

void Font::clearCache() {
    cache().glyphs.clear();
    cache().pages.clear();
    ++cache().generation;
}

void Font::tidy() {
    if (cache().pages.size() > mostPages) clearCache();
}

int Font::generation() { return cache().generation; }

float Font::advance(char32_t letter, bool bold) {
    auto [found, isNew] = weightOf(bold).advances.try_emplace(letter, .6f);
    if (isNew && ready()) {
        std::u32string_view characters = charactersOf(letter);
        Open& face = faceFor(characters, bold);
        int advance = 0;
        if (characters.size() > 1) TTF_SizeUTF8(at(face, measured), encode(characters).c_str(), &advance, nullptr);
        else TTF_GlyphMetrics32(at(face, measured), letter, nullptr, nullptr, nullptr, nullptr, &advance);
        found->second = advance / (face.fixed ? face.fixed : measured);
    }
    return found->second;
}

float Font::ascent(bool bold) { return weightOf(bold).ascent; }
float Font::lineHeight(bool bold) { return weightOf(bold).height; }

const Glyph& Font::glyph(char32_t letter, int pixels, bool bold, int outline, int blur) {
    pixels = std::clamp(pixels, 1, 600);
    outline = std::min(outline, 31);
    blur = std::min(blur, 31);
    uint64_t key = ((((uint64_t(letter) << 10 | pixels) << 1 | bold) << 5 | outline) << 5) | blur;
    auto [found, isNew] = cache().glyphs.try_emplace(key);
    if (isNew && Stage::get().renderer()) draw(found->second, letter, pixels, bold, outline, blur);
    return found->second;
}

// Returns how many bytes follow the first byte of a UTF-8 character, or -1 if no character begins with this byte.
static int bytesAfter(unsigned char first) {
    if (first < 0x80) return 0;
    if (first < 0xc2) return -1;
    if (first < 0xe0) return 1;
    if (first < 0xf0) return 2;
    return first < 0xf5 ? 3 : -1;
}

std::u32string decode(std::string_view s) {
    std::u32string out;
    for (size_t i = 0; i < s.size();) {
        unsigned char c = s[i++];
        int more = bytesAfter(c);
        char32_t letter = 0xfffd;
        if (more == 0) letter = c;
        if (more > 0) letter = c & (0x3f >> more);
        for (; more > 0; --more) {
            if (i >= s.size() || (static_cast<unsigned char>(s[i]) & 0xc0) != 0x80) {
                letter = 0xfffd;
                break;
            }
            letter = letter << 6 | (s[i++] & 0x3f);
        }
        out += letter >= firstEmoji && letter <= lastEmoji ? 0xfffd : letter;
    }
    return joinEmoji(out);
}

std::string encode(std::u32string_view text) {
    std::string out;
    auto addBytes = [&out](char32_t first, char32_t c, int more) {
        out += char(first | c >> 6 * more);
        while (more-- > 0) out += char(0x80 | (c >> 6 * more & 0x3f));
    };
    for (char32_t c : text) {
        if (auto characters = charactersOf(c); characters.size() > 1) out += encode(characters);
        else if (c < 0x80) out += char(c);
        else if (c < 0x800) addBytes(0xc0, c, 1);
        else if (c < 0x10000) addBytes(0xe0, c, 2);
        else addBytes(0xf0, c, 3);
    }
    return out;
}

}  // namespace engine
