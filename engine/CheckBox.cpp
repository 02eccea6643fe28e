/*
 * A click flips the state through `setChecked`, which swaps the picture, and only then reaches the
 * listener; the layout element builds the same box from attributes and may put a title beside the
 * mark.
 */
#include "engine/CheckBox.h"

#include "engine/Constraints.h"
#include "engine/Layout.h"

namespace engine {

// The parameter `off` is already moved from when `mark` is made, hence `this->off`; the members
// must stay declared in this order.
CheckBox::CheckBox(std::string on, std::string off) : on(std::move(on)), off(std::move(off)), mark(make<Sprite>(this->off)) {
    Constraints constraints;
    constraints.left = 0;
    constraints.middleY = 0;
    mark->setConstraints(constraints);
    setSize(mark->size());
    onClick([this] {
        setChecked(!ticked);
        // A copy is called, so that a listener may replace itself.
        if (auto listener = changed) listener(ticked);
    });
}

void CheckBox::setChecked(bool yes) {
    ticked = yes;
    mark->setPicture(yes ? on : off);
}

void CheckBox::registerElement() {
    Layout::registerElement("check", [](const Layout::Attributes& a) {
        auto check = engine::make<CheckBox>(a.string("on"), a.string("off"));
        if (a.has("text")) {
            Label& title = check->title();
            Constraints constraints;
            constraints.left = check->size().w + 12;
            constraints.right = constraints.middleY = 0;
            title.setStyle(a.textStyle());
            title.setAlign(Label::Align::left);
            title.setMaxSize({1, 0});
            title.setText(a.words("text"));
            title.setConstraints(constraints);
        }
        check->setChecked(a.flag("checked"));
        if (!a.flag("enabled", true)) check->setEnabled(false);
        return check;
    });
}

}  // namespace engine
