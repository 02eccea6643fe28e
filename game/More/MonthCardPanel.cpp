/*
 * Switches between two views: the offer with its price while no card is valid, and the next reward
 * with the remaining claims and times while one is. `refresh` chooses by a fresh `card()`, and
 * `offers` remembers which view was last shown. Buying and claiming are left to the helpers.
 */
#include "game/More/MonthCardPanel.h"

#include "game/Common/Goods.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/Numbers.h"
#include "game/Core/RewardTip.h"
#include "game/More/MonthCard/MonthCardHelper.h"
#include "game/Purchase/PackView.h"

using engine::Button, engine::Label;

namespace {

std::vector<Goods> rewardOf(int day) {
    const auto& items = rules::monthConfig.at(day).items;
    return goodsOf(std::vector<rules::Amount>(items.begin(), items.end()));
}

}  // namespace

void MonthCardPanel::setup() {
    load("moreFunctionMonth.lyt");
    Pack offer = MonthCardHelper::getMonthCardInfo();
    node<Label>("giftDesc").setText(GetLanByKey(offer.sellInfo.giftDesc));
    PackView::showPrice(layer(), offer);
    node<Button>("purchaseBtnSprite").onClick([this, offer] { PurchaseHelper::getListNo(offer); });
    node<Button>("getBtn").onClick([this] { claim(); });
}

void MonthCardPanel::refresh() {
    auto card = MonthCardHelper::card();
    for (const char* part : {"noPurchaseLabelNode", "purchaseBtnSprite"}) node(part).setVisible(!card.isValid());
    node("purchaseLabelNode").setVisible(card.isValid());
    node("getBtn").setVisible(card.canClaim());
    // With no claims left there is no next time to show, even if the card is still valid.
    node("nextTimeLabel").setVisible(card.claimsLeft() && !card.canClaim());
    if (!card.isValid()) return showOffer();

    // Lets `showOffer` log again when a later refresh returns to the offer.
    offers = false;
    showRewards(node("rewards"), rewardOf(card.nextDay()));
    // Measures from the card's own `now`, so both times below refer to the same moment.
    auto until = [&card](int64_t moment) { return CCTimeDate::secondToString(double(moment - card.now)); };
    node<Label>("restNumberLabel").setText(GetLanByKey("剩余次数:") + std::to_string(card.claimsLeft()));
    node<Label>("timeRemainingLabel").setText(GetLanByKey("军需补给剩余时间:") + until(card.endTime()));
    node<Label>("nextTimeLabel").setText(GetLanByKey("下次可领取时间:") + until(card.nextMidnight()));
}

void MonthCardPanel::showOffer() {
    showRewards(node("rewards"), PackView::contentsOf(MonthCardHelper::getMonthCardInfo()));
    std::string names;
    // The names of the first day's items stand for the daily reward in this text.
    for (const Goods& goods : rewardOf(1)) addToList(names, goods.name);
    node<Label>("continuousRewardLabel").setText(GetLanByKey("之后30天内,每天可领取:%s", names));
    // Logs once when the offer appears, not at each refresh while it stays.
    if (!std::exchange(offers, true)) PurchaseHelper::logFunnel(PurchaseHelper::BROWSED);
}

void MonthCardPanel::claim() {
    MonthCardHelper::getDayReward(whileOpen([](const std::vector<rules::Amount>& items) {
        RewardTipDialog::add(GetLanByKey("提示"), listOf(items), "item_60000.png");
    }));
}
