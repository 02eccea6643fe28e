// Pictures and measures of letters, in any script and at any size.
//
// A font is a list of faces: a letter that the first one lacks comes from the next that has it. When a letter is first
// needed in a style and a size, it is drawn into one of a few shared textures. Measuring draws nothing.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/Texture.h"

namespace engine {

struct Glyph {
    const Texture* page = nullptr;  // null if there is nothing to draw, as for blanks
    Rect source;                    // pixels
    float left = 0, top = 0;        // place of the picture, from the pen and from the line's top, in pixels
    bool colored = false;           // has colours of its own, as an emoji
};

namespace Font {

struct Face {
    std::string path;
    int index = 0;  // number of the face in a font collection
};
// Sets the faces of both weights, the preferred ones first. Call it before any text is measured.
void use(std::vector<Face> regular, std::vector<Face> bold);
bool ready();

// Measures, as fractions of the font's size.
float advance(char32_t letter, bool bold);
float ascent(bool bold);
float lineHeight(bool bold);

// Returns a letter's picture; with an outline, the wider one to draw behind it; with a blur, its soft shadow.
const Glyph& glyph(char32_t letter, int pixels, bool bold, int outline = 0, int blur = 0);
void clearCache();  // drops all letters
void tidy();        // drops all letters if they fill too many textures; call it between frames
int generation();   // number of `clearCache()` calls; older glyphs are invalid

}  // namespace Font

std::u32string decode(std::string_view utf8);  // an emoji of several characters becomes one letter, wrong bytes U+FFFD
std::string encode(std::u32string_view text);  // the reverse of `decode`

}  // namespace engine
