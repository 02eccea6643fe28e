// The mystery gift's button on the main screen, and its two dialogs: a countdown, and one to collect the gift.
#include "game/Common/Goods.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/Frame/Dialog.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/Numbers.h"
#include "game/Core/State.h"
#include "game/GameLayer/HudEntries.h"
#include "game/RandomReward/RandomRewardHelper.h"
#include "platform/SocketClient.h"

using namespace RandomRewardHelper;
using engine::Button, engine::Label;

namespace {

class CountdownPanel : public Dialog {
 public:
    CountdownPanel() : Dialog("CountdownPanel") {}

 private:
    void setup() override {
        load("randomRewardCountdown.lyt");
        node<Button>("okBtn").onClick([this] { close(); });
    }
    void refresh() override {
        if (getIsCanCollect()) return close();
        node<Label>("commonTipLabel")
            .setText(GetLanByKey("倒计时结束,你就可以获得这份神秘礼物!") + "\n" + CCTimeDate::secondToString(getLeftTime()));
    }
};

class RandomRewardPanel : public Dialog {
 public:
    RandomRewardPanel() : Dialog("RandomRewardPanel") {}

 private:
    void setup() override {
        load("randomReward.lyt");
        Goods goods = goodsOfItem(getRewardItem());
        showGoods(node("rewardIcon"), goods);
        node<Label>("commonTipLabel").setText(counted(goods.name, 1));
        node<Button>("collectBtn").onClick([this] { requestRandomReward(COLLECT, whileOpen([this] { close(); })); });
    }
};

Loaded<Timers> timeout;

void ask() {
    auto show = [] {
        if (CCPanelManager::getPanelNum() || CCDialogManager::getDialogNum()) return;  // the player has opened something else
        if (getIsCanCollect()) UIViewLayer::open<RandomRewardPanel>();
        else UIViewLayer::open<CountdownPanel>();
    };
    requestRandomReward(QUERY, atAnyTime(show));
}

// Asks the server, unless the countdown still runs: another device may have collected the gift, or the first request may have
// failed.
void open() {
    constexpr double UNTIL_BACK = 1;  // seconds; by then, a lost connection is often back
    if (isKnown() && !getIsCanCollect()) return void(UIViewLayer::open<CountdownPanel>());
    timeout->clear();
    if (platform::SocketClient::get().connected()) ask();
    else timeout->once(UNTIL_BACK, ask);
}

const HudEntry::Registration entry{{.name = "randomRewardNode",
                                    .open = open,
                                    .marked = getIsCanCollect,
                                    .left = [] { return isKnown() ? getLeftTime() : 0; },
                                    .level = 3,
                                    .log = LogProxy::RANDOM_REWARD,
                                    .logged = "random_reward"}};

}  // namespace
