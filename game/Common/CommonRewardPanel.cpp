// Shows delivered goods. Further deliveries wait until the dialog is closed.
#include <deque>

#include "game/Core/Frame/Dialog.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/Start.h"
#include "game/Core/State.h"
#include "game/MainScene/MainScene.h"
#include "game/Purchase/PackView.h"
#include "proto/reward.pb.h"

namespace {

// Deliveries in order of arrival, one entry for each dialog to come.
Loaded<std::deque<std::vector<Goods>>> waiting;
Loaded<Timers> turns;

void showNext();

class CommonRewardPanel : public Dialog {
 public:
    explicit CommonRewardPanel(std::vector<Goods> goods) : Dialog("CommonRewardPanel"), goods(std::move(goods)) {}

 private:
    bool isPersistent() const override { return true; }
    void setup() override {
        load("purchasedTipPanel.lyt");
        PackView::showList(node("itemRewardNode"), goods);
        node<engine::Button>("puchasedBtn").onClick([this] { close(); });
    }
    void closed() override { turns->once(0, showNext); }  // later, because all dialogs may be closing now

    const std::vector<Goods> goods;
};

void showNext() {
    // The entry leaves the queue only if its dialog did open. Otherwise it stays in front, and the
    // next closing or delivery tries again. The test for empty comes first, because front() needs
    // an element.
    if (!waiting->empty() && UIViewLayer::open<CommonRewardPanel>(waiting->front())) waiting->pop_front();
}

// Puts all goods of one message into one entry. goodsOf() drops gold and resources with an amount
// of 0, whereas chests and items are appended after that filter.
void showReward(const msg::RewardNotifyResp& news) {
    // The values go by position: food, wood, oil, steel, cash.
    rules::Resources resources{double(news.food()), double(news.wood()), double(news.oil()), double(news.steel()),
                               double(news.cash())};
    auto goods = goodsOf(rules::Reward{.gold = news.gold(), .resources = resources});
    for (const auto& chests : news.chest_reward()) goods.push_back(PackView::goodsOfChest(chests.id(), chests.num()));
    for (const auto& item : news.items())
        if (item.item() != rules::HIGH_CASINO_MODE && item.item() != rules::GIFT_MODE)
            goods.push_back(goodsOfItem(item.item(), item.item_num()));
    // Even a delivery that can be shown at once passes through the queue, so it can't overtake
    // those that wait.
    waiting->push_back(std::move(goods));
    showNext();
}

const Start start{[] { MainScene::showReward = showReward; }};

}  // namespace
