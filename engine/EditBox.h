// A text field of one line or many, with caret, selection, clipboard and the system's input methods.
//
// A tap begins the editing, and a touch elsewhere ends it; for Return, see `setReturn`. Tab goes on to the next box of the page.
// The limit counts characters, not bytes. The player can enter only characters of the box's kind of keyboard, even by pasting.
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
    void setText(std::string_view text);  // calls no listener
    void setPlaceholder(std::string text);
    void setStyle(const TextStyle& text, Color placeholder);
    void setAlign(Label::Align align);  // for single lines only

    enum class Keyboard { text, number, phone, email };
    void setKeyboard(Keyboard kind) { keyboard = kind; }
    void setLimit(int letters) { limit = letters; }  // 0: none
    void setManyLines(bool yes);
    // Sets which button Return clicks: the nearest one of that name. While it is disabled, Return goes to the first empty box
    // with the same button, if any. In a box of many lines, Return breaks the line if no button is set, and Shift+Return always.
    void setReturn(std::string button) { returns = std::move(button); }
    void setHidden(bool yes);                       // dots in place of letters
    void setCapitals(bool yes) { capitals = yes; }  // capitalizes a typed letter that begins a sentence; the player can undo it
    void setEnabled(bool yes);

    void onBegin(std::function<void()> listener) { begun = std::move(listener); }
    void onChange(std::function<void(const std::string& text)> listener) { changed = std::move(listener); }
    void onEnd(std::function<void(const std::string& text)> listener) { ended = std::move(listener); }
    // For texts that others see, such as a name: the listener gets the new text when editing has changed it, while the box shows
    // the old one until `setText` is called. Escape discards the change.
    void onPublish(std::function<void(const std::string& text)> listener) { published = std::move(listener); }
    void onDone(std::function<void()> listener) { done = std::move(listener); }  // called last when Return ends the editing

    void begin();
    void end();
    bool isActive() const { return active() == this; }
    // Whether the current or latest touch has ended the editing, and whether it has closed the on-screen keyboard as well.
    bool touchEndedEditing() const { return leftNow; }
    bool touchClosedKeyboard() const { return leftNow && coveredThen; }
    static EditBox* active();

    // Input from the keyboard, or from a test.
    void type(std::string_view text);
    void compose(std::string_view text);  // text that an input method has not confirmed yet; it stays if editing ends
    void settle();                        // accepts the composed text at once
    // Returns false for keys that have no use here. `held`: the key repeats itself; then Return does not end the editing.
    bool press(int sdlKey, int sdlModifiers = 0, bool held = false);

    // The height of an on-screen keyboard; 0 until it is set. The scene moves up to keep the active box visible.
    static void setKeyboardHeight(float points);
    static float keyboardHeight();

    void setSize(Size size) override;
    bool hit(Vec2 local) const override;
    bool touchBegan(const Touch&) override { return true; }  // on the border; the text inside handles its own touches
    void touchEnded(const Touch& touch) override;
    static void registerElement();  // the layout element `edit`

 protected:
    void left() override { end(); }

 private:
    class Writing;
    friend class Writing;
    void build();
    void show();  // updates the look after a change
    void notifyChange();
    void finish();
    void goToNextBox(int step);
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
    size_t caret = 0, mark = 0;               // the selection lies between them
    size_t capitalAt = -1, lowercaseAt = -1;  // where a capital was made automatically, and where the player has undone that
    ScrollView* window = nullptr;
    Writing* writing = nullptr;
    Label* hint;
    TextStyle style;
    Keyboard keyboard = Keyboard::text;
    Label::Align align = Label::Align::left;
    int limit = 0;
    std::string returns;
    bool many = false, hidden = false, capitals = false, enabled = true, watching = false, leftNow = false, coveredThen = false;
    double touchedAt = 0;  // when `show` was last called; the caret does not blink right after
    std::function<void()> begun, done;
    std::function<void(const std::string&)> changed, ended, published;
};

}  // namespace engine
