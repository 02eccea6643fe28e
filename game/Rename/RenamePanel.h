// The page to rename the player, the commander or the city. `item` says whether this uses a special item or costs its price.
#pragma once

#include <optional>

#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Data/ItemData.h"
#include "game/Rename/NameField.h"

class RenamePanel : public CommonTopPanel {
 public:
    static void open(const ItemCost& item, ExpiringCallback<> renamed = {});
    RenamePanel(int nameType, const ItemCost& item, ExpiringCallback<> renamed);

 private:
    void setup() override;
    void rename();

    int nameType;
    const ItemCost item;
    ExpiringCallback<> renamed;
    std::optional<NameField> field;
};

// Asks the player to use the item or, without any, to pay its price. If the player agrees, RenamePanel opens.
namespace ChangeNamePanel {
void open(int itemId, std::string title);
}
