// The dialog that asks how many of an item to use, and uses them with one request. It stays open if the server refuses.
#pragma once

#include "game/Core/Frame/Dialog.h"
#include "game/Item/ItemRequest.h"

class ItemBatchUsedPanel : public Dialog {
 public:
    ItemBatchUsedPanel(int itemId, ItemRequest::Done used)
        : Dialog("ItemBatchUsedPanel"), itemId(itemId), used(std::move(used)) {}
    static bool isOffered(int itemId);  // whether to open the dialog instead of using a single item

 private:
    void setup() override;

    const int itemId;
    const ItemRequest::Done used;
};
