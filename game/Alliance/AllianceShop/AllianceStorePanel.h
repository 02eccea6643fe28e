// The alliance's shop in two tabs: in the first, members buy from its stock with their loyalty; in the catalogue, officers order
// stock with the alliance's honour, and the others mark what they want.
#pragma once

#include <optional>

#include "game/Alliance/AllianceShop/ShopSections.h"
#include "game/Core/Frame/Screen.h"
#include "proto/requests/AllianceStore.h"

class AllianceStorePanel : public Screen {
 public:
    AllianceStorePanel() : Screen("AllianceStorePanel") {}

 private:
    using Section = rules::AllianceSection;
    enum STORE_TAB { SELF_STORE, ALLI_STORE };
    void setup() override;
    void refresh() override;
    void switchToTab(int index);
    void renewStock();
    bool inCatalog();

    std::vector<ShopTile> shopTiles(const Section& section);
    std::vector<ShopTile> catalogTiles(const Section& section);
    void offerToMember(const Section& section, int itemId, int64_t price);
    void offerToOfficer(int itemId, int64_t price);
    void offerMark(const Section& section, int itemId, int wishes, bool marked);
    msg::AllianceShopItem* stockOf(const Section& section, int itemId);

    msg::QueryAllianceShopResp stock;
    std::optional<msg::QueryAllianceCatalogResp> wishes;
    ShopSections shop, catalog;
};
