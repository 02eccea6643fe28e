/*
 * Shifts a label leftwards through a clipped box and lets it come in again at the right. `setText`
 * resets position, pause and pass count; `update` then moves `x` until the passes are used up and
 * calls the `ended` listener. A tap lays an edit box over the hidden label, if editing is allowed.
 */
#include "engine/ScrollingText.h"

#include "engine/EditBox.h"
#include "engine/Touch.h"

namespace engine {

namespace {
constexpr float readingTime = 1.5f;  // seconds before a text that begins in view starts to move
}

ScrollingText::ScrollingText(const TextStyle& style) : label(make<Label>("", style)) {
    label->setAnchor({0, .5f});
    setClipping(true);
    setUpdating(true);
}

void ScrollingText::setText(std::string text) {
    words = std::move(text);
    label->setText(words.empty() ? placeholder : words);
    x = always ? size().w : 0;
    pause = always ? 0 : readingTime;
    passed = 0;
    running = !label->text().empty();
    place();
}

void ScrollingText::setPlaceholder(std::string text) {
    if (text == placeholder) return;
    placeholder = std::move(text);
    setText(words);
}

void ScrollingText::setSize(Size size) {
    Node::setSize(size);
    // The text may have been set before the box had a width, so its entry point at the right edge
    // is corrected until the first pass is over.
    if (always && passed == 0) x = size.w;
    place();
}

void ScrollingText::place() { label->setPosition({x, size().h / 2}); }

void ScrollingText::update(float seconds) {
    float length = label->size().w;
    if (!running || size().w <= 0 || (!always && length <= size().w)) return;
    // Time left after the pause already counts as movement: with a pause of .1 and a frame of .25
    // seconds, the text moves for .15.
    float wait = std::min(pause, seconds);
    pause -= wait;
    x -= speed * (seconds - wait);
    while (x < -length && running) {
        // Keeps the overshoot, so that the pace stays even: a text 300 long in a box of 200 goes
        // from -304 to 196.
        x += size().w + length;
        if (!passes || ++passed < passes) continue;
        running = false;
        x = always ? size().w : 0;
        if (auto listener = ended) listener();  // the listener may set the next text
        if (running) return;
    }
    place();
}

void ScrollingText::allowEditing(int letters, std::function<void(const std::string&)> listener) {
    limit = letters;
    edited = std::move(listener);
}

void ScrollingText::touchEnded(const Touch& touch) {
    if (touch.dragged || !edited) return;
    auto* box = make<EditBox>();
    box->setName("box");
    box->setAnchor({0, 0});
    box->setStyle(label->style(), label->style().color);
    box->setSize(size());
    box->setLimit(limit);
    // Takes `words` and not the label's text, which may be the placeholder.
    box->setText(text());
    label->setVisible(false);
    box->onPublish(edited);
    box->onEnd([this, box](const std::string&) {
        label->setVisible(true);
        box->remove();
    });
    box->begin();
}

void ScrollingText::registerElement() {
    Layout::registerElement("ticker", [](const Layout::Attributes& a) {
        auto scrolling = engine::make<ScrollingText>(a.textStyle());
        scrolling->setSpeed(a.number("speed", 48));
        scrolling->setAlways(a.flag("always"));
        scrolling->setPasses(int(a.number("passes")));
        // Comes after `setAlways`, because `setText` chooses the starting point by it.
        if (a.has("text")) scrolling->setText(a.words("text"));
        return scrolling;
    });
}

}  // namespace engine
