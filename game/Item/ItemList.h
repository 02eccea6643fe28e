// Items in a table, behind the rows that it has already: each with what it is, how many the player owns, what a chest holds, and
// one button. The rows follow the source by themselves; what a tap does is left to the screen.
//
//     ItemList::show(node("list"), [] { return ItemHelper::getQuickItems(rules::quickMarch.rows()); }, [this](int itemId) { ...
//     });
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
    enum Owned { ALWAYS, UNLESS_SOLD };  // told of all, or not of what is used as soon as it is bought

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
