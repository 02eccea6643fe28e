/*
 * Runs the bottom strip: it sets up the switch button, the scrolling function bar and the chat,
 * and adapts them on each refresh to the scene, the guide and the open pages. Taps on entries pass
 * through `open`, which clears the pages before the entry's own action runs. The static switches
 * `clickable` and `chatVisible` are set from outside and read here.
 */
#include "game/GameLayer/BottomLayer.h"

#include "engine/ScrollView.h"
#include "game/ChatRoom/ChatPanel.h"
#include "game/Core/CCSceneManager.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Data/LoadFunction.h"
#include "game/Data/NewbieGuide.h"
#include "game/GameLayer/GameLayerPanel.h"
#include "game/MainScene/MainScene.h"
#include "game/Map/GameMapView.h"

using engine::Button, engine::Node, engine::ScrollView;

// The layer may not exist yet when the data arrives, hence the check.
static const LoadFunction functionBar{LoadFunction::FUNCTION_BAR, [](auto&) {
                                          if (auto* layer = Screen::named("bottomLayer"))
                                              static_cast<BottomLayer*>(layer)->begin();
                                      }};

void BottomLayer::setup() {
    HudLayer::setup();
    Screen::open<ChatPanel>(node("chatNode"), 0);
    node<Button>("switchSprite").onClick([] { GameLayerPanel::switchScene(); });
    auto& bar = node<ScrollView>("mainPanelScrollview");
    bar.onTap([](engine::Vec2) { GameLayerPanel::closeAllPanel(); });

    // The arrow scrolls to the entries that do not fit, and from the end back to the start.
    auto atEnd = [&bar] { return bar.offset().x > bar.limit().x - 1; };
    auto& more = node<Button>("moreBtn");
    // The end has a tolerance of 1: with a limit of 400, an offset of 399.5 counts as the end, and
    // the tap scrolls back.
    more.onClick([&bar, atEnd] { atEnd() ? bar.scrollToStart(true) : bar.scrollToEnd(true); });
    bar.onScroll([&more, atEnd] { more.get("icon").setRotation(atEnd() ? 180 : 0); });
}

void BottomLayer::begin() {
    node<ScrollView>("mainPanelScrollview").scrollToStart();
    if (Screen* former = Screen::named("ChatPanel")) former->close();
    Screen::open<ChatPanel>(node("chatNode"), 0);
}

void BottomLayer::refresh() {
    HudLayer::refresh();
    node("chatNode").setVisible(chatVisible);
    bool locked = MainScene::guideStep() < THIRD_GUIDE_ID;
    node<ScrollView>("mainPanelScrollview").setLocked(locked);
    node("moreBtn").setVisible(!locked);

    // The button shows where a tap leads: from a page or the kingdoms to the scene below, or else between city and map.
    bool pages = GameLayerPanel::getOpenPanelNum();
    // In the city without pages, true differs from false: map. With a page over the city both are
    // true: city. Over the map it is the reverse. In the view of the kingdoms, it depends on
    // whether a map view exists to return to.
    bool toMap = CCSceneManager::getIsWorldScene() ? GameMapView::get() != nullptr : CCSceneManager::getIsMainScene() != pages;
    node<Button>("switchSprite").setPicture(toMap ? "main_bottom_map.png" : "main_bottom_city.png");
    if (!pages && !CCDialogManager::getDialogNum()) highlight("");
}

void BottomLayer::open(const HudEntry& entry) {
    GameLayerPanel::closeAllPanel();
    if (!clickable) return;
    // Has to follow the closing of the pages, because a refresh with no page or dialog open
    // removes the highlight. The refresh at the end does so too if the entry opened neither.
    highlight(entry.name);
    HudLayer::open(entry);
    refresh();
}

void BottomLayer::highlight(std::string_view entry) {
    for (auto& button : node<ScrollView>("mainPanelScrollview").content().children())
        button->get("highlight").setVisible(button->name() == entry);
}
