// Lets the player choose a whole number. The layout may have any of these parts: `slider`, `minusBtn`, `plusBtn`, `numberBox`.
#pragma once

#include <cstdint>
#include <functional>

#include "engine/Button.h"
#include "engine/EditBox.h"
#include "engine/Slider.h"

namespace engine {

class AmountPicker : public Node {
 public:
    void setRange(int64_t least, int64_t most);  // if both are equal, all parts are disabled
    int64_t least() const { return from; }
    int64_t value() const { return chosen; }
    void setValue(int64_t value);  // calls no listener
    void onChange(std::function<void(int64_t value)> listener) { changed = std::move(listener); }
    void connect();                 // finds the parts; layouts call it after adding them
    static void registerElement();  // the layout element `amount`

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
