#include "game/Common/LetterCount.h"

#include "game/Core/Texts.h"

void countLetters(engine::EditBox& box, engine::Label& counter, int limit, std::function<void()> changed) {
    auto show = [&counter, limit](const std::string& text) { counter.setText(Fill("%d/%d", GetStringLength(text), limit)); };
    box.setLimit(limit);
    box.onChange([show, changed](const std::string& text) {
        show(text);
        if (changed) changed();
    });
    show(box.text());
}
