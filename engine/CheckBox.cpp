#include "engine/CheckBox.h"

#include "engine/Box.h"
#include "engine/Layout.h"

namespace engine {

CheckBox::CheckBox(std::string on, std::string off) : on(std::move(on)), off(std::move(off)), mark(make<Sprite>(this->off)) {
    Box box;
    box.left = 0;
    box.middleY = 0;
    mark->hold(box);
    setSize(mark->size());
    onClick([this] {
        setChecked(!ticked);
        if (auto listener = changed) listener(ticked);
    });
}

void CheckBox::setChecked(bool yes) {
    ticked = yes;
    mark->setPicture(yes ? on : off);
}

void CheckBox::teach() {
    Layout::teach("check", [](const Layout::Attributes& a) {
        auto check = engine::make<CheckBox>(a.string("on"), a.string("off"));
        if (a.has("text")) {
            Label& title = check->title();
            Box box;
            box.left = check->size().w + 12;
            box.right = box.middleY = 0;
            title.setStyle(a.textStyle());
            title.setAlign(Label::Align::left);
            title.setRoom({1, 0});
            title.setText(a.words("text"));
            title.hold(box);
        }
        check->setChecked(a.flag("checked"));
        if (!a.flag("enabled", true)) check->setEnabled(false);
        return check;
    });
}

}  // namespace engine
