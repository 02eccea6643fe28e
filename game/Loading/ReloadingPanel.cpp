#include "game/Loading/ReloadingPanel.h"

#include "engine/Blocker.h"
#include "game/Core/Frame/UIViewLayer.h"

ReloadingPanel* ReloadingPanel::show() {
    if (Screen* old = Screen::named("ReloadingPanel")) old->close();
    auto panel = std::make_shared<ReloadingPanel>();
    Screen::start(panel, *CCSceneManager::getRunningScene(), UIViewLayer::TAG_RELOAD_LAYER);
    return panel.get();
}

void ReloadingPanel::setup() {
    layer().make<engine::Blocker>();
    load("forceLoadingPanel.lyt");
    onload(.1f);
}

void ReloadingPanel::onload(float delta) {
    value = std::min(1.f, value + delta);
    auto& bar = node<engine::Progress>("forceLoadingBar");
    bar.setValue(value);
    engine::Vec2 left = bar.parent()->toLocal(bar.toWorld({0, bar.size().h / 2}));
    node("starSprite").setPosition({left.x + bar.size().w * value, left.y});
}

void ReloadingPanel::offerRetry(std::function<void()> again) {
    auto& button = node<engine::Button>("retryBtn");
    button.setVisible(true);
    button.onClick(std::move(again));
}
