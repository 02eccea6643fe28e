// A dialog before an action that costs one item, such as moving the city: it shows the item, and offers to use it or to pay its
// price. The dialog itself sends nothing: the screen that opens it sends a request of its own, and calls `syncItemInfo` when that
// has succeeded.
#pragma once

#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/Dialog.h"

class UseItemTipPanel : public Dialog {
 public:
    using Confirmed = LastingAnswer<int>;  // is told the item
    static void open(int itemId, std::string title, Confirmed confirmed);
    static void syncItemInfo(int itemId);  // takes the item or its price, and shows the item's toast

    UseItemTipPanel(int itemId, std::string title, Confirmed confirmed);

 private:
    void setup() override;
    void refresh() override;
    void use();

    const int itemId;
    const std::string title;
    const Confirmed confirmed;
};
