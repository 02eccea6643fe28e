/*
 * Lists the items that can be given, by category, and sends the tapped one to a fellow member.
 * `open` decides whether the panel appears at all, the selected tab picks the category, and `send`
 * checks gold and the unlocking before it asks the server.
 */
#include "game/Alliance/AllianceSendGift.h"

#include "engine/ScrollView.h"
#include "engine/Tabs.h"
#include "game/Alliance/JoinAlliHelper.h"
#include "game/Common/Price.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/UserAllianceData.h"
#include "game/Data/UserData.h"
#include "game/Data/UserRewards.h"
#include "game/Item/ItemList.h"
#include "game/Request/RequestHelper.h"
#include "proto/player.pb.h"
#include "proto/requests/AllianceStore.h"
#include "rules/Results.h"

void AllianceSendGift::open(const msg::PlayerInfo& receiver) {
    if (JoinAlliHelper::isEffectiveServer(receiver.player_id())) UIViewLayer::open<AllianceSendGift>(receiver);
}

// Keeps copies of id and name, since the caller's `receiver` need not live as long as the panel.
AllianceSendGift::AllianceSendGift(const msg::PlayerInfo& receiver)
    : CommonTopPanel("SendGiftPanel", GetLanByKey("礼物赠送")), receiverId(receiver.player_id()), receiverName(receiver.name()) {}

void AllianceSendGift::setup() {
    load("allianceSendGiftPanel.lyt");
    node<engine::Label>("giftTipLabel")
        .setText(GetLanByKey("购买的物品将会以礼物的形式赠送给%s", getAbbr(UserAllianceData::getUserAlliAbbr()) + receiverName));
    auto& tabs = node<engine::Tabs>("tabs");
    // Selects the first tab before the list is built, because the list reads `tabs.selected()` for
    // its items.
    tabs.switchToTab(0);
    // The tabs must follow the order of `ItemTab` from `resources` on: tab 2 shows the category at
    // `resources + 2`.
    auto& items = ItemList::show(
        node("list"), [&tabs] { return ItemHelper::getGiftItems(rules::ItemTab::resources + tabs.selected()); },
        [this](int itemId) { send(itemId); });
    tabs.onSelect([this, &items](int) {
        node<engine::ScrollView>("list").scrollToStart();
        items.refresh();
    });
}

void AllianceSendGift::refresh() {
    if (!AllianceDataHelper::haveJoinedAlliance()) close();
}

void AllianceSendGift::send(int itemId) {
    int64_t price = rules::getItem(itemId).price;
    if (!ensureGold(price)) return;
    if (!UserData::canSendAllianceGift()) {
        commonDialog(GetLanByKey("提示"), GetLanByKey("赠送礼物未解锁,是否解锁?"),
                     Expiring(std::not_fn(UserData::canSendAllianceGift), [] { buyGold(); }));
        return;
    }
    msg::GiftAllianceMemberReq req;
    req.set_user_id(receiverId);
    req.set_item_id(itemId);
    // Gold is taken from the stored balance only after the server has agreed, so a refused gift
    // leaves it unchanged.
    auto book = [price](const msg::CommonResp&) {
        UserData::increaseGold(-price);
        AudioProxy::playEffect(AudioConfig::secretGift);
    };
    auto refused = whileOpen([this](int result) {
        if (result == rules::notAMember) close();  // the member has left the alliance
    });
    RequestHelper::sendRequest(msg::REQUEST_ALLI_SEND_GIFT, req, {.onData = book, .onError = refused});
}
