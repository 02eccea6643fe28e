/*
 * Lists the player's alliance gifts, opens and clears them, and keeps the shared number of
 * unopened gifts in step. `query` fills `gifts`, and the replies to opening and clearing edit that
 * list in place. `refresh` first marks the gifts whose time has run out, then derives the rows
 * from the list. `watchExpiry` works without a panel and updates only the shared number.
 */
#include "game/Alliance/AllianceGiftPanel.h"

#include <algorithm>

#include "game/Alliance/AllianceWidgets.h"
#include "game/Common/Countdown.h"
#include "game/Common/Goods.h"
#include "game/Common/ListPlaceholder.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Numbers.h"
#include "game/Core/RewardTip.h"
#include "game/Core/State.h"
#include "game/Core/System.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/ItemData.h"
#include "game/Data/NotifyModifyNum.h"
#include "game/Data/UserData.h"
#include "game/Request/RequestHelper.h"
#include "proto/alliance.pb.h"
#include "proto/requests/AllianceStore.h"
#include "rules/AllianceGifts.h"

using engine::Button, engine::Label, engine::TableView;
using msg::AllianceGift;
using RequestHelper::sendRequest;

namespace {

constexpr int CHEST_QUALITY = 5;
constexpr double COUNT_EVERY = 600;

Synced<double> countedAt;  // when the wait for the next count began; 0 after a sync, which brings a new count

double endOf(const AllianceGift& gift) { return double(gift.start_time() + rules::GIFT_LIFETIME); }

// A gift without an item pays loyalty instead; `book` makes the same distinction, so change both
// together. The loyalty name already contains its amount, while an item's name does not, which is
// why `show` adds the number for items only.
Goods rewardOf(const AllianceGift& gift) {
    if (gift.reward()) return goodsOfItem(gift.reward());
    return {"alliance_shop_honor.png", GetLanByKey("荣誉度 忠诚度") + " " + gained(double(gift.loyalty())), 0, CHEST_QUALITY};
}

// Any status other than waiting and opened reads as expired. Tapping that caption still clears the
// gift.
const char* captionOf(const AllianceGift& gift) {
    if (gift.status() == rules::GIFT_WAITING) return "打开";
    return gift.status() == rules::GIFT_OPENED ? "清除" : "已过期";
}

// Applies an opened gift to the local data: the count, the alliance's points and the reward. It
// uses nothing of the panel and is passed without `whileOpen`, so the reward does not depend on
// the panel still being there.
void book(const msg::OpenAllianceGiftResp& resp) {
    const AllianceGift& gift = resp.gifts();
    NotifyModifyNum::updateGiftNum(-1);
    AudioProxy::playEffect(AudioConfig::giftOpen);
    rules::addGiftPoints(AllianceDataHelper::getAllianceData(), gift.type());
    if (gift.reward()) {
        ItemData::increaseItemByType(gift.reward(), gift.num());
    } else {
        AllianceDataHelper::updateFounds(gift.loyalty());
        UserData::increaseLoyalty(gift.loyalty());
    }
    RewardTip(rules::Notice::giftReceived, rewardOf(gift).name);
}

}  // namespace

void AllianceGiftPanel::watchExpiry() {
    double now = System::getEpochTime();
    // Without unopened gifts the wait restarts at each call, so no request is sent. The same
    // happens after a sync has reset the time to 0.
    if (!*countedAt || !NotifyModifyNum::getGiftNum()) *countedAt = now;
    // With a wait that began at 1000, calls up to 1599 return here and the one at 1600 asks. The
    // new wait starts before the reply, so a slow or failed request is not repeated at once.
    if (now - *countedAt < COUNT_EVERY) return;
    *countedAt = now;
    auto count = [](const msg::QueryAllianceGiftResp& resp) {
        NotifyModifyNum::setGiftNum(int(std::ranges::count(resp.gifts(), rules::GIFT_WAITING, &AllianceGift::status)));
    };
    RequestHelper::sendInBackground(msg::REQUEST_QUERY_ALLI_GIFT, {}, {.onData = count});
}

void AllianceGiftPanel::setup() {
    load("allianceGiftPanel.lyt");
    node<Button>("infoBtn").onClick([] {
        commonDialog2(GetLanByKey("提示"),
                      GetLanByKey("每当联盟获得宝箱时,你和你的盟友都会获得一份宝箱礼物.礼物24小时内不打开就会过期."
                                  "礼物积分可提升联盟礼物等级,等级越高,宝箱的奖励越丰厚."));
    });
    node<Button>("clearAllBtn").onClick([this] {
        std::vector<int64_t> ids;
        // Unopened gifts are left out, so this button can't discard a reward. If nothing is left,
        // `clear` says so instead of sending a request.
        for (const auto& gift : gifts)
            if (gift.status() != rules::GIFT_WAITING) ids.push_back(gift.id());
        clear(ids);
    });
    pushes.on(CALLBACK_TYPE::ALLI_GIFT, [this] { query(); });
    query();
}

void AllianceGiftPanel::query() {
    auto take = [this](const msg::QueryAllianceGiftResp& resp) {
        gifts.assign(resp.gifts().begin(), resp.gifts().end());
        auto& list = node<TableView>("list");
        // Starts with no rows, as `refresh` supplies them. The callback looks up `gifts` when a
        // cell is drawn, so it stays valid for later replies; setting it again while rows are
        // shown would throw them away.
        if (!list.rows()) list.setRows(0, [this](engine::Node& cell, int row) { show(cell, gifts[size_t(row)]); });
        countWaiting();
    };
    sendRequest(msg::REQUEST_QUERY_ALLI_GIFT, {},
                {.onView = whileOpen(take), .onError = ListPlaceholder::orRetry(node("list"), [this] { query(); })});
}

// Marks gifts as expired in the local list only. A gift that ends at 5000 counts as expired from
// 5000 on, not 5001. The shared number is written only if something changed.
void AllianceGiftPanel::expire() {
    bool any = false;
    for (auto& gift : gifts) {
        if (gift.status() != rules::GIFT_WAITING || endOf(gift) > System::getEpochTime()) continue;
        gift.set_status(rules::GIFT_EXPIRED);
        any = true;
    }
    if (any) countWaiting();
}

// Replaces the shared number instead of adjusting it, so `gifts` must hold the complete list from
// the server.
void AllianceGiftPanel::countWaiting() const {
    NotifyModifyNum::setGiftNum(int(std::ranges::count(gifts, rules::GIFT_WAITING, &AllianceGift::status)));
}

void AllianceGiftPanel::refresh() {
    expire();
    std::vector<TableView::RowState> rows;
    // The id identifies the row and the serialized gift stands for its content, so a changed
    // status alone makes the row differ. `expire` has to run before this for that reason.
    for (const auto& gift : gifts) rows.push_back({std::to_string(gift.id()), gift.SerializeAsString()});
    node<TableView>("list").updateChangedRows(std::move(rows));
    showLevel();
}

void AllianceGiftPanel::showLevel() {
    const auto& alliance = AllianceDataHelper::getAllianceData();
    // A requirement of 0 marks the highest level; the bar then stays full and the division is
    // skipped. Otherwise the points are capped: 250 of 1000 fill a quarter, and 1200 show as 1000
    // of 1000.
    auto needed = double(rules::allianceGiftExp.at(alliance.gift_level()).exp),
         points = std::min(double(alliance.gift_exp()), needed);
    double share = 1;
    std::string progress = GetLanByKey("已达到最大等级");
    if (needed > 0) {
        share = points / needed;
        progress = numberAddThousandSeparator(points) + "/" + numberAddThousandSeparator(needed);
    }
    showBar(node("levelBar"), share, GetLanByKey("礼物等级") + std::to_string(alliance.gift_level()), progress);
}

// Draws one of three states: a closed chest with a countdown, the reward of an opened gift, or a
// closed chest of the lowest quality used here with a note that it expired.
void AllianceGiftPanel::show(engine::Node& cell, const AllianceGift& gift) {
    const auto& chest = rules::chestConfig.at(gift.type());
    bool waits = gift.status() == rules::GIFT_WAITING, opened = gift.status() == rules::GIFT_OPENED;
    cell.get<Label>("titleLabel").setText(GetLanByKey(chest.chestName));
    Goods closed{chest.giftIcon, {}, 0, waits ? CHEST_QUALITY : 1};
    showGoods(cell.get("item"), opened ? rewardOf(gift) : closed);
    cell.get("chestNode").setVisible(waits);
    if (waits) countDown(cell.get<Label>("timeLabel"), endOf(gift));
    else if (!opened) cell.get<Label>("rewardLabel").setText(GetLanByKey("宝箱已过期,请在有效时间内领取"));
    else
        cell.get<Label>("rewardLabel")
            .setText((gift.reward() ? counted(rewardOf(gift).name, gift.num()) : rewardOf(gift).name) + "\n" +
                     GetLanByKey("礼物积分") + " " + gained(chest.giftPoints));
    auto& button = cell.get<Button>("giftBtn");
    button.setPicture(waits ? "btn_green_256_90.png" : "btn_blue_256_90.png", true);
    button.setText(GetLanByKey(captionOf(gift)));
    // Captures the id rather than the gift, because `gifts` may be reassigned or shortened while
    // the cell exists.
    button.onClick([this, waits, id = gift.id()] { waits ? openGift(id) : clear({id}); });
}

void AllianceGiftPanel::openGift(int64_t giftId) {
    msg::OpenAllianceGiftReq req;
    req.set_gift_id(giftId);
    auto take = [this, giftId](const msg::OpenAllianceGiftResp& resp) {
        AllianceGift opened = resp.gifts();
        // Sets id and status by hand, so the entry keeps its row and counts as opened whatever the
        // reply contains in these fields. If the gift has left the list meanwhile, nothing is
        // replaced.
        opened.set_id(giftId);
        opened.set_status(rules::GIFT_OPENED);
        std::ranges::replace(gifts, giftId, opened, &AllianceGift::id);
        countWaiting();
    };
    auto refused = whileOpen([this](int) { query(); });  // the gift may have been opened on another device
    sendRequest(msg::REQUEST_OPEN_ALLI_GIFT, req, {.onData = book, .onView = whileOpen(take), .onError = refused});
}

void AllianceGiftPanel::clear(std::vector<int64_t> giftIds) {
    if (giftIds.empty()) return commonDialog2(GetLanByKey("提示"), GetLanByKey("当前没有可以清除的礼物"));
    msg::ClearAllianceGiftReq req;
    req.mutable_gift_id()->Add(giftIds.begin(), giftIds.end());
    // Keeps its own copy of the ids, so exactly the gifts that were sent are removed, even if the
    // list was reloaded meanwhile. The number of unopened gifts needs no update, since both
    // callers pass only opened or expired ones.
    auto take = [this, giftIds](const auto&) {
        RewardTip(rules::Notice::giftsCleared);
        std::erase_if(gifts, [&](const auto& gift) { return std::ranges::count(giftIds, gift.id()); });
    };
    sendRequest(msg::REQUEST_CLEAR_ALLI_GIFT, req, {.onView = whileOpen(take), .onError = whileOpen([this](int) { query(); })});
}
