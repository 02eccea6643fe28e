// A row of tabs that share the width, and below it the view of the selected tab.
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
        float height = 70, gap = 6, below = 0;  // `below`: space between tabs and views
    };
    explicit Tabs(Look look);

    void addTab(std::string title, Ref<Node> view = {});
    int count() const { return int(tabs.size()); }
    int selected() const { return chosen; }  // -1 before the first choice
    // Shows a tab's view and calls the listener, even if the tab is already selected.
    void switchToTab(int index);
    Button& getTabButtonByIndex(int index) const { return *tabs.at(index).button; }
    Node& view(int index) const { return *tabs.at(index).view; }
    void onSelect(std::function<void(int index)> listener) { told = std::move(listener); }

    void setSize(Size size) override;
    Node& inside() override { return *views; }
    static void registerElement();  // the layout elements `tabs` and `tab`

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
