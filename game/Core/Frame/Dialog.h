// A box in the middle of the screen. What lies below is dimmed and takes no touch. It grows when it opens; the last one shrinks
// when it closes, but that is only its picture: the dialog itself is gone at once, and no button of it acts any more.
//
// A button named closeBtn in the layout closes it.
#pragma once

#include "game/Core/Frame/Screen.h"

class Dialog : public Screen {
 public:
    Kind kind() const override { return Kind::dialog; }
    float top() const;  // where its box ends, once it has grown

 protected:
    using Screen::Screen;
    void frame() override;
    void leave() override;
    engine::Node& load(std::string_view layout) override;
    template <class Answer>
    void closeWith(Answer matter) {  // as soon as that can do nothing any more
        timers.every(0, [this, matter = std::move(matter)] {
            if (!matter.isValid()) close();
        });
    }

 private:
    engine::Node *shade = nullptr, *box = nullptr;
};
