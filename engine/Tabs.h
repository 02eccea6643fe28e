// A row of tabs, each with a view of its own, of which one is shown. The tabs share the width; the views lie below them.
//
//     <tabs name="tabs" left="20" right="20" top="130" bottom="0">
//         <tab text="资源"> ... </tab>
//         <tab text="加速"> ... </tab>
//     </tabs>
//
// The tabs are named tab0, tab1 and so on.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/Button.h"

namespace engine {

class Tabs : public Node {
 public:
    struct Look {
        std::string on, off;  // pictures
        TextStyle text;
        Color textOn;
        float height = 70, gap = 6, below = 0;  // `below`: from the tabs down to the views
    };
    explicit Tabs(Look look);

    void addTab(std::string title, Ref<Node> view = {});
    int count() const { return int(tabs.size()); }
    int selected() const { return chosen; }  // -1 before the first choice
    // Shows a tab's view and tells the listener, also when the tab is shown already.
    void switchToTab(int index);
    Button& getTabButtonByIndex(int index) const { return *tabs.at(index).button; }
    Node& view(int index) const { return *tabs.at(index).view; }
    void onSelect(std::function<void(int index)> listener) { told = std::move(listener); }

    void setSize(Size size) override;
    Node& inside() override { return *views; }
    static void registerElement();  // the elements `tabs` and `tab`

 private:
    struct Tab {
        Button* button;
        Node* view;
    };
    void putInto(Node& view);
    void arrangeTabs();
    void showTab(int index);

    Look look;
    Node* views;
    std::vector<Tab> tabs;
    int chosen = -1;
    std::function<void(int)> told;
};

}  // namespace engine
