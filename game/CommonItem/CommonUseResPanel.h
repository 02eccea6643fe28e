// Where the player tops up a resource: a tab for each, which tells his stock, with the packs that he owns and those he can buy.
#pragma once

#include <map>

#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Item/ItemList.h"

class CommonUseResPanel : public CommonTopPanel {
 public:
    using Callback = std::function<void()>;
    // On the tab of a rules::RES_NUM. `updateItem` runs after each use, also when the page has closed meanwhile.
    static void open(int resource, Callback updateItem = {}, Callback onClose = {});

    CommonUseResPanel(int resource, Callback updateItem, Callback onClose);

 private:
    void setup() override;
    void closed() override;
    void show(int resource);
    void use(int resource, int itemId);
    void updateResNum();

    const int first;
    const Callback updateItem, onClose;
    std::map<int, ItemList> lists;  // that have been looked at
};
