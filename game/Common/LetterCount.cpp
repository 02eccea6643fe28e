/*
 * Redraws a counter label after each change of an edit box, before the caller's handler runs, and
 * once at the start.
 */
#include "game/Common/LetterCount.h"

#include "game/Core/Texts.h"

void showLetterCount(engine::Label& counter, const std::string& text, int limit) {
    counter.setText(fillText("%d/%d", GetStringLength(text), limit));
}

void countLetters(engine::EditBox& box, engine::Label& counter, int limit, std::function<void()> changed) {
    box.setLimit(limit);
    // The label is captured by reference and must outlive this callback.
    box.onChange([&counter, limit, changed](const std::string& text) {
        showLetterCount(counter, text, limit);
        if (changed) changed();
    });
    showLetterCount(counter, box.text(), limit);
}
