/*
 * Finds and closes pages in the shared list of open screens and hides whatever a page covers.
 * `changed` rearranges each scene of the stage and then tells the one listener. Functions that
 * close several pages in one walk use a copy of the list, since close() alters the original.
 */
#include "game/Core/Frame/CCPanelManager.h"

#include <algorithm>

#include "engine/Blocker.h"
#include "engine/Stage.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/Frame/Panel.h"

namespace {
std::function<void()> listener;
bool isPanel(const Screen* screen) { return screen->kind() == Screen::Kind::panel; }

// Hides the older pages and the scene's content once a page covers them. A plain colour fills what the page leaves free.
void arrange(engine::Node& scene) {
    // A page at a negative y does not cover anything yet, so the one below it stays visible. With
    // pages A, B and C, oldest first, at y 0, 0 and -300, C and B are shown and A is hidden.
    bool covered = false;
    for (auto screen = Screen::all().rbegin(); screen != Screen::all().rend(); ++screen) {
        engine::Node& page = (*screen)->layer();
        if (!isPanel(*screen) || page.parent() != &scene) continue;
        page.setVisible(!covered);
        covered = covered || page.position().y >= 0;
    }

    // The wall's z is also its tag, by which later calls find it again. It is made when a page
    // first covers the scene, then only shown or hidden.
    constexpr int z = UIViewLayer::TAG_TOP_LAYER - 1;
    engine::Node* wall = scene.childByTag(z);
    if (!wall && covered) {
        wall = scene.add(engine::make<engine::Blocker>(Panel::color), z);
        wall->setTag(z);
    }
    if (wall) wall->setVisible(covered);
    for (auto& child : scene.children())
        if (child->z() == 0) child->setVisible(!covered);
}
}  // namespace

size_t CCPanelManager::getPanelNum() { return size_t(std::count_if(Screen::all().begin(), Screen::all().end(), isPanel)); }
bool CCPanelManager::checkExsit(std::string_view name) { return getPanelByName(name); }

Screen* CCPanelManager::getPanelByName(std::string_view name) {
    Screen* screen = Screen::named(name);
    return screen && isPanel(screen) ? screen : nullptr;
}

Screen* CCPanelManager::top() {
    auto top = std::find_if(Screen::all().rbegin(), Screen::all().rend(), isPanel);
    return top == Screen::all().rend() ? nullptr : *top;
}

void CCPanelManager::pop() {
    if (Screen* page = top()) page->close();
}
void CCPanelManager::popByName(std::string_view name) {
    if (Screen* panel = getPanelByName(name)) panel->close();
}
void CCPanelManager::popFrom(std::string_view name) {
    Screen* page = getPanelByName(name);
    if (!page) return;
    // `page` is an open panel, so top() finds at least that one. The copy below is taken after
    // this call, because closing dialogs changes the list.
    if (!top()->standsAlone()) CCDialogManager::clearup();
    std::vector open = Screen::all();
    // There is no check for the end, as `page` must be in the copy. With A, B, C and D open,
    // popFrom on B closes D, C and B; if C stands alone, it stays.
    for (auto above = open.rbegin(); *above != page; ++above)
        if (isPanel(*above) && !(*above)->standsAlone()) (*above)->close();
    page->close();
}
void CCPanelManager::clearup() {
    while (getPanelNum()) pop();
}

void CCPanelManager::leave(const Screen& screen) {
    bool reached = false;
    std::vector open = Screen::all();
    for (auto page = open.rbegin(); page != open.rend(); ++page) {
        if (!isPanel(*page)) continue;
        // Once the page around the screen is found, `reached` stays true for the older ones. With
        // A, B and C open and the screen in B, C stays while B and then A close.
        reached = reached || isWithin(&screen.layer(), (*page)->layer());
        if (reached) (*page)->close();
    }
}

void CCPanelManager::whenChanged(std::function<void()> it) { listener = std::move(it); }
void CCPanelManager::changed() {
    // Updates all scenes, because a page may close while another scene lies above its own.
    auto& stage = engine::Stage::get();
    for (size_t i = 0; i < stage.scenes(); ++i) arrange(*stage.scene(i));
    if (listener) listener();
}
