// Breaks texts into lines by the rules of their script: Chinese between characters but not before a full stop, Latin and Cyrillic
// between words. A word that is longer than a line is divided, roughly by syllables.
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

struct Lines {
    std::vector<std::u32string> lines;  // letters in the order of drawing, from left to right even in Arabic
    bool divided = false;               // a word was longer than a line
};

// `advance` returns the width of a letter. With a `width` of 0, only the text's own line breaks count.
Lines breakLines(std::u32string_view text, float width, const std::function<float(char32_t)>& advance);

// The place of a letter in a drawn line: from its start to its end. Arabic letters start on the right.
struct Place {
    float from = 0, to = 0;
};
std::vector<Place> placeLetters(std::u32string_view line, const std::function<float(char32_t)>& advance);

bool isBlank(char32_t letter);  // whether a character is invisible and has no width

}  // namespace engine
