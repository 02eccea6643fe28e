/*
 * One table drives the whole page. `setup` turns its rows into tab buttons, `showViewByIndex`
 * opens a screen or switches to it, and `refresh` updates the dots. The functions behind the dots
 * also decide whether the entry in the HUD is marked. `tabs` is filled once, in `setup`; the click
 * handlers hold positions in it, so its order must not change afterwards.
 */
#include "game/More/MorePanel.h"

#include <algorithm>
#include <map>

#include "engine/Layout.h"
#include "game/Casino/CasinoPanel.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/System.h"
#include "game/Data/UserRewards.h"
#include "game/GameLayer/HudEntries.h"
#include "game/More/AnswerQuestion/AnswerAccessPanel.h"
#include "game/More/AnswerQuestion/AnswerDataHelper.h"
#include "game/More/CodePanel.h"
#include "game/More/Investion/InvestPanel.h"
#include "game/More/MonthCard/MonthCardHelper.h"
#include "game/More/MonthCardPanel.h"
#include "game/Purchase/AccumulatePanel.h"
#include "rules/Prizes.h"

using engine::Button, engine::Node, engine::Sprite;

namespace {

// These values are also the keys of `rules::btnIcon`, so they cannot be renumbered here alone. 5
// has no tab.
enum { MONTH_CARD = 1, ACCUMULATE, LOTTERY, QUIZ, INVEST = 6, CODE, PLACEHOLDER };

template <class T>
Screen* part(Node& area) {
    return Screen::open<T>(area, 0);
}

// Adds a day at both ends: an event from day 10 to day 20 has its tab from day 9 to day 21.
bool isShowInvest() {
    double now = System::getEpochTime();
    return now >= double(UserData::getInvestStartTime() - CCTimeDate::DAY) &&
           now <= double(UserData::getInvestEndTime() + CCTimeDate::DAY);
}
bool isShowCode() { return rules::constant(rules::Constant::activationCodeEnable) == 1; }

// Null functions have a meaning: without `open`, a tap only says that the feature is yet to come;
// without `waits`, the tab has no dot; without `shown`, the tab is there unconditionally.
struct Feature {
    const char* name;  // of its button
    Screen* (*open)(Node& area) = nullptr;
    bool (*waits)() = nullptr;
    bool (*shown)() = nullptr;
};
const std::map<int, Feature> features = {
    {MONTH_CARD, {"monthCardTab", part<MonthCardPanel>, MonthCardHelper::canClaimMonthCardReward}},
    {ACCUMULATE, {"accumulateTab", part<AccumulatePanel>, UserData::canClaimAccumulateReward}},
    {LOTTERY, {"lotteryTab", part<CasinoPanel>, UserData::hasFreeCasino}},
    {QUIZ, {"quizTab", part<AnswerAccessPanel>, AnswerDataHelper::canJoinQuestionEvent}},
    {INVEST, {"investTab", part<InvestPanel>, UserData::canInvest, isShowInvest}},
    {CODE, {"codeTab", part<CodePanel>, nullptr, isShowCode}},
    {PLACEHOLDER, {"placeholderTab"}},
};

bool hasReward() {
    return std::any_of(features.begin(), features.end(), [](auto& each) { return each.second.waits && each.second.waits(); });
}

const HudEntry::Registration entry{
    {.name = "casinoSprite", .open = [] { UIViewLayer::open<MorePanel>(); }, .marked = hasReward, .level = 4}};

}  // namespace

MorePanel::MorePanel() : CommonTopPanel("MorePanel", GetLanByKey("更多功能")) {}

void MorePanel::setup() {
    load("moreFunctionMainPanel.lyt");
    // Sorts by the configured order. A multimap keeps features with equal order, and leaves them
    // in the order of their ids.
    std::multimap<int, int> byOrder;
    for (const auto& [id, feature] : features)
        if (!feature.shown || feature.shown()) byOrder.emplace(rules::btnIcon.at(id).order, id);
    Node& strip = node("moreFuncBtnScrollView");
    for (auto [order, id] : byOrder) {
        auto& button = strip.add(engine::Layout::load("moreFunctionBtnUnit.lyt", strip.size()))->get<Button>("moreFuncBtnSprite");
        button.setName(features.at(id).name);
        button.get<Sprite>("moreFuncIconSprite").setPicture(rules::btnIcon.at(id).icon);
        // Captures the position before `push_back`, so it is that of the new tab. A pointer to the
        // tab would break when the vector grows.
        button.onClick([this, position = tabs.size()] { showViewByIndex(position); });
        tabs.push_back({id, &button});
    }
    // Needs at least one tab, which the rows without `shown` guarantee.
    showViewByIndex(0);
}

void MorePanel::closed() {
    for (Tab& tab : tabs)
        if (tab.screen) tab.screen->close();
}

void MorePanel::showViewByIndex(size_t position) {
    Tab& chosen = tabs[position];
    auto open = features.at(chosen.id).open;
    // Returns before anything changes, so the previous tab stays lit and its screen visible.
    if (!open) return commonDialog2(GetLanByKey("提示"), GetLanByKey("暂未开启,敬请期待"));
    // Opens a screen once and keeps it; later switches only change its visibility.
    if (!chosen.screen) chosen.screen = open(node("moreFuncScrollView"));
    node<Sprite>("moreFuncBgSprite").setPicture(rules::btnIcon.at(chosen.id).backGround, true);
    for (Tab& tab : tabs) {
        tab.button->setPicture(&tab == &chosen ? "more_func_btn_light.png" : "more_func_btn_down.png", true);
        if (tab.screen) tab.screen->layer().setVisible(&tab == &chosen);
        // The hidden casino still exists, so its action has to be ended explicitly. The cast
        // relies on the lottery's row opening a `CasinoPanel`.
        if (tab.screen && tab.id == LOTTERY && &tab != &chosen) static_cast<CasinoPanel*>(tab.screen)->endAction();
    }
}

void MorePanel::refresh() {
    for (Tab& tab : tabs) {
        auto waits = features.at(tab.id).waits;
        tab.button->get("moreBtnTip").setVisible(waits && waits());
    }
}
