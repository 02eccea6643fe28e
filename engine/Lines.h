// Breaks texts into lines where a reader of their language would: Chinese between characters but not before a full stop, Latin
// and Cyrillic between words. A word that is longer than the whole line is divided by syllables, roughly.
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

struct Lines {
    std::vector<std::u32string> lines;  // in the order of drawing, left to right, also for Arabic
    bool divided = false;               // a word did not fit into a line of its own
};

// `advance` gives the width of a letter; a `width` of 0 breaks at line ends only.
Lines breakLines(std::u32string_view text, float width, const std::function<float(char32_t)>& advance);

// Where each letter of a drawn line stands: it begins at `from`, and what is written next comes at `to`. Arabic begins at the
// right.
struct Place {
    float from = 0, to = 0;
};
std::vector<Place> placeLetters(std::u32string_view line, const std::function<float(char32_t)>& advance);

bool isBlank(char32_t letter);  // takes no room: marks that only steer how text is set

}  // namespace engine
