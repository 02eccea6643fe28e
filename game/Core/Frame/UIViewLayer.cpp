#include "game/Core/Frame/UIViewLayer.h"

#include <algorithm>

#include "engine/Constraints.h"
#include "engine/Stage.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/Frame/CommonTipDialog.h"
#include "game/Core/Frame/Tips.h"
#include "game/Core/SetHelper.h"
#include "game/Data/Hooks.h"

namespace {

// Returns the open screen that `screen` would duplicate, or nullptr.
Screen* twinOf(const Screen& screen) {
    auto& all = Screen::all();
    auto twin = std::find_if(all.rbegin(), all.rend(), [&screen](const Screen* other) {
        return other->name() == screen.name() && (screen.kind() != Screen::Kind::panel || other->key == screen.key);
    });
    return twin == all.rend() || screen.kind() == Screen::Kind::notice ? nullptr : *twin;
}

}  // namespace

bool UIViewLayer::present(std::shared_ptr<Screen> screen, PageKey key) {
    engine::Node* scene = CCSceneManager::getRunningScene();
    if (!scene) return false;
    screen->key = std::move(key);
    Screen::Kind kind = screen->kind();
    Screen* twin = twinOf(*screen);
    if (twin && kind != Screen::Kind::panel) return false;
    if (kind == Screen::Kind::panel) CCDialogManager::clearup();
    if (twin) {
        if (twin != CCPanelManager::top()) twin->raise(*scene);
        CCPanelManager::changed();
        return false;
    }
    int z = TAG_PANEL_LAYER;
    if (kind == Screen::Kind::dialog) z = TAG_DIALOG_LAYER;
    if (kind == Screen::Kind::notice) z = TAG_NOTICE_LAYER;
    try {
        Screen::start(screen, *scene, z);
    } catch (...) {  // closes the half-built screen, which may have no close button
        screen->close();
        throw;
    }
    if (kind == Screen::Kind::panel) CCPanelManager::changed();
    return true;
}

void UIViewLayer::start() {
    CommonTipDialog::start();
    openPersistent<Tips>(TAG_REWARD_LAYER);
    openPersistent<Marquee>(TAG_BROADCAST_LAYER);
    CCSceneManager::detachPersistent = [] {
        std::vector<engine::Ref<engine::Node>> layers;
        for (Screen* screen : Screen::all())
            if (screen->isPersistent()) layers.push_back(screen->layer().detach());
        return layers;
    };
    Hooks::getRecruitTime = [] { return int64_t(SetHelper::getRecruitTime()); };
}

void UIViewLayer::openPersistent(std::shared_ptr<Screen> screen, Order order) {
    auto layer = engine::make<engine::Node>();
    layer->setAnchor({0, 0});
    engine::Constraints filling;
    filling.left = filling.right = filling.top = filling.bottom = 0;
    layer->setSize(engine::Stage::get().size());
    layer->setConstraints(filling);
    Screen::start(std::move(screen), *layer, 0);
    CCSceneManager::addPersistentLayer(layer, order);
}
