// Opens all pages and dialogs, and defines what lies above what on a scene.
//
//     UIViewLayer::open<PrisonPanel>(posId);
#pragma once

#include "game/Core/CCSceneManager.h"
#include "game/Core/Frame/Screen.h"

namespace UIViewLayer {

// Draw orders on a scene, whose own content has 0. Of two pages or two dialogs, the newer one lies above.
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
    TAG_NOTICE_LAYER = 50000,  // questions and notices; above the spinner, which they may explain
    TAG_REWARD_LAYER = 60000,  // toasts, above everything else
};

constexpr float barHeight = 250;  // height of the function bar and the chat, which stay usable below a page

void start();  // opens the toasts and the marquee, and fills the hooks for dialogs and scenes

// Opens a screen. Returns false if there is no scene, or if the screen is open already: a page then comes to the top unchanged.
// Pages are the same if name and key are equal, dialogs if the name is. Notices always open.
bool present(std::shared_ptr<Screen> screen, PageKey key);

// Opens a page that is identified by `key` instead of its arguments.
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

// Opens a screen as a persistent layer; see CCSceneManager.h.
void openPersistent(std::shared_ptr<Screen> screen, Order order);

template <class T>
void openPersistent(Order order) {
    openPersistent(std::make_shared<T>(), order);
}

}  // namespace UIViewLayer
