/*
 * Edits text as UTF-32 letters in `words`, with a caret and a mark that enclose the selection. SDL
 * events reach one shared handler, which passes them to the single active box: finished text goes
 * through `type` to `insert`, unfinished input stays apart in `composed`, and keys go to `press`.
 * Changes end in `show`, which lays out the hint and the scrolled writing anew. `begin` and `end`
 * hand the active role from box to box, start and stop SDL's text input, and have the scene lifted
 * above the on-screen keyboard.
 */
#include "engine/EditBox.h"

#include <SDL.h>

#include <algorithm>

#include "engine/Action.h"
#include "engine/Button.h"
#include "engine/Constraints.h"
#include "engine/Desktop.h"
#include "engine/EditBoxWriting.h"
#include "engine/Stage.h"
#include "engine/Touch.h"

namespace engine {

namespace {

constexpr float padX = 16, padY = 8;
constexpr size_t nowhere = size_t(-1);

Weak<EditBox>& current() {
    static Weak<EditBox> box;
    return box;
}
float& covered() {
    static float points = 0;
    return points;
}

// An emoji counts as all the characters that it consists of, as on the server.
int characterCount(std::u32string_view text) {
    return int(std::ranges::count_if(encode(text), [](char byte) { return (byte & 0xc0) != 0x80; }));
}

// Keeps the longest beginning with at most `characters` characters: for "abcd" and 3, the count
// falls to 0 at c and to -1 at d, so three stay. A negative number leaves nothing.
void shorten(std::u32string& text, int characters) {
    size_t end = 0;
    while (end < text.size() && (characters -= characterCount({&text[end], 1})) >= 0) ++end;
    text.resize(end);
}

// Covers ASCII, Latin-1 and Cyrillic: é (0xe9) becomes 0xc9, and ё (0x451) becomes 0x401. 0xf7 is
// the division sign, not a letter.
char32_t capital(char32_t c) {
    if ((c >= 'a' && c <= 'z') || (c >= 0xe0 && c <= 0xfe && c != 0xf7) || (c >= 0x430 && c <= 0x44f)) return c - 0x20;
    return c >= 0x450 && c <= 0x45f ? c - 0x50 : c;
}

EditBox::Keyboard keyboardNamed(std::string_view word) {
    if (word == "number") return EditBox::Keyboard::number;
    if (word == "phone") return EditBox::Keyboard::phone;
    if (word == "email") return EditBox::Keyboard::email;
    return EditBox::Keyboard::text;
}

// Moves the scene up until the active box is above the on-screen keyboard, or back down.
void liftScene() {
    Node* scene = Stage::get().scene();
    if (!scene) return;
    float lift = 0;
    // Subtracting the scene's own position gives the box's place without any lift, even during a
    // move. A keyboard of 300 points and a box with its lower edge at 100 give 300 + 24 - 100 =
    // 224; an edge at 400 gives 0.
    if (EditBox* box = EditBox::active(); box && covered() > 0)
        lift = std::max(0.f, covered() + 24 - (box->worldBounds().y - scene->position().y));
    constexpr int way = 0x5cee;
    scene->stop(way);
    if (lift == scene->position().y) return;
    // The scene moves down with a delay, so that a button whose touch has ended the editing stays under the finger.
    float delay = lift < scene->position().y ? .3f : 0;
    auto move = sequence(wait(delay), moveTo(.2f, {0, lift}, ease::out));
    move->tag = way;
    scene->run(move);
}

// The composed text that `settle` has accepted last. Some input methods send it once more afterwards, which is ignored.
std::string& lastSettled() {
    static std::string text;
    return text;
}

// Returns the key code. For a Russian or Arabic letter, it is that of the Latin letter on the same key, so that shortcuts work.
int meaningOf(const SDL_Keysym& key) {
    // SDL numbers the scancodes of A to Z in a row: on the C key, a Cyrillic letter gives place 2,
    // so SDLK_a + 2 = SDLK_c. Arrows and the like carry SDLK_SCANCODE_MASK and pass unchanged.
    int place = key.scancode - SDL_SCANCODE_A;
    bool latin = key.sym < 0x80 || (key.sym & SDLK_SCANCODE_MASK);
    return latin || place < 0 || place > SDL_SCANCODE_Z - SDL_SCANCODE_A ? key.sym : SDLK_a + place;
}

void compose(EditBox& box, const char* text) {
    if (*text) lastSettled().clear();
    box.compose(text);
}

void listen(bool yes) {
    if (SDL_WasInit(SDL_INIT_VIDEO)) yes ? SDL_StartTextInput() : SDL_StopTextInput();
}

bool hearKeyboard(const SDL_Event& event) {
    // Whether Ctrl or Cmd is held without Alt. Text is then ignored, because SDL sends Russian letters as text even in shortcuts.
    static bool commanding = false;
    EditBox* box = EditBox::active();
    if (!box) return false;
    if (event.type == SDL_KEYDOWN || event.type == SDL_KEYUP) {
        int held = event.key.keysym.mod;
        commanding = (held & (KMOD_CTRL | KMOD_GUI)) && !(held & KMOD_ALT);
    }
    switch (event.type) {
        case SDL_WINDOWEVENT:
            // Without focus, the input method might discard the composed text.
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) box->settle();
            return false;
        case SDL_TEXTINPUT:
            // The exchange comes first, so that the settled text is forgotten even during a
            // shortcut; thus only one repetition is ignored, and the same text can be typed again.
            if (std::exchange(lastSettled(), "") != event.text.text && !commanding) box->type(event.text.text);
            return true;
        case SDL_TEXTEDITING:
            compose(*box, event.edit.text);
            return true;
#if SDL_VERSION_ATLEAST(2, 0, 22)
        case SDL_TEXTEDITING_EXT:
            compose(*box, event.editExt.text);
            SDL_free(event.editExt.text);
            return true;
#endif
        case SDL_KEYDOWN:
            lastSettled().clear();
            return box->press(meaningOf(event.key.keysym), heldModifiers(event.key.keysym.mod), event.key.repeat);
    }
    return false;
}

}  // namespace

EditBox::EditBox() {
    // Made before `build`, which ends in `show` and needs it.
    hint = make<Label>();
    build();
}

EditBox::~EditBox() = default;

EditBox* EditBox::active() { return current().get(); }

// --- look

void EditBox::build() {
    // The scroll direction is given at construction, so `setManyLines` builds a new window, with a
    // new `writing` in it.
    if (window) window->remove();
    window = make<ScrollView>(many ? ScrollView::Direction::vertical : ScrollView::Direction::horizontal);
    window->setAnchor({0, 0});
    window->setBounce(false);
    writing = window->content().make<Writing>(*this);
    window->onTap([this](Vec2 at) {
        if (!enabled) return;
        // The composed letters must be in `words` before the tap is turned into an index.
        settle();
        // A number box that this tap activates keeps everything selected, as `begin` left it.
        bool chosen = !isActive() && keyboard == Keyboard::number;
        begin();
        if (!isActive() || chosen) return;
        moveTo(writing->letterAt((writing->toParent().inverse()) * at), false);
    });
    show();
}

void EditBox::show() {
    // One dot per letter keeps the indices of the writing equal to those of `words`. Composed text
    // is only shown at the caret; it enters `words` through `insert`.
    std::u32string shown = hidden ? std::u32string(words.size(), U'•') : words;
    shown.insert(caret, composed);
    Size room{std::max(0.f, size().w - 2 * padX), std::max(0.f, size().h - 2 * padY)};
    window->setPosition({padX, padY});
    window->setSize(room);
    hint->setVisible(shown.empty());
    hint->setMaxSize({room.w, 0}, many);
    writing->write(shown, style, many ? std::max(1.f, room.w - 4) : 0);
    Size text = writing->size();
    if (many) {
        hint->setAnchor({0, 1});
        hint->setPosition({padX, size().h - padY});
        writing->setAnchor({0, 1});
        window->content().setSize({room.w, std::max(room.h, text.h)});
        writing->setPosition({0, window->content().size().h});
    } else {
        hint->setAnchor({0, .5f});
        hint->setPosition({padX, size().h / 2 + 2});
        writing->setAnchor({0, .5f});
        window->content().setSize({std::max(room.w, text.w + 4), room.h});
        // With a room of 300 and a text of 100, 300 - 100 - 4 = 196 points are spare, and the
        // alignment sets the share before the text. A text without spare room starts at 0.
        writing->setPosition({std::max(0.f, room.w - text.w - 4) * Label::shareBefore(align), room.h / 2 + 2});
    }
    touchedAt = Stage::get().now();
    if (isActive()) window->bringIntoView(writing->toParent().boundsOf(writing->caret(caret + composed.size())));
    else window->scrollToStart();
}

void EditBox::setSize(Size size) {
    NineSlice::setSize(size);
    show();
}
void EditBox::setStyle(const TextStyle& text, Color placeholder) {
    style = text;
    style.smallest = 1;
    TextStyle faint = text;
    faint.color = placeholder;
    hint->setStyle(faint);
    show();
}
void EditBox::setAlign(Label::Align how) {
    align = how;
    hint->setAlign(how);
    show();
}
void EditBox::setPlaceholder(std::string text) { hint->setText(std::move(text)); }
void EditBox::setHidden(bool yes) {
    hidden = yes;
    show();
}
void EditBox::setManyLines(bool yes) {
    if (many == yes) return;
    many = yes;
    build();
}
void EditBox::setEnabled(bool yes) {
    enabled = yes;
    setOpacity(yes ? 1 : .6f);
    if (!yes) end();
}

void EditBox::setText(std::string_view text) {
    words = decode(text);
    if (limit) shorten(words, limit);
    composed.clear();
    caret = mark = words.size();
    capitalAt = lowercaseAt = nowhere;
    show();
}

// --- beginning and end

void EditBox::begin() {
    if (isActive() || !enabled) return;
    // Before `current` is set, because the other box clears it in `end`.
    if (EditBox* other = active()) other->end();
    static bool listening = false;
    if (!std::exchange(listening, true)) Stage::get().everyEvent(hearKeyboard);
    current() = Weak<EditBox>(this);
    if (!std::exchange(watching, true))
        Stage::get().watchTouches(*this, [this](const Touch& touch) {
            if (touch.phase != Touch::Phase::began) return;
            leftNow = isActive() && !hit(toLocal(touch.at));
            // Noted before `end`, which stops text input and so may close the keyboard.
            coveredThen = keyboardHeight() > 0;
            if (leftNow) end();
        });
    listen(true);
    liftScene();
    if (keyboard == Keyboard::number) mark = 0;  // selects the number, so that typing replaces it
    moveTo(words.size(), keyboard == Keyboard::number);
    if (auto listener = begun) listener();
    // Taken after the listener, so that a text which it sets counts as the starting point for
    // `published` and Escape.
    begunWith = words;
}

bool EditBox::hit(Vec2 local) const { return Touch::reaches(size(), local); }
void EditBox::touchEnded(const Touch& touch) {
    if (!touch.dragged) begin();
}

void EditBox::end() {
    if (!isActive()) return;
    // A listener may remove the box, which must live until this method returns.
    Ref<Node> alive(this);
    // Done while the box is still active; `settle` switches text input on again, so
    // `listen(false)` has to follow it.
    settle();
    current() = {};
    listen(false);
    mark = caret;
    liftScene();
    show();
    if (!inScene()) return;
    if (auto listener = published) {
        std::string typed = text(), before = encode(begunWith);
        if (typed.find_first_not_of(" \n") == typed.npos) typed.clear();
        // Goes back to the old text and offers the new one: after "red" is changed to "blue", the
        // box holds "red" until something sets "blue". Mere spaces and line breaks are offered as
        // an empty text.
        setText(before);
        if (typed != before) listener(typed);
    }
    if (auto listener = ended) listener(text());
}

// Ends the editing after Return, and clicks the button given to `setReturn` if that is enabled.
void EditBox::finish() {
    Ref<Node> alive(this);
    end();
    Button* button = nullptr;
    for (Node* around = parent(); around && !button && !returns.empty(); around = around->parent())
        button = around->find<Button>(returns);
    if (button && button->onScreen()) button->enabled() ? button->click() : goToMissing();
    if (auto listener = done) listener();
}

// Activates the first empty box with the same button, since the button is disabled; this box again if none is empty.
void EditBox::goToMissing() {
    auto boxes = boxesOfPage();
    auto missing = std::ranges::find_if(boxes, [&](EditBox* box) { return box->returns == returns && box->words.empty(); });
    (missing == boxes.end() ? this : *missing)->begin();
}

std::vector<EditBox*> EditBox::boxesOfPage() {
    // Climbs to the node directly below the root: in root, page, panel, box it is the page. Boxes
    // under the root's other children are not reached.
    Node* page = this;
    while (page->parent() && page->parent()->parent()) page = page->parent();
    std::vector<EditBox*> boxes;
    std::function<void(Node&)> collect = [&](Node& node) {
        if (auto* box = dynamic_cast<EditBox*>(&node); box && box->enabled && box->onScreen()) boxes.push_back(box);
        for (auto& child : node.children()) collect(*child);
    };
    collect(*page);
    return boxes;
}

void EditBox::goToNextBox(int step) {
    auto boxes = boxesOfPage();
    auto here = std::find(boxes.begin(), boxes.end(), this);
    if (here == boxes.end() || boxes.size() < 2) return;
    // Adding the size first makes a step back from 0 work: with 3 boxes, 0 + 3 - 1 = 2 is the last
    // one, whereas 0 - 1 alone would wrap to a huge number.
    EditBox* next = boxes[(size_t(here - boxes.begin()) + boxes.size() + size_t(step)) % boxes.size()];
    ScrollView::reveal(*next);
    next->begin();
    if (!next->many) next->press(SDLK_a, KMOD_CTRL);  // selects all, so that typing replaces it
}

void EditBox::setKeyboardHeight(float points) {
    covered() = points;
    liftScene();
}
float EditBox::keyboardHeight() { return covered(); }

// --- writing

bool EditBox::accepts(char32_t c) const {
    if (c == '\n') return many;
    if (c < 0x20 || c == 0x7f) return false;
    switch (keyboard) {
        case Keyboard::number:
            return c >= '0' && c <= '9';
        case Keyboard::phone:
            return (c >= '0' && c <= '9') || c == '*' || c == '#' || c == '+';
        case Keyboard::email:
            return c > 0x20 && c < 0x7f;
        default:
            return true;
    }
}

bool EditBox::beginsSentence(size_t at) const {
    size_t before = at;
    while (before > 0 && words[before - 1] == ' ') --before;
    if (before == 0 || words[before - 1] == '\n') return true;
    return before < at && std::u32string_view(U".!?。！？").find(words[before - 1]) != std::u32string_view::npos;
}

void EditBox::notifyChange() {
    show();
    if (auto listener = changed) listener(text());
}

void EditBox::insert(std::u32string letters) {
    std::replace(letters.begin(), letters.end(), U'\t', U' ');  // copied tables have tabs between their cells
    if (!many) {
        // If there are only line breaks, they are not cut but become spaces. In "A\r\nB" the \r is
        // dropped below by `accepts`, leaving "A B".
        size_t last = letters.find_last_not_of(U"\r\n");
        if (last != letters.npos) letters.resize(last + 1);  // copied text, such as a password, may end with a line break
        std::replace(letters.begin(), letters.end(), U'\n', U' ');
    }
    std::erase_if(letters, [this](char32_t c) { return !accepts(c); });
    // With nothing to insert, the selection stays; `show` removes composed text that the caller
    // has cleared.
    if (letters.empty()) return show();
    // Erased before the limit is applied, so that its characters are free again: with a limit of
    // 10 and a full box, 4 selected letters make room for 4 new ones.
    if (caret != mark) erase(std::min(caret, mark), std::max(caret, mark));
    if (limit) shorten(letters, limit - characterCount(words));
    if (capitals && letters.size() == 1 && caret != lowercaseAt && capital(letters[0]) != letters[0] && beginsSentence(caret)) {
        letters[0] = capital(letters[0]);
        capitalAt = caret;
    }
    lowercaseAt = nowhere;
    // Decoded again, because SDL splits long input, and an emoji may arrive in two parts.
    std::u32string before = decode(encode(words.substr(0, caret) + letters));
    words.replace(0, caret, before);
    caret = mark = before.size();
    notifyChange();
}

void EditBox::erase(size_t from, size_t to) {
    // Erasing only the automatic capital lets the player type a small letter there; erasing more does not.
    if (capitalAt == from && to == from + 1) lowercaseAt = from;
    // Also true for the letter right after the capital: with the capital at 0, erasing index 1
    // gives 0 + 1 >= 1 and forgets it. `nowhere` is not below `to`, so it does not match.
    if (capitalAt + 1 >= from && capitalAt < to) capitalAt = nowhere;
    words.erase(from, to - from);
    caret = mark = from;
}

void EditBox::type(std::string_view text) {
    composed.clear();
    insert(decode(text));
}

void EditBox::compose(std::string_view text) {
    composed = decode(text);
    show();
}

// Accepts the text that is being composed, and restarts the input method.
void EditBox::settle() {
    if (composed.empty()) return;
    lastSettled() = encode(composed);
    // `composed` is emptied before `insert` runs, or `show` would draw the letters twice.
    insert(std::exchange(composed, {}));
    listen(false);
    listen(true);
}

void EditBox::moveTo(size_t letter, bool select) {
    caret = std::min(letter, words.size());
    if (!select) mark = caret;
    show();
}

size_t EditBox::wordEnd(size_t from, int step) const {
    // Going back, the letter before the position counts. In "ab cd", 5 leads back to 3, and 3
    // leads over the space to 0; going forward, 0 leads to 2. Only spaces part words.
    auto blank = [this, step](size_t at) { return words[step < 0 ? at - 1 : at] == ' '; };
    size_t last = step < 0 ? 0 : words.size();
    while (from != last && blank(from)) from += step;
    while (from != last && !blank(from)) from += step;
    return from;
}

std::u32string EditBox::selection() const {
    return words.substr(std::min(caret, mark), std::max(caret, mark) - std::min(caret, mark));
}

bool EditBox::press(int key, int modifiers, bool held) {
    if (!composed.empty()) return true;  // the input method handles the key
    bool command = modifiers & (KMOD_CTRL | KMOD_GUI), shift = modifiers & KMOD_SHIFT, chosen = caret != mark;
    auto goUp = [&](float lines) {
        // Aims at the same x, one caret height away; y runs up, so a caret of height 20 with its
        // middle at 50 aims at 70 for the line above.
        Rect at = writing->caret(caret);
        moveTo(writing->letterAt({at.x, at.middle().y + lines * at.h}), shift);
    };
    auto eraseTo = [&](size_t to) {
        if (!chosen && to == caret) return;
        // A selection is erased as a whole, whatever `to` says; cutting relies on that when it
        // passes the caret.
        if (chosen) to = mark;
        erase(std::min(caret, to), std::max(caret, to));
        notifyChange();
    };
    // At caret 0, `caret - 1` would wrap around; max(0, 1) - 1 gives 0.
    size_t before = std::max<size_t>(caret, 1) - 1, after = std::min(words.size(), caret + 1);
    if (command) {
        before = wordEnd(caret, -1);
        after = wordEnd(caret, 1);
    }
    switch (key) {
        case SDLK_LEFT:
            moveTo(chosen && !shift ? std::min(caret, mark) : before, shift);
            return true;
        case SDLK_RIGHT:
            moveTo(chosen && !shift ? std::max(caret, mark) : after, shift);
            return true;
        case SDLK_UP:
            goUp(1);
            return true;
        case SDLK_DOWN:
            goUp(-1);
            return true;
        case SDLK_HOME:
            moveTo(command ? 0 : writing->span(writing->lineOf(caret)).first, shift);
            return true;
        case SDLK_END:
            moveTo(command ? words.size() : writing->span(writing->lineOf(caret)).second, shift);
            return true;
        case SDLK_BACKSPACE:
            eraseTo(before);
            return true;
        case SDLK_DELETE:
            eraseTo(after);
            return true;
        case SDLK_ESCAPE:
        case SDLK_AC_BACK:
            // The old text is put back first, so `end` compares it with itself. Without
            // `published`, Escape keeps what was typed.
            if (published) setText(encode(begunWith));
            end();
            return true;
        case SDLK_RETURN:
        case SDLK_KP_ENTER:
            if (many && (returns.empty() || shift)) insert(U"\n");
            else if (!held && !(many && words.empty())) finish();  // in a chat, a second Return must not send an empty line
            return true;
        case SDLK_TAB:
            goToNextBox(shift ? -1 : 1);
            return true;
    }
    // Plain letters are not used here; they arrive as SDL_TEXTINPUT.
    if (!command) return false;
    switch (key) {
        case SDLK_a:
            mark = 0;
            moveTo(words.size(), true);
            return true;
        case SDLK_c:
        case SDLK_x:
            if (chosen && !hidden) {
                SDL_SetClipboardText(encode(selection()).c_str());
                if (key == SDLK_x) eraseTo(caret);
            }
            return true;
        case SDLK_v:
            // SDL returns a copy that has to be freed with SDL_free; `insert` filters it like
            // typed text.
            if (char* text = SDL_GetClipboardText()) {
                insert(decode(text));
                SDL_free(text);
            }
            return true;
    }
    return false;
}

// --- layout element

void EditBox::registerElement() {
    Layout::registerElement("edit", [](const Layout::Attributes& a) {
        auto box = engine::make<EditBox>();
        if (a.has("picture")) box->setPicture(a.text("picture"));
        box->setManyLines(a.flag("lines"));
        box->setReturn(a.string("return"));
        box->setStyle(a.textStyle(), a.color("placeholderColor", {128, 128, 128, 255}));
        box->setPlaceholder(a.words("placeholder"));
        box->setLimit(int(a.number("limit")));
        box->setKeyboard(keyboardNamed(a.string("keyboard")));
        std::string align = a.string("align");
        if (!align.empty()) box->setAlign(align == "middle" ? Label::Align::middle : Label::Align::right);
        box->setHidden(a.flag("hidden"));
        box->setCapitals(a.flag("capitals"));
        // After `setLimit`, since `setText` cuts the text to the limit in force at that moment.
        if (a.has("text")) box->setText(a.words("text"));
        return box;
    });
}

}  // namespace engine
