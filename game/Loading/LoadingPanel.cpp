#include "game/Loading/LoadingPanel.h"

#include <map>

#include "engine/Action.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/Shield.h"
#include "game/Core/Frame/UIViewLayer.h"

namespace {

constexpr float topStrip = 124;

// Darkens the scene, and lets those touches through that the mode leaves to the screens below.
class Veil : public Shield {
 public:
    explicit Veil(RequestHelper::LoadingMode mode) : Shield({0, 0, 0, 26}), mode(mode) {}
    bool hit(engine::Vec2 at) const override {
        if (mode == RequestHelper::LOADING_MODE4) return false;
        return mode != RequestHelper::LOADING_MODE1 || (at.y > UIViewLayer::barHeight && at.y < size().h - topStrip);
    }

 private:
    RequestHelper::LoadingMode mode;
};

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
    layer().make<Veil>(mode)->setSize(layer().size());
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
