/*
 * Shows the gifts that friends have sent and registers the entry that opens this list. The panel
 * keeps no copy of the gifts: setup() requests them, refresh() matches the rows to the list in
 * PlatformData, and showGift() reads its gift from there again. The row, the clear button and the
 * mark on the entry all use canOpen(), so they agree on which gifts still count as closed.
 */
#include <algorithm>

#include "engine/TableView.h"
#include "game/Common/Goods.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/Dialog.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/Numbers.h"
#include "game/Core/System.h"
#include "game/GameLayer/HudEntries.h"
#include "game/GoldMine/GoldMineHelper.h"
#include "game/GoldMine/PlatformData.h"
#include "game/NewbieGuide/GuideController.h"
#include "proto/social.pb.h"
#include "rules/GoldMine.h"

using engine::Button, engine::Label, engine::Node, engine::TableView, PlatformData::getFreeGiftList;

namespace {

double timeLeft(const msg::SocialGiftInfo& gift) { return rules::giftTimeLeft(gift.start_time(), System::getEpochTime()); }
// The status alone is not enough: a gift that was never opened can still have FREE_GIFT_CLOSED
// after its time has run out.
bool canOpen(const msg::SocialGiftInfo& gift) { return gift.status() == rules::FREE_GIFT_CLOSED && timeLeft(gift) > 0; }

// The gifts that friends have sent. Each can be opened for one day. Opened and expired ones stay until the player clears them.
class PlatformFreeGiftPanel : public Dialog {
 public:
    PlatformFreeGiftPanel() : Dialog("platformFreeGiftPanel") {}

 private:
    void setup() override {
        load("goldMineFreeGiftPanel.lyt");
        // Starts with no rows and only sets how a row is drawn; refresh() supplies the rows.
        node<TableView>("contentScrollView").setRows(0, showGift);
        node<Button>("cleanBtn").onClick(clearAll);
        GoldMineHelper::getFreeGiftList();
    }

    void refresh() override {
        // Rows are identified by the id of the gift, not by its position, which shifts when gifts
        // are cleared.
        node<TableView>("contentScrollView").updateRows(TableView::keysOf(getFreeGiftList(), &msg::SocialGiftInfo::instance_id));
        // Shows the gifts opened against the limit for the level of the mine: "3/5" if three were
        // opened and the level allows five.
        node<Label>("limitNumberLabel")
            .setText(GetLanByKey("领取限制:") + fillText("%d/%d", PlatformData::getSocialUserInfos().open_gift_number(),
                                                         rules::giftLimitOf(PlatformData::getMineLevel()).goldGiftGetLimit));
    }

    static void showGift(Node& cell, int row) {
        const auto& gift = getFreeGiftList()[size_t(row)];
        bool closed = canOpen(gift);
        std::string picture = "main_top_free_gift_empty.png", reward, action;
        if (closed) {
            picture = "main_top_free_gift.png";
            reward = GetLanByKey("剩余时间: ") + CCTimeDate::secondToString(timeLeft(gift));
            action = GetLanByKey("打开");
        } else if (gift.status() != rules::FREE_GIFT_OPENED) {
            // Reached by a gift that can no longer be opened but was not opened either. It keeps
            // the picture of the empty chest.
            reward = GetLanByKey("宝箱已过期");
            action = GetLanByKey("已过期");
        } else {
            action = GetLanByKey("清除");
            // Without an item id, an opened gift keeps the empty chest and a blank reward.
            if (gift.item_id()) {
                Goods item = goodsOfItem(gift.item_id());
                picture = item.icon;
                reward = counted(item.name, gift.item_num());
            }
        }
        cell.get<engine::Sprite>("chestIcon").setPicture(picture);
        cell.get<Label>("friendsNameLabel").setText(GetLanByKey("玩家:") + gift.sender_name());
        cell.get<Label>("rewardLabel").setText(reward);
        auto& button = cell.get<Button>("giftBtn");
        button.setText(action);
        button.setPicture(closed ? "btn_green_256_90.png" : "btn_blue_256_90.png", true);
        // Captures the id by value, because `gift` refers to an element of a list that can change
        // before the tap.
        button.onClick(
            [closed, id = gift.instance_id()] { closed ? GoldMineHelper::openGift(id) : GoldMineHelper::clearGifts({id}); });
    }

    static void clearAll() {
        std::vector<int64_t> ids;
        for (const auto& gift : getFreeGiftList())
            if (!canOpen(gift)) ids.push_back(gift.instance_id());
        GoldMineHelper::clearGifts(ids);
    }
};

// Hidden during the guide and while there are no gifts. Expired or opened gifts keep it visible,
// but only one that can be opened marks it.
const HudEntry::Registration entry{{.name = "freeGiftNode",
                                    .open = [] { UIViewLayer::open<PlatformFreeGiftPanel>(); },
                                    .marked = [] { return std::ranges::any_of(getFreeGiftList(), canOpen); },
                                    .shown = [] { return !GuideController::isGuide() && !getFreeGiftList().empty(); }}};

}  // namespace
