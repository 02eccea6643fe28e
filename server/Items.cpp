/*
 * Books gained items in the right stock, charges for used ones and keeps a table from item kind to
 * effect. Constants of type `ItemUse` fill the table through their constructor, and `find` looks
 * an effect up there.
 */
#include "server/Items.h"

#include "rules/Buildings.h"
#include "server/Handler.h"
#include "server/Stocks.h"

namespace server {

namespace {

using Kind = rules::Item::Kind;

auto& effects() {
    // Created on first use, so constants in other files can register whatever the order in which
    // files are initialized.
    static std::map<Kind, ItemUse::Effect> all;
    return all;
}

}  // namespace

void giveItem(Player& player, int itemId, int64_t num) {
    const auto& item = rules::getItem(itemId);
    if (item.kind == Kind::getMaterial) addMaterial(player, int(item.amount()), num);
    else if (item.kind == Kind::getGem) addGem(player, int(item.amount()), num);
    else addItem(player, itemId, num);
}

int spendItem(Player& player, int itemId) {
    if (addItem(player, itemId, -1)) return done;
    if (!rules::isSold(itemId, maxLevel(player, rules::BUILDING_ID_STRONG_HOLD))) return tooFewItems;
    return payGold(player, rules::getItem(itemId).price) ? done : tooLittleGold;
}

ItemUse::ItemUse(Kind kind, Effect effect) { effects()[kind] = effect; }

ItemUse::Effect ItemUse::find(Kind kind) {
    auto found = effects().find(kind);
    return found == effects().end() ? nullptr : found->second;
}

}  // namespace server
