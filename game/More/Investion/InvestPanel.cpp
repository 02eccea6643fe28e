/*
 * Shows the state of the investment and plays the income of a new one. After the checks in
 * `invest`, the answer starts `roll`, whose first column ends in `finish`; this counts up the
 * gold, lets coins fly and requests fresh data. `rolling` spans all of that and keeps `refresh`
 * from showing the new gold too early. `coming` holds the income until the counter has shown it.
 */
#include "game/More/Investion/InvestPanel.h"

#include <cmath>

#include "engine/Action.h"
#include "engine/Layout.h"
#include "game/Common/Goods.h"
#include "game/Common/Price.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/Effects.h"
#include "game/Core/Numbers.h"
#include "game/Core/RewardTip.h"
#include "game/Core/System.h"
#include "game/Data/UserData.h"
#include "game/Data/UserRewards.h"
#include "game/More/Investion/InvestHelper.h"
#include "game/Request/RequestHelper.h"
#include "proto/reward.pb.h"
#include "rules/Kingdoms.h"

using namespace engine;

namespace {

// Result numbers for `showErrorTip`, used here for refusals that need no request.
enum { allRebuilt = 2101, windowClosed = 2102 };
constexpr int COLUMNS = 6, COINS = 8;
constexpr float ROW = 180, COUNT_UP = 2, FLIGHT = 1;
constexpr Color green{0, 255, 0}, red{255, 0, 0}, ending{249, 87, 54};

int64_t nextPrice() { return rules::rebuildCity.at(UserData::getValidInvestLevel()).needMoney; }

// Rolls one column of the counter: with each step, the next digit replaces the shown one. The steps become slower.
Ref<Action> rollColumn(int column, int stop) {
    // Columns start from the right: column 6 waits 0.03 seconds, column 1 waits 0.18.
    std::vector<Ref<Action>> steps{wait(float(COLUMNS + 1 - column) * .03f)};
    // The last step ends on the digit `stop % 10`: a stop of 47 takes 46 steps and leaves 7 on
    // show.
    for (int step = 1; step < stop; ++step) {
        auto sink = [step](Node& reel, float share) {
            // At the end of a step, the reel jumps back to 0 with the next digit in `shown`, so
            // the following step starts from the same position.
            bool through = share >= 1;
            std::string digit = std::to_string(step % 10), next = std::to_string((step + 1) % 10);
            reel.get<Label>("shown").setText(through ? next : digit);
            reel.get<Label>("coming").setText(through ? "" : next);
            reel.setPosition({0, through ? 0 : -ROW * share});
        };
        steps.push_back(tween(step == 1 ? .005f : .005f + float(step) * (.0005f + .0002f * float(column)), sink));
    }
    return sequence(std::move(steps));
}

}  // namespace

void InvestPanel::setup() {
    load("moreFunctionRebuild.lyt");
    node<Button>("rebuildBtn").onClick([this] { invest(); });
    InvestHelper::getInvestInfo();
}

void InvestPanel::closed() {
    AudioProxy::stopEffect(sound);
    // Still set if the page closes while the counter rolls. The gold has been added already, so a
    // dialog only reports it.
    if (!coming) return;
    Goods gold = goodsOfResource(0, coming);
    RewardTipDialog::add(GetLanByKey("提示"), GetLanByKey("获得{1s}", counted(gold.name, double(coming))), gold.icon);
}

void InvestPanel::refresh() {
    bool begun = !UserData::investNotBegin();
    // Counts to the end once the investment has begun, and to its start before that.
    double left = double(begun ? UserData::getInvestEndTime() : UserData::getInvestStartTime()) - System::getEpochTime();
    auto& time = node<Label>("restTimeLabel");
    time.setText(begun && !UserData::isInvestActive() ? GetLanByKey("已结束") : CCTimeDate::secondToString(left));
    setTextColor(time, begun ? ending : green);
    node<Label>("rebuildTimeLabel").setText(begun ? GetLanByKey("结束剩余时间:") : GetLanByKey("开始剩余时间:"));
    node("rebuildBtn").setVisible(begun);
    node("needGoldSprite").setVisible(!rolling && !UserData::isInvestLevelFull());
    // While rolling, `roll` and `finish` control the gold label; `updateGold` would reveal the
    // income.
    if (rolling) return;

    const auto& investors = UserData::getInvestList();
    node("noInvestorLabel").setVisible(investors.empty());
    for (int line = 0; line < std::min(3, investors.size()); ++line) {
        const auto& investor = investors[line];
        node<Label>("broadcastLabel" + std::to_string(line + 1))
            .setText(GetLanByKey("%s 获得 %s 金币", getAbbr(investor.alliance_abbr()) + investor.name(),
                                 numberAddThousandSeparator(double(investor.point()))));
    }
    updateGold();
}

void InvestPanel::updateGold() {
    node<Label>("needGoldLabel").setText(numberAddThousandSeparator(double(nextPrice())));
    auto& gold = node<Label>("restGoldLabel");
    gold.setText(numberAddThousandSeparator(double(UserData::getGold())));
    setTextColor(gold, UserData::getGold() >= nextPrice() ? green : red);
}

void InvestPanel::invest() {
    if (rolling) return;
    if (!UserData::isInvestActive()) return RequestHelper::showErrorTip(windowClosed);
    if (UserData::isInvestLevelFull()) return RequestHelper::showErrorTip(allRebuilt);
    if (ensureGold(nextPrice())) InvestHelper::invest(whileOpen([this](int64_t income) { roll(income); }));
}

// Sets `rolling` before `refresh`, which then hides the price and leaves the gold alone.
void InvestPanel::roll(int64_t income) {
    constexpr int turns[COLUMNS] = {120, 100, 80, 60, 50, 40};
    rolling = true;
    coming = income;
    refresh();
    // The player's gold includes the income already. With 10000 gold, a price of 3000 and an
    // income of 4000, it is 11000; the label shows 7000 until `finish` counts up to 11000.
    node<Label>("restGoldLabel").setText(numberAddThousandSeparator(double(UserData::getGold() - income)));
    sound = AudioProxy::playEffect(AudioConfig::rebuildCity);
    int64_t rest = std::max<int64_t>(0, income);
    // Goes from the units in column 6 to the left. The turns are multiples of 10, so they do not
    // change the final digit: for 1234, columns 6 to 3 stop at 4, 3, 2 and 1, and the others at 0.
    for (int column = COLUMNS; column >= 1; --column, rest /= 10) {
        auto action = rollColumn(column, turns[column - 1] + int(rest % 10));
        // Just one column carries the call, so `finish` runs once per investment.
        if (column == 1) action = sequence(action, call([this, income] { finish(income); }));
        node("number" + std::to_string(column)).run(action);
    }
}

void InvestPanel::finish(int64_t income) {
    // The counter has shown the income, so `closed` need not report it any more.
    coming = 0;
    auto gold = double(UserData::getGold());
    CCLabelMagicAction::run(node<Label>("restGoldLabel"), COUNT_UP, gold - double(income), gold);
    flyCoins();
    InvestHelper::getInvestInfo();
    // `rolling` lasts until the gold has been counted up; an earlier `refresh` would overwrite the
    // moving number.
    timers.once(COUNT_UP, [this] {
        rolling = false;
        refresh();
    });
}

void InvestPanel::flyCoins() {
    Node &content = node("contentNode"), &purse = node("rebuildGoldSprite");
    // Start and target are converted to the coordinates of `content`, the parent of the coins.
    Vec2 to = content.toLocal(purse.worldBounds().middle());
    for (int i = 1; i <= COINS; ++i) {
        // The sine of the square scatters the coins by up to 20 to either side: about 17 to the
        // right for the first, 15 to the left for the second.
        Vec2 from = content.toLocal(node("scissor").worldBounds().middle()) + Vec2{20 * std::sin(float(i * i)), 0};
        Node& coin = *content.add(Layout::load("rssAnimation.lyt", content.size()), 1);
        coin.setPosition(from);
        coin.setOpacity(0);
        auto flight =
            parallel(fadeTo(.05f, 1), scaleTo(FLIGHT, {.8f, .8f}), bezierTo(FLIGHT, from + Vec2{0, 100}, to + Vec2{0, 50}, to));
        auto land = call([&purse] { purse.run(sequence(scaleTo(.1f, {1.2f, 1.2f}), scaleTo(.1f, {1, 1}))); });
        // Coins leave 0.25 seconds apart, so the eighth starts after 2 seconds and lands after 3.
        coin.run(sequence(wait(.25f * float(i)), flight, land, removeNode()));
    }
}
