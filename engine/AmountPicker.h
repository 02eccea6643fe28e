// Chooses a whole number: with a slider, with buttons for single steps, by typing. The layout decides which of them there are:
// `slider`, `minusBtn`, `plusBtn`, `numberBox`.
#pragma once

#include <cstdint>
#include <functional>

#include "engine/Button.h"
#include "engine/EditBox.h"
#include "engine/Slider.h"

namespace engine {

class AmountPicker : public Node {
 public:
    void setRange(int64_t least, int64_t most);  // nothing to choose: all is disabled
    int64_t least() const { return from; }
    int64_t value() const { return chosen; }
    void setValue(int64_t value);  // tells no listener
    void onChange(std::function<void(int64_t value)> listener) { changed = std::move(listener); }
    void connect();                 // once the parts are there; a layout does it by itself
    static void registerElement();  // the element `amount`

 private:
    void choose(int64_t value);
    void show(bool withNumber = true);
    int64_t from = 0, to = 0, chosen = 0;
    Slider* slider = nullptr;
    Button *minus = nullptr, *plus = nullptr;
    EditBox* number = nullptr;
    std::function<void(int64_t)> changed;
};

}  // namespace engine
