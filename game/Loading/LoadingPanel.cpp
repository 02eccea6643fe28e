#include "game/Loading/LoadingPanel.h"

#include <algorithm>
#include <map>

#include "engine/Action.h"
#include "engine/Blocker.h"
#include "engine/Touch.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/UIViewLayer.h"

using engine::Node;

namespace {

// The spinners by request index. One may close before the answer comes.
std::map<int, std::weak_ptr<LoadingPanel>> spinners;

// Heights of the top bars that are not blocked: of a page, and of the scenes by SCENE_TYPE.
constexpr float PAGE_BAR = 112, SCENE_BARS[] = {178, 100, 0, 122};

Screen* topmost(const Node& scene) {
    auto& all = Screen::all();
    auto top = std::find_if(all.rbegin(), all.rend(), [&scene](Screen* screen) {
        bool holds = screen->kind() == Screen::Kind::panel || screen->kind() == Screen::Kind::dialog;
        return holds && screen->layer().parent() == &scene;
    });
    return top == all.rend() ? nullptr : *top;
}

}  // namespace

// Also lets touches through to `wayOut`, the close button of the dialog below.
class LoadingPanel::Cover : public engine::Blocker {
 public:
    Cover() : Blocker({0, 0, 0, 26}) {}
    bool hit(engine::Vec2 local) const override {
        return Blocker::hit(local) && !(wayOut && wayOut->onScreen() && wayOut->worldBounds().contains(toWorld(local)));
    }
    engine::Weak<Node> wayOut;
};

void LoadingPanel::start() {
    RequestHelper::openLoading = [](int index, RequestHelper::LoadingMode mode) {
        RequestHelper::closeLoading(index);
        Node* scene = CCSceneManager::getRunningScene();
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
    cover = layer().make<Cover>();
    // A text field sends its request when the player touches another control, which must get the touch, too.
    if (mode == RequestHelper::ONLY_SPINNER) cover->letThrough({{0, 0, layer().size().w, layer().size().h}});
    if (mode == RequestHelper::HOLD_PAGE || mode == RequestHelper::ONLY_SPINNER) timers.once(0, [this] { attachToTop(); });
    load("loadingPanel.lyt");
    node("loadingSprite").run(engine::rotateBy(timeout, 360 * timeout));
    if (mode == RequestHelper::RECONNECTING) setReconnecting(true);
    layer().setOpacity(0);
    layer().run(engine::sequence(engine::wait(.2f), engine::fadeTo(.2f, 1)));
    if (mode != RequestHelper::HOLD_ALL) return;
    layer().run(engine::sequence(engine::wait(timeout),
                                 engine::call([] { RequestHelper::endGame(GetLanByKey("网络异常,请重新登录游戏")); })));
}

void LoadingPanel::attachToTop() {
    Node& scene = *layer().parent();
    Screen* host = topmost(scene);
    if (host) host->layer().add(layer().detach(), UIViewLayer::TAG_LOADING_PANEL);
    else layer().setZ(UIViewLayer::TAG_PANEL_LAYER - 1);  // pages opened later lie above the cover and can be used

    if (mode == RequestHelper::ONLY_SPINNER) return;
    auto [width, height] = layer().size();
    float bar = host ? PAGE_BAR : SCENE_BARS[scene.tag()];
    if (!host) cover->letThrough({{0, 0, width, UIViewLayer::barHeight}, {0, height - bar, width, bar}});
    else if (host->kind() == Kind::panel) cover->letThrough({{0, height - bar, width, bar}});
    else cover->wayOut = host->layer().find("closeBtn");
}

void LoadingPanel::setReconnecting(bool yes) {
    node("tipLabel").setVisible(yes);
    if (!yes) return;
    node("loadingSprite").stopActions();  // replaces the first rotation, which would end after `timeout`
    node("loadingSprite").run(engine::repeat([] { return engine::rotateBy(1, 360); }));
}
