// A box in the middle of the screen. It dims what lies below and blocks its touches. It grows when it opens. If no other dialog
// or page is open, it shrinks when it closes.
//
// A button named closeBtn in the layout closes it.
#pragma once

#include "game/Core/Frame/Screen.h"

class Dialog : public Screen {
 public:
    Kind kind() const override { return Kind::dialog; }
    float top() const;  // y of the box's upper edge

 protected:
    using Screen::Screen;
    void frame() override;
    void leave() override;
    engine::Node& load(std::string_view layout) override;
    template <class Answer>
    void closeWith(Answer matter) {  // closes the dialog when `matter` is no longer valid
        timers.every(0, [this, matter = std::move(matter)] {
            if (!matter.isValid()) close();
        });
    }

 private:
    engine::Node *shade = nullptr, *box = nullptr;
};
