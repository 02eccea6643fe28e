// Stands in front of what costs one item, such as moving the city: shows the item, and offers to use it or to pay its price. It
// sends nothing. Who opens it sends his own request, and calls `syncItemInfo` when that has succeeded.
#pragma once

#include "game/Core/Frame/Dialog.h"

class UseItemTipPanel : public Dialog {
 public:
    using Confirmed = std::function<void(int itemId)>;
    static void open(int itemId, std::string title, Confirmed confirmed);
    static void syncItemInfo(int itemId);  // takes the item or its price, and shows the item's toast

    UseItemTipPanel(int itemId, std::string title, Confirmed confirmed);

 private:
    void setup() override;
    void use();

    const int itemId;
    const std::string title;
    const Confirmed confirmed;
};
