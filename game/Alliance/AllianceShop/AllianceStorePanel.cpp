/*
 * Shows the alliance's shop and its catalogue on tabs and opens the buying dialog for a tapped
 * tile. Server answers are kept in `stock` and `wishes`; `shopTiles` and `catalogTiles` turn them
 * into tiles, and a tap leads to one of the `offer...` methods. Once a request succeeds, its
 * callback closes the dialog and updates these data or loads honour again.
 */
#include "game/Alliance/AllianceShop/AllianceStorePanel.h"

#include <algorithm>

#include "engine/Tabs.h"
#include "game/Alliance/AllianceShop/AllianceShopRequest.h"
#include "game/Alliance/AllianceShop/AllianceStoreBuyPanel.h"
#include "game/Common/ListPlaceholder.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CommonHelpInfoSPanel.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/Numbers.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/UserAllianceData.h"
#include "game/Data/UserData.h"
#include "proto/alliance.pb.h"
#include "proto/requests/AllianceStore.h"

using engine::TableView;

namespace {

constexpr const char *LOYALTY = "alliance_shop_loyalty.png", *HONOUR = "alliance_shop_honor.png";
constexpr int LOYALTY_HELP = 68, HONOUR_HELP = 69;
constexpr int64_t MOST_AT_ONCE = 9999;

int64_t honour() { return AllianceDataHelper::getAllianceData().founds(); }
// A price of 0 skips the division and allows `most`. With a balance of 250, a price of 100 and
// `most` 9, the result is 2.
int64_t affordable(int64_t balance, int64_t price, int64_t most) { return price ? std::min(balance / price, most) : most; }
void notice(std::string text) { commonDialog2(GetLanByKey("提示"), std::move(text)); }

}  // namespace

void AllianceStorePanel::setup() {
    load("allianceStorePanel.lyt");
    node<engine::Button>("helpBtn").onClick([this] { CommonHelpInfoSPanel::open(inCatalog() ? HONOUR_HELP : LOYALTY_HELP); });
    node<engine::Tabs>("tabs").onSelect([this](int index) { switchToTab(index); });
    switchToTab(SELF_STORE);
    pushes.on(CALLBACK_TYPE::REFUSED, [this] { renewStock(); });
}

// Loads honour and stock again after a refusal: another member may have spent the honour or bought the last item.
void AllianceStorePanel::renewStock() {
    AllianceRequest::renewAlliInfo();
    if (!node<TableView>("shop").rows()) return;  // the shop is not loaded yet
    AllianceRequest::renewSelfShop(whileOpen([this](const msg::QueryAllianceShopResp& answer) {
        stock = answer;
        // The open dialog still has limits worked out from the old stock, so it is closed when the
        // new stock arrives.
        AllianceStoreBuyPanel::dismiss();
        shop.update();
    }));
}

bool AllianceStorePanel::inCatalog() { return node<engine::Tabs>("tabs").selected() == ALLI_STORE; }

void AllianceStorePanel::switchToTab(int index) {
    refresh();
    auto again = [this, index] { switchToTab(index); };
    auto showShop = [this](const msg::QueryAllianceShopResp& answer) {
        stock = answer;
        shop.show(node<TableView>("shop"), &Section::isInShop, LOYALTY,
                  [this](const Section& section) { return shopTiles(section); });
    };
    auto showCatalog = [this](const msg::QueryAllianceCatalogResp& answer) {
        wishes = answer;
        catalog.show(node<TableView>("catalog"), &Section::isInCatalog, HONOUR,
                     [this](const Section& section) { return catalogTiles(section); });
    };
    // The shop is queried at each visit of its tab, the catalogue only until its first answer;
    // after that, `offerMark` replaces `wishes` with newer answers.
    if (index == SELF_STORE) AllianceRequest::querySelfShop(whileOpen(showShop), ListPlaceholder::orRetry(node("shop"), again));
    else if (!wishes) AllianceRequest::queryCatalogShop(whileOpen(showCatalog), ListPlaceholder::orRetry(node("catalog"), again));
}

void AllianceStorePanel::refresh() {
    node<engine::Sprite>("balanceIcon").setPicture(inCatalog() ? HONOUR : LOYALTY);
    node<engine::Label>("balanceLabel")
        .setText(inCatalog() ? GetLanByKey("荣誉度: ") + numberAddThousandSeparator(double(honour()))
                             : GetLanByKey("忠诚度: ") + numberAddThousandSeparator(double(UserData::getLoyalty())));
}

// Points into `stock`, so the result must not be kept beyond the next answer, which replaces the
// list. Null if the section has no such item.
msg::AllianceShopItem* AllianceStorePanel::stockOf(const Section& section, int itemId) {
    auto& entries = rules::listOf(stock, section);
    auto found = std::ranges::find(entries, itemId, &msg::AllianceShopItem::item);
    return found == entries.end() ? nullptr : &*found;
}

std::vector<ShopTile> AllianceStorePanel::shopTiles(const Section& section) {
    std::vector<ShopTile> tiles;
    for (const auto& entry : rules::listOf(stock, section)) {
        const auto* good = section.find(entry.item());
        int64_t price = good ? good->loyaltyPrice : 0;
        tiles.push_back({entry.item(), price,
                         entry.item_num() == rules::UNLIMITED_STOCK ? "∞" : std::to_string(std::max(0, entry.item_num())), false,
                         [this, &section, price, item = entry.item()] { offerToMember(section, item, price); }});
    }
    return tiles;
}

std::vector<ShopTile> AllianceStorePanel::catalogTiles(const Section& section) {
    std::vector<ShopTile> tiles;
    const auto& entries = rules::listOf(*wishes, section);
    // Goes through the rules' goods, not the answer: an item without an entry there still gets a
    // tile, with a count of 0.
    for (const auto& [place, good] : section.goods()) {
        auto entry = std::ranges::find(entries, good.item, &msg::AllianceCatalogItem::item);
        int count = entry == entries.end() ? 0 : entry->user_ids_size();
        // `count` is tested first: it is 0 when `entry` is the end iterator, which must not be
        // dereferenced.
        bool marked = count && std::ranges::count(entry->user_ids(), UserData::getUserId());
        auto tapped = [this, &section, count, marked, good = good] {
            UserAllianceData::isLeaderOrVice() ? offerToOfficer(good.item, good.foundsPrice)
                                               : offerMark(section, good.item, count, marked);
        };
        tiles.push_back({good.item, good.foundsPrice, std::to_string(count), marked, tapped});
    }
    return tiles;
}

void AllianceStorePanel::offerToMember(const Section& section, int itemId, int64_t price) {
    // Relies on `stock` and the tiles being replaced together, so that a tapped tile still has its
    // entry.
    int left = stockOf(section, itemId)->item_num();
    // With 500 loyalty, a price of 120 and 3 left, `most` is min(4, 3) = 3; with unlimited stock
    // it is 4.
    int64_t most = affordable(UserData::getLoyalty(), price, left == rules::UNLIMITED_STOCK ? MOST_AT_ONCE : left);
    auto done = whileOpen([this, &section, itemId](int num) {
        // Looks the entry up again, as `stock` may have been replaced since the tap. An unlimited
        // stock is a mark, not a number, and must not be reduced.
        auto* entry = stockOf(section, itemId);
        if (entry && entry->item_num() != rules::UNLIMITED_STOCK) entry->set_item_num(entry->item_num() - num);
        AllianceStoreBuyPanel::dismiss();
        shop.update();
    });
    auto buy = [=](int num) {
        // Tested first, because an empty stock also makes `most` 0 and would otherwise be reported
        // as too little loyalty.
        if (left == 0) notice(GetLanByKey(AllianceRequest::SOLD_OUT));
        else if (most <= 0) notice(GetLanByKey("忠诚度不足,无法购买.你可以通过联盟帮助和联盟礼物获得忠诚度."));
        else AllianceRequest::playerBuyItem(done, itemId, num, price);
    };
    if (auto* panel = UIViewLayer::open<AllianceStoreBuyPanel>(itemId)) panel->offer(price, LOYALTY, most, buy);
}

void AllianceStorePanel::offerToOfficer(int itemId, int64_t price) {
    int64_t most = affordable(honour(), price, rules::CATALOG_ORDER);
    // `stock` is not changed after this purchase; the shop is queried again when its tab is next
    // selected.
    auto done = whileOpen([](int) {
        AllianceStoreBuyPanel::dismiss();
        AllianceRequest::renewAlliInfo();  // other officers spend honour, too
    });
    auto buy = [=](int num) {
        most <= 0 ? notice(GetLanByKey("联盟荣誉度不足")) : AllianceRequest::LeaderBuyItem(done, itemId, num, price);
    };
    if (auto* panel = UIViewLayer::open<AllianceStoreBuyPanel>(itemId)) panel->offer(price, HONOUR, most, buy);
}

void AllianceStorePanel::offerMark(const Section& section, int itemId, int count, bool marked) {
    auto done = whileOpen([this](const msg::QueryAllianceCatalogResp& answer) {
        // The answer is a whole catalogue, so it replaces `wishes`.
        wishes = answer;
        AllianceStoreBuyPanel::dismiss();
        catalog.update();
    });
    // Null, shown as a stock of 0, if `stock` does not list the item.
    const auto* entry = stockOf(section, itemId);
    if (auto* panel = UIViewLayer::open<AllianceStoreBuyPanel>(itemId))
        panel->offerMark(entry ? entry->item_num() : 0, count, marked, [=] { AllianceRequest::MarkItem(done, itemId, marked); });
}
