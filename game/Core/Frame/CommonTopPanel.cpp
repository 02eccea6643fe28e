/*
 * Builds the bar above a page and connects its buttons in frame(). The methods for the right end
 * change nodes of that layout, so they can only be called after frame().
 */
#include "game/Core/Frame/CommonTopPanel.h"

#include "engine/Sprite.h"
#include "game/Core/Frame/Effects.h"
#include "game/Core/Numbers.h"
#include "game/Data/UserData.h"

void CommonTopPanel::frame() {
    Panel::frame();
    load("commonPanel.lyt");
    // The bar must be loaded before this, because `content` is one of its nodes.
    setContent(node("content"));
    setTitle(title);
    node<engine::Button>("backBtn").onClick([this] {
        // Asks at each tap, so a page can change its answer while it is open.
        if (!isTyping()) goBack();
    });
    node<engine::Button>("commonBuySprite").onClick([this] {
        if (!isTyping()) buyGold();
    });
    letSparkle(node("commonBuySprite"));
}

void CommonTopPanel::refreshFrame() {
    node<engine::Label>("commonGoldNumberLabel").setText(numberAddThousandSeparator(double(UserData::getGold())));
}

void CommonTopPanel::setTitle(const std::string& text) { node<engine::Label>("commonTitleLabe").setText(text); }

void CommonTopPanel::showNothingRight() { node("commonBuySprite").setVisible(false); }

// Replaces the tap action from frame() with an empty one; the gold remains visible.
void CommonTopPanel::showGoldOnly() { node<engine::Button>("commonBuySprite").onClick({}); }

void CommonTopPanel::showButtonRight(const std::string& icon, std::function<void()> tapped) {
    showNothingRight();
    node<engine::Sprite>("cornerSprite").setPicture(icon);
    node("cornerBtn").setVisible(true);
    node<engine::Button>("cornerBtn").onClick(std::move(tapped));
}
