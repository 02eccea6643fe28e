// The host of everything that stands on a scene: what lies above what, and the one way to open a page or a dialog.
//
//     UIViewLayer::open<PrisonPanel>(posId);
#pragma once

#include "game/Core/CCSceneManager.h"
#include "game/Core/Frame/Screen.h"

namespace UIViewLayer {

// Draw orders on a scene, whose own view has 0. Of two pages or two dialogs, the one opened later lies above.
enum Order {
    TAG_ANIMATION_LAYER = 10,
    TAG_TOP_LAYER = 100,
    TAG_HELP_LAYER = 110,
    TAG_TIMELIST_LAYER = 120,
    TAG_BOTTOM_LAYER = 130,
    TAG_PANEL_LAYER = 1000,
    TAG_BROADCAST_LAYER = 20000,  // the marquee
    TAG_MISSION_GUIDE = 20485,
    TAG_DIALOG_LAYER = 30000,
    TAG_GUIDE_LAYER = 34952,
    TAG_RADAR_LAYER = 36873,
    TAG_LOADING_PANEL = 45000,
    TAG_RELOAD_LAYER = 46000,
    TAG_NOTICE_LAYER = 50000,  // questions and notices, which may tell why the spinner goes on
    TAG_REWARD_LAYER = 60000,  // toasts, which nothing may hide
};

constexpr float barHeight = 250;  // the strip of function bar and chat, which stay in use below a page

void start();  // puts the screens behind what services announce

// False when no scene is there to hold it, or it is open already: a page then comes to the top as it is. One that is about
// something else stands beside it; of a dialog, there is only one.
bool present(std::shared_ptr<Screen> screen, PageKey key);

// For a page whose arguments do not say what it is about.
template <class T, class... Args>
T* openAbout(PageKey key, Args&&... args) {
    auto screen = Screen::make<T>(std::forward<Args>(args)...);
    return present(screen, std::move(key)) ? screen.get() : nullptr;
}
template <class T, class... Args>
T* open(Args&&... args) {
    PageKey key = PageKey::of(args...);
    return openAbout<T>(std::move(key), std::forward<Args>(args)...);
}

// Opens a part of the main screen that moves along from scene to scene.
void openPersistent(std::shared_ptr<Screen> screen, Order order);

template <class T>
void openPersistent(Order order) {
    openPersistent(std::make_shared<T>(), order);
}

}  // namespace UIViewLayer
