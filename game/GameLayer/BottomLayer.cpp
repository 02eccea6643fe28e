#include "game/GameLayer/BottomLayer.h"

#include "engine/ScrollView.h"
#include "game/ChatRoom/ChatPanel.h"
#include "game/Core/CCSceneManager.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Data/NewbieGuide.h"
#include "game/GameLayer/GameLayerPanel.h"
#include "game/MainScene/MainScene.h"

using engine::Button, engine::Node, engine::ScrollView;

void BottomLayer::setup() {
    HudLayer::setup();
    Screen::open<ChatPanel>(node("chatNode"), 0);
    node<Button>("switchSprite").onClick([] { GameLayerPanel::switchScene(); });
    node<ScrollView>("mainPanelScrollview").onTap([](engine::Vec2) { GameLayerPanel::closeAllPanel(); });
}

void BottomLayer::refresh() {
    HudLayer::refresh();
    node("chatNode").setVisible(chats);
    node<ScrollView>("mainPanelScrollview").setLocked(MainScene::guideStep() < THIRD_GUIDE_ID);

    // The button shows where a tap leads: from a page back to where the player is.
    bool pages = GameLayerPanel::getOpenPanelNum(), toMap = CCSceneManager::getIsMainScene() != pages;
    node<Button>("switchSprite").setPicture(toMap ? "main_bottom_map.png" : "main_bottom_city.png");
    if (!pages && !CCDialogManager::getDialogNum()) highlight("");
}

// Whatever is open makes way first.
void BottomLayer::open(const HudEntry& entry) {
    GameLayerPanel::closeAllPanel();
    if (!clickable) return;
    highlight(entry.name);
    HudLayer::open(entry);
    refresh();
}

void BottomLayer::highlight(std::string_view entry) {
    for (auto& button : node<ScrollView>("mainPanelScrollview").content().children())
        button->find("highlight")->setVisible(button->name() == entry);
}
