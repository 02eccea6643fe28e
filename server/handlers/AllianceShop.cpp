// The alliance's shop. Members buy from its stock, and mark what they wish for; officers order from the catalogue. Requests
// beyond the stock or the means are met as far as possible.
#include "rules/AllianceShop.h"

#include "proto/requests/AllianceStore.h"
#include "server/Handler.h"
#include "server/Membership.h"
#include "server/Rewards.h"

namespace server::allianceShop {

namespace {

// Either both pointers are set or both are null, so callers need to test only one of them. They
// point into the rules, not into the alliance's record.
struct Offer {
    const rules::AllianceSection* section = nullptr;
    const rules::AllianceGood* good = nullptr;
};
// The first section that has the item wins, so an item is expected in one section only.
Offer offerOf(int item) {
    for (const auto& [id, section] : rules::allianceItemType)
        if (const auto* good = section.find(item)) return {&section, good};
    return {};
}

// Sections outside the catalogue never run out. For the others, an item without an entry has stock
// 0. Callers must test for UNLIMITED_STOCK before they calculate with the result.
int stockOf(const state::Alliance& alliance, const rules::AllianceSection& section, int item) {
    if (!section.isInCatalog) return rules::UNLIMITED_STOCK;
    auto found = alliance.stock().find(item);
    return found == alliance.stock().end() ? 0 : found->second;
}

// Lists the goods of every section, including those that are out of stock, which show 0.
int listShop(World& world, Player& player, const msg::CommonReq&, msg::QueryAllianceShopResp& resp) {
    if (!allianceOf(player)) return noAlliance;
    const auto& alliance = *world.find<state::Alliance>(allianceOf(player));
    for (const auto& [id, section] : rules::allianceItemType)
        for (const auto& [place, good] : section.goods()) {
            auto& entry = *rules::listOf(resp, section).Add();
            entry.set_item(good.item);
            entry.set_item_num(stockOf(alliance, section, good.item));
        }
    return done;
}

// Returns what members have wished for, not all that can be ordered. A wish for an item that no
// section has any more is skipped.
int listCatalog(World& world, Player& player, const msg::CommonReq&, msg::QueryAllianceCatalogResp& resp) {
    if (!allianceOf(player)) return noAlliance;
    for (const auto& wish : world.find<state::Alliance>(allianceOf(player))->wishes())
        if (const auto* section = offerOf(wish.item()).section) *rules::listOf(resp, *section).Add() = wish;
    return done;
}

// The number is cut first to what the player can pay, then to the stock, and only the final number
// is charged. With 450 loyalty, a price of 100 and 3 in stock, a request for 10 becomes 4, then 3;
// 300 loyalty is taken and 150 remains.
int buy(World& world, Player& player, const msg::BuyAllianceItemReq& req, msg::BuyAllianceItemResp& resp) {
    if (!allianceOf(player)) return noAlliance;
    auto [section, good] = offerOf(req.item_id());
    if (!good || !section->isInShop || req.item_num() < 1) return badRequest;
    auto& alliance = world.edit<state::Alliance>(allianceOf(player));
    int stock = stockOf(alliance, *section, good->item);
    // As stock is not 0 past this line and num is at least 1 below, the cut to the stock cannot
    // bring num down to 0.
    if (stock == 0) return tooFewItems;
    auto& info = *player.mutable_game()->mutable_user_info();
    int num = int(std::min<int64_t>(req.item_num(), info.loyalty() / good->loyaltyPrice));
    if (num == 0) return tooLittleLoyalty;
    if (stock != rules::UNLIMITED_STOCK) {
        num = std::min(num, stock);
        (*alliance.mutable_stock())[good->item] -= num;
    }
    info.set_loyalty(info.loyalty() - num * good->loyaltyPrice);
    give(world, player, {.items = {{good->item, num}}});
    resp.set_item_num(num);
    return done;
}

int order(World& world, Player& player, const msg::BuyAllianceItemReq& req, msg::BuyAllianceItemResp& resp) {
    if (int refused = checkOfficer(player)) return refused;
    auto [section, good] = offerOf(req.item_id());
    if (!good || !section->isInCatalog || req.item_num() < 1) return badRequest;
    auto& alliance = world.edit<state::Alliance>(allianceOf(player));
    // The smallest of three limits counts: the request, the cap for one order and what the
    // alliance's funds allow. With funds of 2500 and a price of 400, at most 6 can be had, for
    // 2400.
    int num = int(std::min<int64_t>({req.item_num(), rules::CATALOG_ORDER, alliance.info().founds() / good->foundsPrice}));
    if (num == 0) return tooLittleHonour;
    // The cost is passed as a negative amount. The number had to be worked out before, from the
    // funds as they were.
    addHonour(world, allianceOf(player), -num * good->foundsPrice);
    (*alliance.mutable_stock())[good->item] += num;
    resp.set_item_num(num);
    return done;
}

// Adds the player's wish for an item, or removes it if there is one.
int wish(World& world, Player& player, const msg::StarAllianceItemReq& req, msg::QueryAllianceCatalogResp& resp) {
    if (!allianceOf(player)) return noAlliance;
    // The section alone is enough to know that the item exists. Only goods that officers can order
    // may be wished for.
    const auto* section = offerOf(req.item_id()).section;
    if (!section || !section->isInCatalog) return badRequest;
    auto& wishes = *world.edit<state::Alliance>(allianceOf(player)).mutable_wishes();
    auto known = std::ranges::find(wishes, req.item_id(), &msg::AllianceCatalogItem::item);
    // The first wish for an item makes the entry. It stays when the last player withdraws, with no
    // user ids in it, and is used again for the next wish.
    auto& entry = known == wishes.end() ? *wishes.Add() : *known;
    entry.set_item(req.item_id());
    holds(entry.user_ids(), idOf(player)) ? drop(*entry.mutable_user_ids(), idOf(player)) : entry.add_user_ids(idOf(player));
    // Answers with the whole list, so the client sees the result of the change.
    return listCatalog(world, player, {}, resp);
}

const Handler answers[] = {{msg::REQUEST_QUERY_ALLIANCE_SHOP, listShop},
                           {msg::REQUEST_QUERY_ALLIANCE_CATALOG, listCatalog},
                           {msg::REQUEST_ALLI_MEMBER_BUY_ITEM, buy},
                           {msg::REQUEST_ALLI_LEADER_BUY_ITEM, order},
                           {msg::REQUEST_MARK_ITEM, wish}};

}  // namespace

}  // namespace server::allianceShop
