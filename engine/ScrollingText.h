// One line of text in a box of its own, which runs from right to left when it has no room to stand still. Where the player may,
// he taps it and writes another.
#pragma once

#include <functional>
#include <string>

#include "engine/Label.h"

namespace engine {

class ScrollingText : public Node {
 public:
    explicit ScrollingText(const TextStyle& style);

    const std::string& text() const { return words; }
    void setText(std::string text);         // begins anew
    void setPlaceholder(std::string text);  // stands for an empty text, and is never edited
    void setSpeed(float pointsASecond) { speed = pointsASecond; }
    void setAlways(bool yes) { always = yes; }     // a short text runs too, in from the right and out at the left
    void setPasses(int count) { passes = count; }  // 0: for ever
    void onEnd(std::function<void()> listener) { ended = std::move(listener); }  // after the last pass

    // The line goes on showing what it did, until `setText` says that it has become what he wrote.
    void allowEditing(int limit, std::function<void(const std::string& text)> edited);
    bool isEdited() const { return !label->visible(); }  // right now

    void setSize(Size size) override;
    bool touchBegan(const Touch&) override { return bool(edited); }
    void touchEnded(const Touch& touch) override;
    void update(float seconds) override;
    static void registerElement();  // the element `ticker`

 private:
    void place();
    Label* label;
    std::string words, placeholder;
    std::function<void()> ended;
    std::function<void(const std::string&)> edited;
    float speed = 48, x = 0, pause = 0;
    int passes = 0, passed = 0, limit = 0;
    bool always = false, running = false;
};

}  // namespace engine
