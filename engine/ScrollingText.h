// One line of text that scrolls from right to left if it is too long for its box. After `allowEditing`, the player can edit it.
#pragma once

#include <functional>
#include <string>

#include "engine/Label.h"

namespace engine {

class ScrollingText : public Node {
 public:
    explicit ScrollingText(const TextStyle& style);

    const std::string& text() const { return words; }
    void setText(std::string text);         // restarts the movement
    void setPlaceholder(std::string text);  // shown while the text is empty; cannot be edited
    void setSpeed(float pointsASecond) { speed = pointsASecond; }
    void setAlways(bool yes) { always = yes; }     // short texts scroll, too; each comes in from the right
    void setPasses(int count) { passes = count; }  // 0: forever
    void onEnd(std::function<void()> listener) { ended = std::move(listener); }  // called after the last pass

    // `edited` gets the text that the player has written; the old one is shown until `setText` is called.
    void allowEditing(int limit, std::function<void(const std::string& text)> edited);
    bool isEdited() const { return !label->visible(); }  // whether the player is editing the text now

    void setSize(Size size) override;
    bool touchBegan(const Touch&) override { return bool(edited); }
    void touchEnded(const Touch& touch) override;
    void update(float seconds) override;
    static void registerElement();  // the layout element `ticker`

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
