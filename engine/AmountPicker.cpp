/*
 * Keeps one whole number within a range and shows it in whichever parts the layout has. The slider
 * and the buttons go through `choose`, which clamps the number, updates the parts and tells the
 * listener; typing has its own path, which can leave the text alone. `connect` must run before
 * `setRange`, since it sets the slider's range to 0.
 */
#include "engine/AmountPicker.h"

#include <algorithm>
#include <cstdlib>
#include <utility>

#include "engine/Layout.h"

namespace engine {

void AmountPicker::connect() {
    slider = find<Slider>("slider");
    minus = find<Button>("minusBtn");
    plus = find<Button>("plusBtn");
    number = find<EditBox>("numberBox");
    if (slider) slider->onChange([this](double value) { choose(int64_t(value)); });
    if (minus) minus->onClick([this] { choose(chosen - 1); });
    if (plus) plus->onClick([this] { choose(chosen + 1); });
    for (Button* step : {minus, plus})
        if (step) step->setTapPolicy({.cooldown = 0});
    if (number) {
        number->setKeyboard(EditBox::Keyboard::number);
        number->onChange([this](const std::string& text) {
            // Text without digits counts as 0. In a range of 10 to 50, typing 2 chooses 10 but
            // leaves the 2, so that 25 can follow; typing 55 chooses 50 and writes it.
            int64_t typed = std::strtoll(text.c_str(), nullptr, 10), before = chosen;
            chosen = std::clamp(typed, from, to);
            show(typed > to);  // keeps a number that is too small: it may be incomplete
            if (auto listener = changed; listener && chosen != before) listener(chosen);
        });
        number->onEnd([this](const std::string&) { show(); });
    }
    // Matches the initial range of this class, because a first `setRange(0, 0)` returns before it
    // reaches the slider.
    if (slider) slider->setRange(0, 0);
    show();
}

void AmountPicker::setRange(int64_t least, int64_t most) {
    most = std::max(least, most);
    if (least == from && most == to) return;
    from = least;
    to = most;
    int64_t before = std::exchange(chosen, std::clamp(chosen, least, most));
    if (slider) slider->setRange(double(least), double(most));
    // Allows one digit more than `most` has, so that typing too large a number selects `most`.
    if (number) number->setLimit(int(std::to_string(most).size()) + 1);
    show(chosen != before);  // keeps the typed text unless the number has changed
}

void AmountPicker::setValue(int64_t value) {
    chosen = std::clamp(value, from, to);
    show();
}

void AmountPicker::choose(int64_t value) {
    int64_t before = chosen;
    setValue(value);
    // Calls a copy, because the listener may set another one.
    if (auto listener = changed; listener && chosen != before) listener(chosen);
}

void AmountPicker::show(bool withNumber) {
    bool free = to > from;
    if (slider) {
        slider->setEnabled(free);
        slider->setValue(double(chosen));
    }
    if (minus) minus->setEnabled(chosen > from);
    if (plus) plus->setEnabled(chosen < to);
    if (number && withNumber) number->setText(std::to_string(chosen));
    if (number) number->setEnabled(free);
}

void AmountPicker::registerElement() {
    Layout::registerElement(
        "amount", [](const Layout::Attributes&) { return engine::make<AmountPicker>(); },
        [](Node& node, const Layout::Attributes& a) {
            // The parts must exist before `connect` looks for them, and the range must be set
            // before the value, which would otherwise be clamped to 0.
            if (a.has("layout")) node.add(Layout::load(a.text("layout"), node.size()));
            auto& amount = static_cast<AmountPicker&>(node);
            amount.connect();
            amount.setRange(int64_t(a.number("min")), int64_t(a.number("max")));
            amount.setValue(int64_t(a.number("value")));
        });
}

}  // namespace engine
