/*
 * Fills the top bar and the buttons around the city. `setup` starts what runs by itself: the
 * fades, the timer of the arrow and the turning event button. `refresh` then writes the current
 * values, one block after the other. The two sides share `event`, the index of the event kind on
 * show, which the animation advances and `showEvent` reads, and `opened`, the moment from which
 * the offers take turns.
 */
#include "game/GameLayer/TopLayer.h"

#include "engine/Action.h"
#include "engine/Blocker.h"
#include "engine/Layout.h"
#include "engine/Sprite.h"
#include "game/Commader/CommaderHelper.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/Frame/Effects.h"
#include "game/Core/Numbers.h"
#include "game/Core/System.h"
#include "game/Data/BuildingResDataHelper.h"
#include "game/Data/CommaderData.h"
#include "game/Data/UserData.h"
#include "game/Data/UserRewards.h"
#include "game/Data/VitalityHelper.h"
#include "game/Event/EventRows.h"
#include "game/MissionGuide/MissionGuideHelper.h"
#include "game/NewbieGuide/Guide.h"
#include "game/NewbieGuide/GuideController.h"
#include "game/VIP/VIPPanel.h"
#include "rules/Commander.h"

using engine::Label, engine::ProgressBar, engine::Sprite;

namespace {

constexpr engine::Color white{255, 255, 255}, red{255, 106, 85};

void write(Label& label, const std::string& text, engine::Color color) {
    label.setText(text);
    label.setColor(color);
}

// A kind of event and its picture. The event button shows one kind after the other.
struct EventSign {
    EventKind kind;
    const char* icon;
};
// The event button goes through the entries in this order. The picture of the first one has to
// come from the layout, because `turnEvents` sets a picture only when it moves on.
constexpr EventSign eventSigns[] = {{SOLO_EVENT, "main_right_icon_3.png"},
                                    {ALLIANCE_EVENT, "main_right_icon_6.png"},
                                    {KINGDOM_EVENT, "main_right_icon_8.png"},
                                    {HELL_EVENT, "main_right_icon_9.png"}};

// Whether the arrow of a quest or a step of the tutorial is already open.
bool isGuided() { return MissionGuideHelper::hasArrow() || Screen::named(Guide::NAME); }

}  // namespace

void TopLayer::setup() {
    HudLayer::setup();
    node("topNode").add(engine::make<engine::Blocker>(), -1);  // blocks taps beside the buttons, which would reach the city below
    opened = System::getEpochTime();
    turnEvents();
    node<engine::Button>("offerBtn").onClick([] { hudEntry("buySprite").tap(); });
    CCEffectAction::runJumpAction(node("freeGoldSprite"));

    // The arrow at the suggested quest appears for five seconds, then pauses for five. It stays away while the player is busy.
    auto& arrow = node("missionGuideArrow");
    arrow.setVisible(false);
    timers.every(5, [&arrow] {
        // A visible arrow is hidden at the next tick in any case; a hidden one appears only if no
        // guide, panel or dialog is open at that moment.
        bool busy = isGuided() || CCPanelManager::getPanelNum() || CCDialogManager::getDialogNum();
        arrow.setVisible(!arrow.visible() && !busy);
    });
    arrow.run(engine::repeat([] { return sequence(engine::scaleTo(1, {.65f, .65f}), engine::scaleTo(.8f, {.8f, .8f})); }));
    node("skillTip").run(engine::repeat([] { return sequence(engine::fadeTo(1, 0), engine::wait(.5f), engine::fadeTo(1, 1)); }));
}

void TopLayer::refresh() {
    HudLayer::refresh();
    showCommander();
    showStocks(layer());
    node<Label>("powerScoreLabel").setText(numberAddThousandSeparator(double(UserData::getPower())));
    showVip();
    showTruce();
    showEvent();
    showOffer();
    // The timer looks only every five seconds, so the arrow is also hidden here, as soon as a
    // refresh finds another guide open.
    if (isGuided()) node("missionGuideArrow").setVisible(false);
}

void TopLayer::showCommander() {
    auto& portrait = node<engine::Button>("playerAvatarIconSprite");
    portrait.setPicture(
        CommaderData::heroIsKilled() ? "main_top_commander_icon_3.png" : CommaderHelper::smallAvatar(CommaderData::getHeroId()),
        true);
    node("prisonTip").setVisible(CommaderData::heroIsCaught());
    node("skillTip")
        .setVisible(CommaderData::getFreeSkillPoint() > 0 && !CommaderData::heroIsCaught() && !CommaderData::heroIsKilled());
    node<Label>("playerLevelLabel").setText(std::to_string(CommaderData::getLevel()));

    // There is no row after the highest level, and the bar is then full. Otherwise 30 points with
    // 120 in the next level's row give .25. The lower bound of 1 prevents a division by zero.
    const auto* next = rules::playerExp.find(CommaderData::getLevel() + 1);
    node<ProgressBar>("expBar").setValue(next ? float(double(CommaderData::getExp()) / double(std::max<int64_t>(1, next->exp)))
                                              : 1);
    node<ProgressBar>("vitalityBar").setValue(float(VitalityHelper::getPercent()));
}

void TopLayer::showStocks(engine::Node& bar) {
    // Each name is a child of the bar with a label `amount` of its own. The method is static and
    // takes everything from `bar`, so another layout can use it if it has the same names.
    for (auto [name, amount] : {std::pair{"food", UserData::getFood()},
                                {"wood", UserData::getWood()},
                                {"oil", UserData::getOil()},
                                {"steel", UserData::getSteel()},
                                {"cash", UserData::getCash()}})
        bar.get(name).get<Label>("amount").setText(getDisplay(double(amount)));

    auto food = BuildingResDataHelper::getUpdateDataByResIndex(rules::RES_NUM::food);
    // While upkeep exceeds income, the parity of the current second picks the colour: red at
    // second 1001, white at 1002. The blinking therefore depends on regular refreshes.
    bool blinks = food.inCome < food.upkeep && int64_t(System::getEpochTime()) % 2;
    bar.get("food").get<Label>("amount").setColor(blinks ? red : white);

    bar.get<Label>("goldNumberLabel").setText(numberAddThousandSeparator(double(UserData::getGold())));
}

void TopLayer::showVip() {
    auto [picture, level, color] = VIPPanel::badge();
    node<engine::Button>("vipSprite").setPicture(picture, true);
    write(node<Label>("mainTopVipFont"), level, color);
}

void TopLayer::showTruce() {
    const HudEntry& boosts = hudEntry("buffIBgSprite");
    // An entry may come without the function `left`, so it is tested before the call.
    bool truce = boosts.left && boosts.left() > 0;
    node<Sprite>("buffIconSprite").setPicture(truce ? "main_right_icon_7.png" : "main_right_icon_1.png");
}

void TopLayer::turnEvents() {
    auto& icon = node<Sprite>("eventIconSprite");
    // One kind takes nine seconds: 1.5 to fade out, 1.5 to fade in and 6 of rest. The call stands
    // between the fades, so that picture and text change while the icon is invisible.
    icon.run(engine::repeat([this, &icon] {
        auto turn = engine::call([this, &icon] {
            // After the last of the four entries, (3 + 1) % 4 leads back to the first.
            event = (event + 1) % int(std::size(eventSigns));
            icon.setPicture(eventSigns[event].icon);
            showEvent();
        });
        return sequence(engine::fadeTo(1.5f, 0), turn, engine::fadeTo(1.5f, 1), engine::wait(6));
    }));
    // The label fades in the same rhythm as the icon, which hides the change of its text as well.
    // Keep the durations of both sequences equal.
    node("eventTimeLabel").run(engine::repeat([] {
        return sequence(engine::fadeTo(1.5f, 0), engine::fadeTo(1.5f, 1), engine::wait(6));
    }));
}

void TopLayer::showEvent() {
    // Runs at each refresh and also at each turn of the icon, so that the text belongs to the new
    // picture at once and does not wait for the next refresh.
    EventKind kind = eventSigns[event].kind;
    auto& label = node<Label>("eventTimeLabel");
    label.parent()->setVisible(EventData::get(kind).status != NO_EVENT_DATA);  // the parent is the label's background
    if (auto phase = EventHelper::phaseOf(kind)) EventRows::showPhase(label, *phase);
    else write(label, GetLanByKey("当前无活动"), white);  // also for events that are missing in the tables
}

// Shows each offer for ten seconds.
void TopLayer::showOffer() {
    // The list stays empty during the tutorial and until the reward for the first payment is
    // claimed, which hides the button.
    auto all = GuideController::isGuide() || !UserData::hasFirstPayRewardClaimed() ? std::vector<Offer>() : offers();
    auto& button = node<engine::Button>("offerBtn");
    button.setVisible(!all.empty());
    if (all.empty()) return;
    // The time since `setup` picks the offer: with three offers, 47 seconds give 4 % 3, the second
    // one. The remainder keeps the index in range when the number of offers changes, and the
    // return above keeps the divisor from being 0.
    const Offer& offer = all[size_t((System::getEpochTime() - opened) / 10) % all.size()];
    button.setPicture(offer.picture);
    node<Label>("goldEventTimeLabel").setText(CCTimeDate::secondToString(offer.endTime - System::getEpochTime()));
}
