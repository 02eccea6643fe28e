#include "game/Loading/LoadingPanel.h"

#include <map>

#include "engine/Action.h"
#include "engine/Blocker.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/UIViewLayer.h"

namespace {

constexpr float topStrip = 124;

// Where the mode leaves touches to the screens below.
std::vector<engine::Rect> openPlaces(RequestHelper::LoadingMode mode, engine::Size scene) {
    if (mode == RequestHelper::LOADING_MODE4) return {{0, 0, scene.w, scene.h}};
    if (mode != RequestHelper::LOADING_MODE1) return {};
    return {{0, 0, scene.w, UIViewLayer::barHeight}, {0, scene.h - topStrip, scene.w, topStrip}};
}

// By request. A spinner may go before its request does, with the scene on which it stands.
std::map<int, std::weak_ptr<LoadingPanel>> spinners;

}  // namespace

void LoadingPanel::start() {
    RequestHelper::openLoading = [](int index, RequestHelper::LoadingMode mode) {
        engine::Node* scene = CCSceneManager::getRunningScene();
        if (!scene) return;
        auto panel = std::make_shared<LoadingPanel>(mode);
        spinners[index] = panel;
        Screen::start(panel, *scene, UIViewLayer::TAG_LOADING_PANEL);
    };
    RequestHelper::closeLoading = [](int index) {
        if (auto panel = spinners[index].lock()) panel->close();
        spinners.erase(index);
    };
    RequestHelper::setReconnecting = [](bool yes) {
        for (auto& [index, panel] : spinners)
            if (auto shown = panel.lock()) shown->setReconnecting(yes);
    };
}

void LoadingPanel::setup() {
    layer().make<engine::Blocker>(engine::Color{0, 0, 0, 26})->letThrough(openPlaces(mode, layer().size()));
    load("loadingPanel.lyt");
    node("loadingSprite").run(engine::rotateBy(timeout, 360 * timeout));
    if (mode == RequestHelper::LOADING_MODE3) setReconnecting(true);
    layer().setOpacity(0);
    layer().run(engine::sequence(engine::wait(.2f), engine::fadeTo(.2f, 1)));
    if (mode != RequestHelper::LOADING_MODE2) return;
    layer().run(engine::sequence(engine::wait(timeout), engine::call([] {
                                     commonDialog3(GetLanByKey("提示"), GetLanByKey("网络异常,请重新登录游戏"),
                                                   RequestHelper::relogin);
                                 })));
}

void LoadingPanel::setReconnecting(bool yes) {
    node("tipLabel").setVisible(yes);
    if (!yes) return;
    node("loadingSprite").stopActions();  // for as long as it takes
    node("loadingSprite").run(engine::repeat([] { return engine::rotateBy(1, 360); }));
}
