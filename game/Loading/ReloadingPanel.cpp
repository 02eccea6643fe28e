/*
 * Shows a progress bar that callers drive through static functions. These look the open panel up
 * by its screen name, so callers hold no pointer and late calls do nothing.
 */
#include "game/Loading/ReloadingPanel.h"

#include "engine/Blocker.h"
#include "game/Core/Frame/UIViewLayer.h"

namespace {
ReloadingPanel* current() { return static_cast<ReloadingPanel*>(Screen::named("ReloadingPanel")); }
}  // namespace

void ReloadingPanel::show() {
    onComplete();
    Screen::open<ReloadingPanel>(*CCSceneManager::getRunningScene(), UIViewLayer::TAG_RELOAD_LAYER);
}

void ReloadingPanel::onComplete() {
    if (auto* panel = current()) panel->close();
}

void ReloadingPanel::setup() {
    layer().make<engine::Blocker>();
    load("forceLoadingPanel.lyt");
    showValue();
}

void ReloadingPanel::onload(float delta) {
    auto* panel = current();
    if (!panel) return;
    // `delta` is added, not set: from .2, a delta of .5 gives .7, and another stops at 1.
    panel->value = std::min(1.f, panel->value + delta);
    panel->showValue();
}

void ReloadingPanel::showValue() {
    auto& bar = node<engine::ProgressBar>("forceLoadingBar");
    bar.setValue(value);
    // The star follows the bar's filled end: at width 300 and value .2, it stands 60 from the left
    // edge.
    engine::Vec2 left = bar.parent()->toLocal(bar.toWorld({0, bar.size().h / 2}));
    node("starSprite").setPosition({left.x + bar.size().w * value, left.y});
}

void ReloadingPanel::offerRetry(std::function<void()> again) {
    auto* panel = current();
    if (!panel) return;
    auto& button = panel->node<engine::Button>("retryBtn");
    button.setVisible(true);
    button.onClick(std::move(again));
}
