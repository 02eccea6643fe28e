/*
 * Lists the items for one group of buffs and starts the chosen one through a prompt. The offers
 * are computed anew whenever the list or the page asks for them. From them, the running buff and
 * the alliance membership, refresh() decides which of the list, the hints and the buttons can be
 * seen.
 */
#include "game/BuffScreens/BufferItemPanel.h"

#include "game/Alliance/AlliancePanel.h"
#include "game/Alliance/AllianceRecommendedPanel.h"
#include "game/BuffScreens/BufferPanel.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Item/ItemList.h"
#include "game/Item/ItemUse.h"
#include "rules/Buffs.h"

BufferItemPanel::BufferItemPanel(int group)
    : CommonTopPanel("BufferItemPanel", GetLanByKey(rules::buffShopConfig.at(group).buffName)), group(group) {}

void BufferItemPanel::setup() {
    load("buffItemPanel.lyt");
    node<engine::Label>("tip1Label").setText(GetLanByKey(rules::buffShopConfig.at(group).buffDetails));
    node<engine::Button>("allianceStoreBtn").onClick([this] { openAllianceStore(); });
    AllianceRecommendedPanel::insideOtherPanel(node("joinNode"));
    auto begun = whileOpen([this] { close(); });
    ItemList::show(
        node("list"), [this] { return offers(); }, [begun](int itemId) { ItemUse::fromPrompt(itemId, begun); });
}

ItemOffers BufferItemPanel::offers() const {
    const rules::BuffGroup& row = rules::buffShopConfig.at(group);
    std::vector<rules::QuickItem> list;
    for (int itemId : row.buffListId) list.push_back({itemId, row.ifAllianceStore});
    return ItemHelper::getQuickItems(list);
}

// Example for a group of the alliance store without offers: with no running buff, a member sees
// the store button and the label, a non-member only the node for joining. With a running buff,
// both see the label below the time bar's condition, without button or joining node.
void BufferItemPanel::refresh() {
    bool running = showBuffTime(node("speedUpNode"), group);
    bool none = offers().empty(), ofAlliance = rules::buffShopConfig.at(group).ifAllianceStore;
    bool wanting = none && ofAlliance && !running, member = AllianceDataHelper::haveJoinedAlliance();
    node("allianceStoreBtn").setVisible(wanting && member);
    node("joinNode").setVisible(wanting && !member);
    node("list").setVisible(!none);
    node("noItemLabel").setVisible(none && ofAlliance && (member || running));
}

void BufferItemPanel::openAllianceStore() {
    // Asks again, since the membership may have changed after the last refresh().
    if (refuseIf(!AllianceDataHelper::haveJoinedAlliance(), "当前无联盟,请先加入联盟")) return;
    AlliancePanel::open(rules::SHOP_CONTENT);
}
