// A check box. If it has a text beside it, that can be tapped, too.
#pragma once

#include "engine/Button.h"

namespace engine {

class CheckBox : public Button {
 public:
    CheckBox(std::string on, std::string off);
    bool checked() const { return ticked; }
    void setChecked(bool yes);  // calls no listener
    void onChange(std::function<void(bool checked)> listener) { changed = std::move(listener); }
    static void registerElement();  // the layout element `check`

 private:
    std::string on, off;
    Sprite* mark;
    bool ticked = false;
    std::function<void(bool)> changed;
};

}  // namespace engine
