#include "game/Core/Frame/UIViewLayer.h"

#include "engine/Box.h"
#include "engine/Stage.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/Frame/CommonTipDialog.h"
#include "game/Core/Frame/Tips.h"
#include "game/Core/SetHelper.h"
#include "game/Data/Hooks.h"

bool UIViewLayer::host(std::shared_ptr<Screen> screen) {
    engine::Node* scene = CCSceneManager::getRunningScene();
    Screen::Kind kind = screen->kind();
    if (!scene || (kind != Screen::Kind::notice && Screen::named(screen->name()))) return false;
    if (kind == Screen::Kind::panel) CCDialogManager::clearup();
    int z = kind == Screen::Kind::notice ? TAG_NOTICE_LAYER : kind == Screen::Kind::dialog ? TAG_DIALOG_LAYER : TAG_PANEL_LAYER;
    try {
        Screen::start(screen, *scene, z);
    } catch (...) {  // what is half built may have no way out
        screen->close();
        throw;
    }
    if (kind == Screen::Kind::panel) CCPanelManager::changed();
    return true;
}

void UIViewLayer::start() {
    CommonTipDialog::start();
    travel<Tips>(TAG_REWARD_LAYER);
    travel<Marquee>(TAG_BROADCAST_LAYER);
    CCSceneManager::takeAlong = [] {
        std::vector<engine::Ref<engine::Node>> layers;
        for (Screen* screen : Screen::all())
            if (screen->insists()) layers.push_back(screen->layer().detach());
        return layers;
    };
    Hooks::getRecruitTime = [] { return int64_t(SetHelper::getRecruitTime()); };
}

void UIViewLayer::travel(std::shared_ptr<Screen> screen, Order order) {
    auto layer = engine::make<engine::Node>();
    layer->setAnchor({0, 0});
    engine::Box filling;
    filling.left = filling.right = filling.top = filling.bottom = 0;
    layer->setSize(engine::Stage::get().size());
    layer->hold(filling);
    Screen::start(std::move(screen), *layer, 0);
    CCSceneManager::travel(layer, order);
}
