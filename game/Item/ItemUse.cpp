/*
 * Turns a tap on an item's button into a refusal, a screen or a request. `fromBag` sends the kinds
 * with a screen of their own to that screen and hands the rest to `use`, while `fromPrompt` hands
 * everything to `use`. There the order matters: first the refusals, then `ensureItem`, then the
 * batch panel, and last the request through `ItemRequest::ItemBuyAndUse`.
 */
#include "game/Item/ItemUse.h"

#include "game/Avatar/Avatars.h"
#include "game/Buffer/ShopBuffHelper.h"
#include "game/Common/Price.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/CommaderData.h"
#include "game/Data/ItemData.h"
#include "game/Data/UserVip.h"
#include "game/Item/ItemBatchUsedPanel.h"
#include "game/Item/ItemHelper.h"
#include "game/Rename/RenamePanel.h"
#include "game/Request/RequestHelper.h"
#include "rules/Results.h"

using Kind = rules::Item::Kind;
using ItemRequest::Done;
namespace AudioConfig = rules::AudioConfig;

namespace {

// Returns a reason not to use or buy the item, or an empty text.
std::string refusalOf(int itemId) {
    Kind kind = rules::getItem(itemId).kind;
    if (kind == Kind::addVipPoints && UserData::isVipPointsFull()) return GetLanByKey("VIP积分已达最大值");
    if (kind == Kind::addExp) {
        if (CommaderData::heroIsCaught()) return GetLanByKey("指挥官被抓,无法使用经验道具");
        if (CommaderData::heroIsKilled()) return GetLanByKey("指挥官被杀,无法使用经验道具");
        if (CommaderData::isFullLevel()) return GetLanByKey("指挥官已满级");
    }
    // The level is compared only if the city is too low, so a pack for level 10 is refused at
    // level 9 and passes at 10.
    if (int level = rules::cityPackLevel(itemId); level > BuildingDataHelper::getCCLevel())
        return GetLanByKey("城市达到%d级才能使用", level);
    // An item that is not open yet stays usable for a player who owns one. The test stops only
    // those who would have to buy it first.
    if (!ItemData::getItemNumber(itemId) && !ItemHelper::isItemOpen(itemId))
        return GetLanByKey("指挥中心等级不足,无法购买该道具!");
    return {};
}

const char* soundOf(const rules::Item& item) {
    if (item.kind == Kind::addVipPoints) return AudioConfig::vipAdded;
    if (item.kind == Kind::activeVip) return AudioConfig::vipActived;
    return item.itemTab == rules::ItemTab::chests ? AudioConfig::openChest : AudioConfig::buyAndUse;
}

void use(int itemId, Done done, const char* sound) {
    if (std::string refusal = refusalOf(itemId); !refusal.empty()) return commonDialog2(GetLanByKey("提示"), refusal);
    if (!ensureItem(itemId)) return;
    // The batch panel takes over here together with `done`, so the request below must not be sent
    // as well.
    if (ItemBatchUsedPanel::isOffered(itemId)) {
        UIViewLayer::open<ItemBatchUsedPanel>(itemId, std::move(done));
        return;
    }
    // If the player agreed to use an item they own and it is gone by now, do not buy one instead.
    auto asShown = [cost = ItemData::costOf(itemId)] { return cost.mayPay || ItemData::getItemNumber(cost.itemId) > 0; };
    // The cost is captured at the tap, but the number owned is read when the condition runs,
    // perhaps after the player has answered a question.
    Expiring send(asShown, [=] { ItemRequest::ItemBuyAndUse(itemId, done, sound); });
    // `useBufferItem` receives the request as a callback, while other kinds send it at once.
    if (rules::getItem(itemId).kind == Kind::addBuff) useBufferItem(itemId, send);
    else send();
}

void changeCommander() {
    if (CommaderData::heroIsCaught()) return RequestHelper::showErrorTip(rules::commanderCaught);
    if (CommaderData::heroIsKilled()) return RequestHelper::showErrorTip(rules::commanderKilled);
    AvatarOfCommander::open();
}

}  // namespace

namespace ItemUse {

void fromBag(int itemId, Done done) {
    // The bag still shows an item that the player no longer has. Closing the bag makes the player
    // open it again with current numbers.
    if (!ItemData::getItemNumber(itemId))
        return commonDialog2(GetLanByKey("提示"), "Errors in your package, please reopen it.",
                             atAnyTime([] { CCPanelManager::popByName("ItemMainPanel"); }));
    const auto& item = rules::getItem(itemId);
    switch (item.kind) {
        case Kind::commanderChange:
            return changeCommander();
        case Kind::profileChange:
            return AvatarOfPlayer::open();
        case Kind::commanderRename:
        case Kind::cityRename:
            return RenamePanel::open({itemId}, std::move(done));
        default:
            return use(itemId, std::move(done), soundOf(item));
    }
}

void fromPrompt(int itemId, Done done) {
    const auto& item = rules::getItem(itemId);
    // Only buffs sound different from the bag here; the other kinds keep the sound that `soundOf`
    // picks.
    use(itemId, std::move(done), item.kind == Kind::addBuff ? AudioConfig::buyBuff : soundOf(item));
}

}  // namespace ItemUse
