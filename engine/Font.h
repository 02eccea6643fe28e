// Letters of any player's name, at any size, from a few shared textures.
//
// A font is a list of faces: a letter that the first one lacks comes from the next that has it. Letters are drawn once for each
// size in window pixels and stay in the glyph atlas, so that a countdown costs no new texture. Measuring draws nothing.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/Texture.h"

namespace engine {

struct Glyph {
    const Texture* page = nullptr;  // nothing for blanks
    Rect source;                    // pixels
    float left = 0, top = 0;        // from the pen and from the line's top to the picture, in pixels
    bool colored = false;           // has colours of its own, as an emoji
};

namespace Font {

struct Face {
    std::string path;
    int index = 0;  // in a collection
};
// Faces by weight, the most wanted first. Has to be called before the first text is measured.
void use(std::vector<Face> regular, std::vector<Face> bold);
bool ready();

// Measures in shares of the font's size, the same at every size.
float advance(char32_t letter, bool bold);
float ascent(bool bold);
float lineHeight(bool bold);

// A letter's picture; with an outline, the wider one that lies behind it; blurred, its shadow.
const Glyph& glyph(char32_t letter, int pixels, bool bold, int outline = 0, int blur = 0);
void clearCache();  // all letters, after the faces have changed
void tidy();        // between frames: forgets, when texts of very many sizes have filled the atlas
int generation();   // grows with every `clearCache()`: glyphs of an older one are gone

}  // namespace Font

std::u32string decode(std::string_view utf8);  // an emoji of several characters becomes one letter, wrong bytes U+FFFD
std::string encode(std::u32string_view text);  // the reverse of `decode`

}  // namespace engine
