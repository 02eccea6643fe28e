#include "engine/Lines.h"

#include <fribidi.h>

#include <algorithm>
#include <iterator>
#include <numeric>

namespace engine {

namespace {

constexpr char32_t softHyphen = 0xad, zeroSpace = 0x200b;

bool in(std::u32string_view set, char32_t c) { return set.find(c) != set.npos; }
bool digit(char32_t c) { return c >= '0' && c <= '9'; }
bool cyrillic(char32_t c) { return c >= 0x400 && c < 0x530; }
bool letter(char32_t c) { return (c | 0x20) - 'a' < 26u || (c >= 0xc0 && c < 0x250) || cyrillic(c); }
bool dash(char32_t c) { return c == 0x2013 || c == 0x2014; }
bool wide(char32_t c) {
    return (c >= 0x2e80 && c < 0xa4d0) || (c >= 0xac00 && c < 0xd7b0) || (c >= 0xf900 && c < 0xfb00) ||
           (c >= 0xff00 && c < 0xff61) || c >= 0x1f000;
}
bool closes(char32_t c) { return in(U",.!?:;)]}%，。！？：；）】》、”’…·％‰」』〉〕～—ー々", c); }
bool opens(char32_t c) { return in(U"([{（【《“‘「『〈〔$¥￥#＋+", c); }
bool rightToLeft(char32_t c) { return (c >= 0x590 && c < 0x900) || (c >= 0xfb1d && c < 0xfdfe) || (c >= 0xfe70 && c < 0xfeff); }
char32_t lower(char32_t c) {
    if ((c >= 'A' && c <= 'Z') || (c >= 0xc0 && c < 0xdf) || (c >= 0x410 && c < 0x430)) return c + 32;
    return c;
}
bool isCapital(char32_t c) { return lower(c) != c; }

// Whether a line may end before the letter at `i`. Short comments are examples of texts that stay together.
bool mayBreak(std::u32string_view text, size_t i) {
    char32_t before = text[i - 1], after = text[i], earlier = i > 1 ? text[i - 2] : U' ';
    if (after == ' ') return false;
    if (before == ' ') {
        if (dash(after)) return false;                       // a dash stays with the word before it
        if (after == U'×' || earlier == U'×') return false;  // Gold × 12
        if (after == '%') return false;                      // 5 %
        if (earlier == '.' && digit(after)) return false;    // Lv. 5
        if (digit(earlier) && in(U"XY", after) && i + 1 < text.size() && text[i + 1] == ':') return false;  // N:1 X:50 Y:256
        if (digit(earlier) && i + 2 < text.size() && digit(after) && digit(text[i + 1]) && digit(text[i + 2]))
            return false;  // 10 000
        // A Russian word of one letter stays with the next word.
        if (cyrillic(earlier) && (i < 3 || text[i - 3] == ' ')) return false;
        return true;
    }
    if (before == softHyphen || before == zeroSpace) return true;
    if (before == '-' && isCapital(earlier) && isCapital(after) && i + 1 < text.size() && isCapital(text[i + 1]))
        return false;  // ПТ-САУ
    if (before == '-' || before == '/') return letter(earlier) && letter(after);
    if (opens(before) || closes(after) || isBlank(after)) return false;
    if (digit(before) && wide(after)) return false;  // a number and its measure word
    return wide(before) || wide(after);
}

bool vowel(char32_t c) { return in(U"aeiouyäöüáéíóúàèêőűıаеёиоуыэюя", lower(c)); }

// Whether a syllable begins at `i`: consonants that are spoken together, then a vowel.
bool syllable(std::u32string_view text, size_t i) {
    if (!letter(text[i - 1]) || vowel(text[i]) || in(U"ьъй", lower(text[i]))) return false;
    size_t length = 1;
    for (std::u32string_view sound : {U"sch", U"ch", U"ck", U"ph", U"th", U"sh", U"qu"}) {
        auto begins = [&](size_t at) {
            return at + sound.size() <= text.size() && std::equal(sound.begin(), sound.end(), text.begin() + at,
                                                                  [](char32_t a, char32_t b) { return a == lower(b); });
        };
        if (begins(i)) length = std::max(length, sound.size());
        for (size_t back = 1; back < sound.size() && back <= i; ++back)
            if (begins(i - back)) return false;
    }
    return i + length < text.size() && vowel(text[i + length]);
}

// Returns where to divide a word that begins at `start`: at `most` or before it.
size_t divide(std::u32string_view text, size_t start, size_t most) {
    // Divides German compounds after a joint such as "ungs", unless that leaves half of the line empty.
    for (size_t i = most; i > (start + most) / 2 && i > start + 5; --i)
        for (std::u32string_view joint : {U"ungs", U"täts", U"heits", U"keits", U"ions", U"schafts"})
            if (i - start > joint.size() && text.substr(i - joint.size(), joint.size()) == joint && i + 3 < text.size() &&
                letter(text[i + 2]))
                return i;
    auto spoken = [&](size_t from, size_t to) { return std::any_of(text.begin() + from, text.begin() + to, vowel); };
    for (size_t i = most; i >= start + 2; --i)
        if (i + 2 < text.size() && letter(text[i + 1]) && letter(text[i + 2]) && syllable(text, i) && spoken(start, i)) return i;
    return most;
}

std::u32string shown(std::u32string_view line, bool hyphen) {
    auto unseen = [](char32_t c) { return c == ' ' || (isBlank(c) && c != softHyphen); };
    while (!line.empty() && unseen(line.back())) line.remove_suffix(1);
    if (!line.empty() && line.back() == softHyphen) hyphen = true;
    std::u32string letters;
    for (char32_t c : line)
        if (!isBlank(c)) letters += c;
    if (hyphen) letters += '-';
    if (std::none_of(letters.begin(), letters.end(), rightToLeft)) return letters;
    // Joins Arabic letters and reverses their order for drawing, except for numbers and Latin words among them.
    std::u32string drawn(letters.size(), 0);
    FriBidiParType direction = FRIBIDI_PAR_ON;
    bool done = fribidi_log2vis(reinterpret_cast<const FriBidiChar*>(letters.data()), int(letters.size()), &direction,
                                reinterpret_cast<FriBidiChar*>(drawn.data()), nullptr, nullptr, nullptr);
    if (!done) return letters;
    std::erase_if(drawn, isBlank);
    return drawn;
}

void breakParagraph(std::u32string_view text, float width, const std::function<float(char32_t)>& advance, Lines& result) {
    size_t start = 0, lastBreak = 0;
    float x = 0;
    for (size_t i = 0; i < text.size(); ++i) {
        if (i > start && mayBreak(text, i)) lastBreak = i;
        if (isBlank(text[i])) continue;
        x += advance(text[i]);
        if (x <= width || text[i] == ' ' || i == start) continue;
        size_t end = lastBreak;
        bool hyphen = false;
        if (end <= start) {
            result.divided = true;
            end = i;
            if (letter(text[i - 1]) && letter(text[i])) {
                for (x += advance('-') - advance(text[i]); end > start + 1 && x > width; --end) x -= advance(text[end - 1]);
                end = divide(text, start, end);
                hyphen = true;
            } else {
                // A Thai letter keeps its marks.
                while (end > start + 1 && fribidi_get_bidi_type(text[end]) == FRIBIDI_TYPE_NSM) --end;
            }
        }
        result.lines.push_back(shown(text.substr(start, end - start), hyphen));
        start = lastBreak = end;
        i = end - 1;
        x = 0;
    }
    result.lines.push_back(shown(text.substr(start), false));
}

// Breaks a text at a punctuation mark into two lines that fit, neither less than half as long as the other. Returns false if it
// cannot.
bool breakAtPause(std::u32string_view text, float width, const std::function<float(const std::u32string&)>& widthOf,
                  Lines& lines) {
    float shorter = 0;
    for (size_t i = 2; i < text.size(); ++i) {
        if (!mayBreak(text, i) || !in(U".!?:;，。！？：；、", text[i - 1] == ' ' ? text[i - 2] : text[i - 1])) continue;
        std::u32string first = shown(text.substr(0, i), false), second = shown(text.substr(i), false);
        float a = widthOf(first), b = widthOf(second);
        if (std::max(a, b) > width || std::min(a, b) < std::max(shorter, std::max(a, b) / 2)) continue;
        shorter = std::min(a, b);
        lines.lines = {first, second};
    }
    return shorter > 0;
}

// Breaks a text into lines: if there are two, at a punctuation mark if possible. Otherwise, makes the lines more even rather than
// leave the last one short, if that neither adds a line nor divides a word.
void breakEvenly(std::u32string_view text, float width, const std::function<float(char32_t)>& advance, Lines& result) {
    auto widthOf = [&](const std::u32string& line) {
        float sum = 0;
        for (char32_t c : line) sum += advance(c);
        return sum;
    };
    Lines best;
    breakParagraph(text, width, advance, best);
    bool settled = best.lines.size() < 2 || (best.lines.size() == 2 && breakAtPause(text, width, widthOf, best));
    for (float narrow = width * .96f; !settled && narrow > width / 2 && widthOf(best.lines.back()) < narrow / 3; narrow *= .96f) {
        Lines next;
        breakParagraph(text, narrow, advance, next);
        settled = next.divided || next.lines.size() > best.lines.size();
        if (!settled) best = std::move(next);
    }
    result.divided |= best.divided;
    std::move(best.lines.begin(), best.lines.end(), std::back_inserter(result.lines));
}

}  // namespace

std::vector<Place> placeLetters(std::u32string_view line, const std::function<float(char32_t)>& advance) {
    std::vector<Place> places(line.size());
    std::u32string drawn(line);
    std::vector<FriBidiStrIndex> letterAt(line.size());
    std::iota(letterAt.begin(), letterAt.end(), 0);
    std::vector<FriBidiLevel> levels(line.size());  // odd ones run from right to left
    FriBidiParType direction = FRIBIDI_PAR_ON;
    if (std::any_of(line.begin(), line.end(), rightToLeft))
        fribidi_log2vis(reinterpret_cast<const FriBidiChar*>(line.data()), int(line.size()), &direction,
                        reinterpret_cast<FriBidiChar*>(drawn.data()), nullptr, letterAt.data(), levels.data());
    float x = 0;
    for (size_t i = 0; i < drawn.size(); ++i) {
        auto letter = size_t(letterAt[i]);
        float end = x + (isBlank(drawn[i]) ? 0 : advance(drawn[i]));
        places[letter] = levels[letter] % 2 ? Place{end, x} : Place{x, end};
        x = end;
    }
    return places;
}

bool isBlank(char32_t c) {
    return c < ' ' || c == softHyphen || (c >= zeroSpace && c <= 0x200f) || (c >= 0x202a && c <= 0x202e) ||
           (c >= 0x2060 && c <= 0x206f) || (c >= 0xfe00 && c <= 0xfe0f) || c == 0xfeff;
}

Lines breakLines(std::u32string_view text, float width, const std::function<float(char32_t)>& advance) {
    Lines result;
    for (size_t from = 0;;) {
        size_t end = std::min(text.find(U'\n', from), text.size());
        if (width > 0) breakEvenly(text.substr(from, end - from), width, advance, result);
        else result.lines.push_back(shown(text.substr(from, end - from), false));
        if (end == text.size()) return result;
        from = end + 1;
    }
}

}  // namespace engine
