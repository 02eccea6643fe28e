// The dialog before an action that costs one item, such as moving the city: asks the player to use one or, without any, to pay
// its price. It sends nothing: the caller sends its own request with the confirmed cost.
#pragma once

#include "game/Core/Expiring.h"
#include "game/Core/Frame/Dialog.h"
#include "game/Data/ItemData.h"

class UseItemTipPanel : public Dialog {
 public:
    using Confirmed = ExpiringCallback<ItemCost>;
    static void open(int itemId, std::string title, Confirmed confirmed);
    static void tellUse(int itemId);  // shows the item's toast

    UseItemTipPanel(int itemId, std::string title, Confirmed confirmed);

 private:
    void setup() override;
    void refresh() override;
    void use();

    const int itemId;
    ItemCost cost;  // the cost shown
    const std::string title;
    const Confirmed confirmed;
};
