// Moves the player's city to a chosen tile. In another kingdom, the player gets a new id, on that kingdom's server.
#include <nlohmann/json.hpp>

#include "game/Buffer/ShopBuffHelper.h"
#include "game/ClickPrompt/ClickPromptHelper.h"
#include "game/CommonItem/UseItemTipPanel.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Data/AccountFile.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/CommaderData.h"
#include "game/Data/Hooks.h"
#include "game/Data/ItemData.h"
#include "game/Data/ServerInfoData.h"
#include "game/Data/UserData.h"
#include "game/Map/GameMapScene.h"
#include "game/Map/MapObjects.h"
#include "game/March/MarchTroopManager.h"
#include "game/Request/FromPlayer.h"
#include "game/Request/Notify/Channels.h"
#include "game/Request/RequestHelper.h"
#include "proto/map.pb.h"
#include "proto/requests/Map.h"
#include "rules/Constants.h"
#include "rules/Items.h"

using rules::Place;

namespace {

// Compares with the player's current kingdom, so the answer changes once a move has been carried
// out.
bool isAbroad(Place place) { return place.d != UserData::getUserPosition().d(); }

// Applies a move within the kingdom to the local data after the server has accepted it. The shield
// is dropped here, not when the player agrees to lose it, so a failed move leaves it in place.
void settle(Place place, int itemId) {
    if (place.isForbidden()) ShopBuffHelper::removeShieldBuff();
    UserData::setUserPosition(place.point());
    UseItemTipPanel::tellUse(itemId);
    AudioProxy::playEffect(AudioConfig::teleport);
}

// Passes the new id to the handler of teleport pushes, as if the server had sent one, so both ways
// share one path. The new server is written to the account file before that handler runs.
void emigrate(int kingdom, int64_t newUserId) {
    AccountFile::write({{"serverId", kingdom}});
    msg::TeleportNotifyResp news;
    news.set_new_user_id(newUserId);
    RequestNotifyManager::onTeleportPush(news);
}

void send(Place place, const ItemCost& item) {
    // Stays empty if the map of that kingdom isn't loaded. The reference is weak because the
    // effect may be gone by the time an error arrives.
    engine::Weak<engine::Node> light;
    if (GameTmxMap* map = GameMapScene::getGameTmxMap(place.d))
        light = &MapObjects::addTeleportEffect(*map, place, MapObjects::Teleport::departure);
    auto req = fromPlayer<msg::TeleportMessageReq>();
    *req.mutable_pos() = place.point();
    req.set_item_id(item.itemId);
    // Copies the place and the item id, since the reply comes after send() has returned.
    // isAbroad() is evaluated before settle() changes the player's position.
    auto book = [place, itemId = item.itemId](const msg::TeleportMessageResp& resp) {
        isAbroad(place) ? emigrate(place.d, resp.new_user_id()) : settle(place, itemId);
    };
    auto stay = [light](int) {  // removes only the effect from above: another city may be arriving here
        if (light) light->remove();
    };
    RequestHelper::sendRequest(msg::REQUEST_TELEPORT_ID, req, {.costs = item, .onData = book, .onError = atAnyTime(stay)});
}

void use(Place place, const ItemCost& item) {
    GameTmxMap* map = GameMapScene::getGameTmxMap(place.d);
    // Another city's arrival can be noticed only on a loaded map; without one, this check is
    // skipped.
    if (refuseIf(map && MapObjects::hasTeleportEffect(*map, place), "已经存在玩家正在往此处迁城")) return;
    if (!isAbroad(place)) return send(place, item);
    // Moving abroad costs the player mail and message board, so it needs a further confirmation; a
    // move at home is sent at once.
    commonDialog(GetLanByKey("提示"), GetLanByKey("如果更换国家,你的邮件和留言板会被清空,是否继续?"),
                 atAnyTime([=] { send(place, item); }));
}

// Whether the player can leave the kingdom. If not, says so before a shield or an item is given up in vain.
bool mayEmigrate() {
    // The limit itself is still allowed: with a limit of 6, level 6 may leave and level 7 may not.
    return !refuseIf(BuildingDataHelper::getCCLevel() > rules::constant(rules::Constant::nationTeleportLevelLimit),
                     "等级过高,不能更换王国") &&
           !refuseIf(CommaderData::heroIsCaught(), "指挥官被抓,请先解救指挥官") &&
           !refuseIf(AllianceDataHelper::haveJoinedAlliance(), "加入联盟后不能迁移到其他服务器") &&
           !refuseIf(Hooks::prisoners() > 0, "监狱中有俘虏,请先释放俘虏") &&
           !refuseIf(!MarchTroopManager::MyTroops().empty(), "有部队外出,不能迁移城市");
}

// Whether the player can still use the free teleport for small cities.
bool isNewcomer() {
    return BuildingDataHelper::getCCLevel() < rules::NEWBIE_ENDS && ItemData::getItemNumber(rules::NEWBIE_TELEPORT) > 0;
}

// The conditions for leaving a kingdom apply only to a move abroad; the general teleport check
// applies to both.
bool mayMove(Place place) { return (!isAbroad(place) || mayEmigrate()) && MarchTroopManager::isCanTeleport(); }

void chooseItem(Place place) {
    // Checks again although seniorTeleport() has done so, because time may have passed at the
    // question about the shield, and troops may have left or an alliance been joined.
    if (!mayMove(place)) return;
    auto move = [place](const ItemCost& item) { use(place, item); };
    // The free item depends on a condition that can lapse while the panel is open, so isNewcomer
    // is passed along with the action. The ordinary item has no such condition.
    if (isNewcomer()) UseItemTipPanel::open(rules::NEWBIE_TELEPORT, GetLanByKey("新手迁城"), Expiring(isNewcomer, move));
    else UseItemTipPanel::open(rules::TELEPORT, GetLanByKey("迁城"), atAnyTime(move));
}

}  // namespace

// Control passes from here to chooseItem(), use() and send(), and after the server's reply to
// settle() or emigrate(). Each stage may stop for a refusal or a question, and no request leaves
// before send(). The checks of the place come first, so that the player isn't asked to give up a
// shield for an impossible move.
void ClickPromptHelper::seniorTeleport(Place place) {
    if (refuseIf(place.isOnBorder(), "地图边界无法迁城,请选择其他位置") ||
        refuseIf(isAbroad(place) && !ServerInfoData::getNationInfo(place.d), "暂时无法迁往该国家") || !mayMove(place))
        return;
    // The question is needed only if there is a shield to lose and the place is one where it can't
    // be kept.
    if (!place.isForbidden() || !ShopBuffHelper::hasShieldBuff()) return chooseItem(place);
    commonDialog(GetLanByKey("提示"), GetLanByKey("前往军事禁区,保护将会消失"),
                 Expiring(ShopBuffHelper::hasShieldBuff, [place] { chooseItem(place); }));
}
