/*
 * Lays out a row of equally wide buttons above a stack of views and shows the view whose index is
 * chosen. Button and view share one entry in `tabs`, and `showTab` derives visibility and looks
 * from an index alone, so it can be repeated at any time. A tap runs through `switchToTab`, which
 * stores the choice before it tells the listener. In a layout, the pages start as children of
 * `views` and are then passed to `addTab`.
 */
#include "engine/Tabs.h"

#include "engine/Constraints.h"
#include "engine/Layout.h"

namespace engine {

namespace {
// The layout element `tab`: the title and the view of one tab.
class TabPage final : public Node {
 public:
    explicit TabPage(std::string title) : title(std::move(title)) {}
    std::string title;
};

Constraints everywhere() {
    Constraints constraints;
    constraints.left = constraints.right = constraints.top = constraints.bottom = 0;
    return constraints;
}
}  // namespace

Tabs::Tabs(Look given) : look(std::move(given)), views(make<Node>()) {
    Constraints constraints = everywhere();
    constraints.top = look.height + look.below;
    views->setConstraints(constraints);
}

void Tabs::addTab(std::string title, Ref<Node> view) {
    auto* button = make<Button>();
    button->setText(std::move(title));
    Constraints middle;
    middle.left = middle.right = 10;
    middle.middleY = -1;
    button->title().setConstraints(middle);
    // The count before the new entry is its index. Tabs are not removed, so the index that the
    // click handler captures stays right.
    int index = count();
    button->setName("tab" + std::to_string(index));
    button->onClick([this, index] {
        if (chosen != index) switchToTab(index);
    });
    if (!view) view = engine::make<Node>();
    // A page from a layout already is a child of `views`.
    if (view->parent() != views) views->add(view);
    putInto(*view);
    tabs.push_back({button, view.get()});
    arrangeTabs();
    // While `chosen` is -1, this hides the new view too; nothing appears until `switchToTab`.
    showTab(chosen);
}

void Tabs::putInto(Node& view) {
    if (!view.constraints()) view.setConstraints(everywhere());
}

void Tabs::arrangeTabs() {
    // With a width of 312, a gap of 6 and three tabs, each is (312 - 12) / 3 = 100 wide, at 0, 106
    // and 212. The `max` avoids a division by zero before the first tab.
    float width = (size().w - look.gap * (count() - 1)) / std::max(1, count());
    for (int i = 0; i < count(); ++i) {
        Button& button = *tabs[i].button;
        button.setAnchor({0, 1});
        button.setSize({width, look.height});
        button.setPosition({i * (width + look.gap), size().h});
    }
}

void Tabs::setSize(Size size) {
    Node::setSize(size);
    arrangeTabs();
}

// An index without a tab, such as -1, hides the views of all tabs and gives their buttons the
// `off` look.
void Tabs::showTab(int index) {
    for (int i = 0; i < count(); ++i) {
        bool on = i == index;
        tabs[i].view->setVisible(on);
        tabs[i].button->setPicture(on ? look.on : look.off, true);
        TextStyle style = look.text;
        if (on) {
            style.color = look.textOn;
            style.outline = 0;
        }
        tabs[i].button->title().setStyle(style);
    }
}

void Tabs::switchToTab(int index) {
    if (index < 0 || index >= count()) return;
    chosen = index;
    showTab(index);
    // Calls a copy, so that a listener may replace itself through `onSelect` while it runs.
    if (auto listener = told) listener(index);
}

void Tabs::registerElement() {
    Layout::registerElement("tab", [](const Layout::Attributes& a) { return engine::make<TabPage>(a.words("text")); });
    Layout::registerElement(
        "tabs",
        [](const Layout::Attributes& a) {
            Look look{a.string("on"), a.string("off"), a.textStyle(), a.color("onColor")};
            look.height = a.number("tabH", look.height);
            look.gap = a.number("gap", look.gap);
            look.below = a.number("below");
            return engine::make<Tabs>(look);
        },
        [](Node& node, const Layout::Attributes& a) {
            auto& tabs = static_cast<Tabs&>(node);
            for (Ref<Node> child : std::vector(tabs.views->children()))
                if (auto* page = dynamic_cast<TabPage*>(child.get())) tabs.addTab(page->title, child);
            tabs.chosen = int(a.number("selected"));  // the listener is not set yet, and is not called
            tabs.showTab(tabs.chosen);
        });
}

}  // namespace engine
