/*
 * Connects each push channel with its handler and applies the pushes about the map, small changes
 * of numbers, rewards and teleports. registerRequestNotify() must run before pushes can reach
 * these functions. A handler first writes to the data helpers and then calls Pushes::tell(), so
 * that subscribers who read the data find it already changed. Map pushes and login conflicts
 * change no data here, and a teleport only goes through hooks.
 */
#include "game/Request/Notify/Channels.h"

#include "game/Data/AllianceDataHelper.h"
#include "game/Data/CommaderData.h"
#include "game/Data/Hooks.h"
#include "game/Data/ItemData.h"
#include "game/Data/TaskData.h"
#include "game/Data/TroopTrapData.h"
#include "game/Data/UserData.h"
#include "game/Data/UserRewards.h"
#include "game/Request/Pushes.h"
#include "game/Request/RequestNotifyManager.h"
#include "proto/alliance_push.pb.h"
#include "proto/kingdom.pb.h"
#include "proto/map.pb.h"
#include "proto/push.pb.h"
#include "rules/Beans.h"

using namespace CALLBACK_TYPE;
using rules::Bean;

namespace RequestNotifyManager {

// Only calls the subscribers, which keep this data. Removed objects come first, because new ones may take their tiles.
void onMapPush(const msg::NotifyMessageResp& news) {
    // These lists are handed on even when they are empty, so a subscriber must cope with a list
    // without rows.
    Pushes::tell(REMOVED_PLAYERS, news.removed_players());
    Pushes::tell(REMOVED_RESES, news.removed_reses());
    Pushes::tell(REMOVED_REBELS, news.remove_npcs());
    Pushes::tell(NEW_PLAYERS, news.new_players());
    Pushes::tell(NEW_RESES, news.new_reses());
    Pushes::tell(NEW_REBELS, news.new_npcs());
    Pushes::tell(MODIFY_PLAYERS, news.modify_players());
    Pushes::tell(CHANGED_RESES, news.changed_reses());
    Pushes::tell(BATTLE_REPORT, news.battle_reports());
    Pushes::tell(MATCH, news.march_infos());
    Pushes::tell(MODIFY_MATCH, news.modify_march_infos());
    Pushes::tell(LOSE_MATCH, news.lose_march_infos());
}

// Applies small changes to the player's numbers. Kinds that are missing here, such as new mail, only go to the subscribers.
void onBeansPush(const msg::CommonNotify& news) {
    // The whole list is applied before the subscribers run, so they never see half of a push.
    for (const auto& bean : news.common_notify_bean()) {
        int64_t count = bean.count();
        switch (bean.type()) {
            case Bean::gold:
                UserData::increaseGold(count);
                break;
            case Bean::food:
            case Bean::wood:
            case Bean::oil:
            case Bean::steel:
            case Bean::cash:
                // The resource index is the distance from Bean::gold: a type two above gold
                // changes resource 2. Reordering these Bean values would credit the wrong
                // resource.
                UserData::increaseResource(bean.type() - Bean::gold, double(count));
                break;
            case Bean::loyalty:
                UserData::increaseLoyalty(count);
                break;
            case Bean::funds:
                AllianceDataHelper::updateFounds(count);
                break;
            case Bean::material:
            case Bean::gem:
            case Bean::item:
                // The id says which item is meant; the three types share one store and serve only
                // to choose this branch.
                ItemData::increaseItemByType(bean.id(), count);
                break;
            case Bean::power:
                UserData::increasePower(count);
                break;
            case Bean::exp:
                CommaderData::increaseExpWidthBuff(count);
                break;
            case Bean::questCompleted:
                TaskData::insertGrowToFinishTask(bean.id());
                break;
            case Bean::trap:
                TroopTrapData::increaseTrapInfo(bean.id(), count);
                break;
        }
    }
    // Passes on the complete list, including the kinds that the switch ignores.
    Pushes::tell(COMMON_BEAN, news.common_notify_bean());
}

// Adds goods that were paid for, and gifts.
void onRewardsPush(const msg::RewardNotifyResp& news) {
    // Any result but 0 means that nothing is credited, counted or told to the subscribers.
    if (news.result() != 0) return;
    UserData::increaseGold(news.gold());
    UserData::increaseFood(double(news.food()));
    UserData::increaseWood(double(news.wood()));
    UserData::increaseOil(double(news.oil()));
    UserData::increaseSteel(double(news.steel()));
    UserData::increaseCash(double(news.cash()));
    for (const auto& item : news.items()) ItemData::increaseItemByType(item.item(), item.item_num());
    // Runs after the goods are added and before the subscribers are called, so both see a complete
    // delivery.
    UserData::countDelivery(news);
    Pushes::tell(REWARD_BACK_LIST, news);
}

void onTeleportPush(const msg::TeleportNotifyResp& news) {
    // An id of 0 means that there is no user to switch to. Otherwise both chats are left first,
    // while the old user is still active.
    if (!news.new_user_id()) return;
    Hooks::exitChat(1);
    Hooks::exitChat(2);
    Hooks::changeServer(news.new_user_id());
}

void registerRequestNotify() {
    using namespace msg::REQUEST_NOTIFY_ID;
    registerNotifyHandler(USER_ID, onUserPush);
    registerNotifyHandler(TELEPORT_NOTIFY, onTeleportPush);
    registerNotifyHandler(COMMON_ID, onMapPush);
    registerNotifyHandler(COMMON_BEAN_ID, onBeansPush);
    registerNotifyHandler(KINGDOM_ID, onKingdomPush);
    registerNotifyHandler(ALLIANCE_MANAGE, onApplicationsPush);
    registerNotifyHandler(ALLIANCE_ID, onAlliancePush);
    registerNotifyHandler(REWARD_LIST, onRewardsPush);
    // A conflict only calls the subscribers. One of them, set up in RequestHelper::connect(),
    // turns off reconnecting, so that two devices do not keep pushing each other out.
    registerNotifyHandler(LOGIN_CONFILCT, [](const msg::CommonResp& news) {
        if (news.result() == 0) Pushes::tell(LOGIN_OTHER_DEVICE, news);
    });
}

}  // namespace RequestNotifyManager
