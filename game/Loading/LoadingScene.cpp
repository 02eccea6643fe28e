/*
 * Leads from the splash to the login. The splash waits three seconds, fades its pictures and calls
 * `goOn`, which opens the loading screen under a black box that fades away. `LoadingScene::show`
 * is also called directly, to begin the login anew, and picks the panel by the device and `way`.
 */
#include "game/Loading/LoadingScene.h"

#include <SDL_timer.h>

#include "engine/Action.h"
#include "engine/Constraints.h"
#include "engine/Sprite.h"
#include "engine/Stage.h"
#include "game/Core/CCSceneManager.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Loading/LoginPanel.h"
#include "platform/Phone.h"

namespace {

// The pictures stop at an opacity of about 0.13 and the black box starts at the other 0.87, so the
// brightness does not jump between the scenes.
constexpr float almostDark = 32 / 255.f;
Uint64 shownAt = 0;

// Shows the loading screen, fading in from the near black to which the splash has faded out.
void goOn() {
    LoadingScene::show();
    auto black = engine::make<engine::ColorBox>(engine::Color{0, 0, 0});
    auto* dark = CCSceneManager::getRunningScene()->add(black, UIViewLayer::TAG_LOADING_PANEL);
    engine::Constraints all;
    all.left = all.right = all.top = all.bottom = 0;
    dark->setConstraints(all);
    dark->setOpacity(1 - almostDark);
    dark->run(engine::sequence(engine::fadeTo(.3f, 0), engine::removeNode()));
}

class Splash : public Screen {
 public:
    Splash() : Screen("Splash") {}

 private:
    void setup() override {
        constexpr float fade = .75f;
        load("splash.lyt");
        timers.once(3, [this] {
            node("copyrightSprite").run(engine::fadeTo(fade, almostDark));
            node("splashSprite").run(engine::sequence(engine::fadeTo(fade, almostDark), engine::call(goOn)));
        });
    }
};

}  // namespace

void LoginSplashScene::show() {
    auto scene = engine::make<engine::Node>();
    CCSceneManager::show(scene, LOADING_SCENE);
    Screen::open<Splash>(*scene, 0);
}

double LoadingScene::seconds() { return (SDL_GetTicks64() - shownAt) / 1000.; }

void LoadingScene::show(Way way) {
    shownAt = SDL_GetTicks64();
    auto scene = engine::make<engine::Node>();
    CCSceneManager::show(scene, LOADING_SCENE);
    auto phone = platform::Phone::kind();
    // Android without `asksWho` gets its own panel. An iPhone gets `LoginPanel` with `asks` false,
    // which logs in without waiting for a tap.
    if (phone == platform::Phone::android && way != asksWho) Screen::open<LoginAndroidPanel>(*scene, 0);
    else Screen::open<LoginPanel>(*scene, 0, way == asksWho || phone == platform::Phone::desktop);
}
