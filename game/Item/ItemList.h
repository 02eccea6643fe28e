// Adds items to a table, after the rows that it already has. Each row shows the item, what a chest contains, and perhaps how many
// the player owns and a button. The rows follow `source`; the screen handles the taps.
//
//     ItemList::show(node("list"), [tab] { return ItemHelper::getMyItems(tab); }, [this](int itemId) { tap(itemId); });
#pragma once

#include "game/Core/Frame/Screen.h"
#include "game/Item/ItemHelper.h"

namespace engine {
class TableView;
}

class ItemList : public Screen {
 public:
    using Source = std::function<ItemOffers()>;
    using Tap = std::function<void(int itemId)>;
    enum Owned { ALWAYS, UNLESS_SOLD };  // when to show the number owned: always, or not if the item must be bought first

    static ItemList& show(engine::Node& table, Source source, Tap tap, Owned owned = ALWAYS) {
        return *Screen::open<ItemList>(table, 0, table, std::move(source), std::move(tap), owned);
    }
    ItemList(engine::Node& table, Source source, Tap tap, Owned owned);
    void refresh() override;

 private:
    void setup() override;
    engine::Ref<engine::Node> makeCell(const ItemOffer& offer) const;

    engine::TableView& table;
    const Source source;
    const Tap tap;
    const Owned owned;
    ItemOffers offers;
};
