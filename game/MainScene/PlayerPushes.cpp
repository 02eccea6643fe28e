/*
 * Registers the handlers for pushes that do not depend on the city's slots. They capture nothing,
 * so they hold no reference to the caller, and rewards reach their display through the
 * `showReward` hook. City::begin clears the same Pushes before it calls this, so a reload does not
 * double them.
 */
#include "game/MainScene/PlayerPushes.h"

#include "game/ClientLog/LogProxy.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/RewardTip.h"
#include "game/Data/Hooks.h"
#include "game/Data/UserData.h"
#include "game/Data/UserDevice.h"
#include "game/MainScene/MainScene.h"
#include "game/Request/RequestHelper.h"

void handlePlayerPushes(Pushes& pushes) {
    pushes.on(CALLBACK_TYPE::REWARD_BACK_LIST, [](const msg::RewardNotifyResp& rewards) {
        Hooks::removeAlliPanel();
        MainScene::showReward(rewards);
        LogProxy::sendFunnelLog(LogProxy::GOLD_SHOP_FUNNEL, 4);  // step 4: the goods have arrived
    });
    pushes.on(CALLBACK_TYPE::LOGIN_OTHER_DEVICE, [] {
        UserData::closeAllPanel();
        RequestHelper::endGame(GetLanByKey("您的账号在其他设备登录"));
    });
    pushes.on(CALLBACK_TYPE::PLATFORM_RECEIVER_GIFT, [] { RewardTip(rules::Notice::freeGiftReceived); });
}
