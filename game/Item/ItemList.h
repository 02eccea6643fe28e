// Fills a table with items: each with what it is, how many the player owns, what a chest holds, and one button. It is a member
// of the screen whose table it fills, and leaves to that screen what a tap does.
//
//     items.show(node("list"), [] { return ItemHelper::getQuickItems(rules::quickMarch.rows()); }, [this](int itemId) { ... });
#pragma once

#include <functional>

#include "engine/Node.h"
#include "game/Item/ItemHelper.h"

namespace engine {
class TableView;
}

class ItemList {
 public:
    using Source = std::function<ItemOffers()>;
    using Tap = std::function<void(int itemId)>;

    void show(engine::Node& table, Source source, Tap tap);  // from its first row on
    void update();                                           // asks the source again; the player keeps his place
    void hideOwnedOfSold() { ownedOfSold = false; }          // for what is used as soon as it is bought

    // For a list that has other rows, too.
    static engine::Ref<engine::Node> makeCell(const ItemOffer& offer, engine::Size room, Tap tap);

 private:
    engine::TableView* table = nullptr;
    Source source;
    ItemOffers offers;
    bool ownedOfSold = true;
};
