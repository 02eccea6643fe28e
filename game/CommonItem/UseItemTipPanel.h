// A dialog before an action that costs one item, such as moving the city: it shows the item, and offers to use it or to pay its
// price. The dialog itself sends nothing: the screen that opens it sends a request of its own, which `costs` what he has agreed
// to, and calls `tellUse` when that has succeeded.
#pragma once

#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/Dialog.h"
#include "game/Data/ItemData.h"

class UseItemTipPanel : public Dialog {
 public:
    using Confirmed = ExpiringCallback<ItemCost>;  // is told what he agreed to
    static void open(int itemId, std::string title, Confirmed confirmed);
    static void tellUse(int itemId);  // the item's toast

    UseItemTipPanel(int itemId, std::string title, Confirmed confirmed);

 private:
    void setup() override;
    void refresh() override;
    void use();

    const int itemId;
    ItemCost cost;  // that is shown
    const std::string title;
    const Confirmed confirmed;
};
