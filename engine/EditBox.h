// A box to write in: one line or many, with caret, selection, clipboard and the input methods of the system.
//
// It is the active one from the tap that chose it until Return or a tap elsewhere; Tab leads to the next one of the same page.
// The text is counted in letters, and takes only what its kind of keyboard offers, wherever the letters come from.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/Label.h"
#include "engine/Layout.h"
#include "engine/ScrollView.h"
#include "engine/Sprite.h"

namespace engine {

class EditBox : public NineSlice {
 public:
    EditBox();
    ~EditBox() override;

    std::string text() const { return encode(words); }
    void setText(std::string_view text);  // tells no listener
    void setPlaceholder(std::string text);
    void setStyle(const TextStyle& text, Color placeholder);
    void setAlign(Label::Align align);  // of a single line

    enum class Keyboard { text, number, phone, email };
    void setKeyboard(Keyboard kind) { keyboard = kind; }
    void setLimit(int letters) { limit = letters; }  // 0: none
    void setManyLines(bool yes);
    // Return ends the writing and taps this button, the nearest of that name; while that is disabled, it leads to what is still
    // missing. Without a button it breaks the line in a box of many, where it takes Shift otherwise.
    void setReturn(std::string button) { returns = std::move(button); }
    void setHidden(bool yes);                       // dots in place of letters
    void setCapitals(bool yes) { capitals = yes; }  // a sentence begins with a capital, unless the player insists
    void setEnabled(bool yes);

    void onBegin(std::function<void()> listener) { begun = std::move(listener); }
    void onChange(std::function<void(const std::string& text)> listener) { changed = std::move(listener); }
    void onEnd(std::function<void(const std::string& text)> listener) { ended = std::move(listener); }
    // For what others read: hears what the player has changed, while the box goes on showing what it did. Escape changes nothing.
    void onPublish(std::function<void(const std::string& text)> listener) { published = std::move(listener); }
    void onDone(std::function<void()> listener) { done = std::move(listener); }  // by Return, after all that this does

    void begin();
    void end();
    bool isActive() const { return active() == this; }
    // By the touch that is under way, or the last one; and whether that has sent the system's keyboard away, too.
    bool justLeft() const { return leftNow; }
    bool justPutKeyboardAway() const { return leftNow && coveredThen; }
    static EditBox* active();

    // What the keyboard does; also for a pilot.
    void type(std::string_view text);
    void compose(std::string_view text);  // an input method is not sure yet; stays if the writing ends there
    void settle();                        // makes it text before the input method is sure
    // False for keys that mean nothing here. `held` is one that repeats itself; Return ends the writing only once.
    bool press(int sdlKey, int sdlModifiers = 0, bool held = false);

    // How much of the screen the system's keyboard covers, told by the host. The scene makes way for the active box.
    static void setKeyboardHeight(float points);
    static float keyboardHeight();

    void setSize(Size size) override;
    bool hit(Vec2 local) const override;
    bool touchBegan(const Touch&) override { return true; }  // at the edge, beside the letters
    void touchEnded(const Touch& touch) override;
    static void teach();  // the element `edit`

 protected:
    void left() override { end(); }

 private:
    class Writing;
    friend class Writing;
    void build();
    void show();  // after text, caret or size changed
    void tell();
    void finish();
    void goOn(int step);
    void goToMissing();
    std::vector<EditBox*> boxesOfPage();
    void insert(std::u32string letters);
    void erase(size_t from, size_t to);
    void moveTo(size_t letter, bool select);
    size_t wordEnd(size_t from, int step) const;
    bool accepts(char32_t letter) const;
    bool beginsSentence(size_t at) const;
    std::u32string selection() const;

    std::u32string words, composed, begunWith;
    size_t caret = 0, mark = 0;            // the selection lies between them
    size_t capitalAt = -1, insisted = -1;  // where one was made, and where the player took it back
    ScrollView* window = nullptr;
    Writing* writing = nullptr;
    Label* hint;
    TextStyle style;
    Keyboard keyboard = Keyboard::text;
    Label::Align align = Label::Align::left;
    int limit = 0;
    std::string returns;
    bool many = false, hidden = false, capitals = false, enabled = true, watching = false, leftNow = false, coveredThen = false;
    double touchedAt = 0;  // the caret stands still for a moment after each change
    std::function<void()> begun, done;
    std::function<void(const std::string&)> changed, ended, published;
};

}  // namespace engine
