/*
 * Offers items that shorten one march and shows its remaining time. Choosing an item leads through
 * the check of its cost to use(), which sends the request; the answer is then applied to the
 * march, not to the panel. The march is looked up by key at each step, as it may end in between.
 */
#include "game/March/SpeedUpMarchPanel.h"

#include "game/CommonItem/UseItemTipPanel.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Data/UserData.h"
#include "game/Item/ItemList.h"
#include "game/Item/ItemRequest.h"
#include "game/March/MarchTroopManager.h"
#include "game/Request/RequestHelper.h"
#include "proto/requests/March.h"

using MarchTroopManager::getTroopByKey;

SpeedUpMarchPanel::SpeedUpMarchPanel(const MarchKey& key) : CommonTopPanel("SpeedUpMarchPanel", GetLanByKey("加速")), key(key) {}

void SpeedUpMarchPanel::open(const MarchKey& key) {
    if (getTroopByKey(key)) UIViewLayer::open<SpeedUpMarchPanel>(key);
}

void SpeedUpMarchPanel::setup() {
    load("speedUpMarchPanel.lyt");
    ItemList::show(
        node("list"), [] { return ItemHelper::getQuickItems(rules::quickMarch.rows()); },
        [this](int itemId) {
            // The cost is fixed at the click and passed on to use(), so the request pays what was
            // checked. whileOpen keeps use() from running on a closed panel.
            ItemRequest::whenAffordable(itemId, whileOpen([this, item = ItemData::costOf(itemId)] { use(item); }));
        });
}

void SpeedUpMarchPanel::refresh() {
    const MarchTroop* march = getTroopByKey(key);
    // A march whose time is over may stay in the manager until its next timer tick, so finding it
    // is not enough.
    if (!march || !march->isValid()) return close();
    auto left = march->getLeftTime().value_or(rules::TimeLeft{});
    node<engine::Label>("nameLabel").setText(march->getTitle());
    node<engine::Label>("timeLabel").setText(CCTimeDate::secondToString(double(left.seconds)));
    node<engine::ProgressBar>("progressBar").setValue(float(1 - left.share));
}

void SpeedUpMarchPanel::use(const ItemCost& item) {
    const MarchTroop* march = getTroopByKey(key);
    if (!march) return close();
    msg::SpeedUpMarchReq req;
    req.set_user_id(UserData::getUserId());
    req.set_march_id(key.marchId);
    req.set_item_id(item.itemId);
    // Captures copies instead of `this`, so the answer does not depend on the panel still being
    // open.
    auto apply = [key = key, itemId = item.itemId, isBack = march->isBack()](const msg::SpeedUpMarchResp& resp) {
        UseItemTipPanel::tellUse(itemId);
        AudioProxy::playEffect(AudioConfig::marchSpeedUp);
        MarchTroop* march = getTroopByKey(key);
        if (march && march->isBack() == isBack)  // by now, this may be the way home with the same id
            march->speedUpTime(resp.speed_up(), resp.multiply(), resp.start_time());
    };
    RequestHelper::sendRequest(msg::REQUEST_MATCH_SPEEDUP_ID, req, {.costs = item, .onData = apply});
}
