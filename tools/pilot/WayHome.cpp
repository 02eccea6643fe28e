/*
 * Leads back to the city one tap at a time, and looks for faults in what is open. `next` first
 * leaves the topmost page or dialog and, once none is left, goes from the world or the map towards
 * the city. `faultOfView` and `faultOfScreens` judge the present state alone. `faultOfStep`
 * compares it with what the previous call stored in `noticeWasOpen` and `pageSpinners`, so a
 * skipped call can hide a change.
 */
#include "tools/pilot/WayHome.h"

#include <algorithm>
#include <set>
#include <stdexcept>
#include <utility>

#include "engine/Stage.h"
#include "game/Core/CCSceneManager.h"
#include "game/Core/Frame/Screen.h"
#include "game/Core/State.h"
#include "game/Loading/LoadGameData.h"
#include "game/Request/RequestHelper.h"

namespace {

using engine::Node, engine::Stage;

// The order is a ranking: `next` takes the first of these that is on screen and enabled, so
// "okBtn" is tapped only if none of the others can be.
constexpr const char* EXITS[] = {"closeBtn", "backBtn", "racallBtn", "cancelBtn", "okBtn"};
constexpr const char *FORCED_NOTICE = "CommonTipDialog4", *SPINNER = "LoadingPanel";

Loaded<bool> noticeWasOpen;                    // whether `FORCED_NOTICE` was open after the last command
Loaded<std::set<const Screen*>> pageSpinners;  // loading spinners that appeared while a page was open

bool isInGame() { return isInCity() || CCSceneManager::getIsMapScene() || CCSceneManager::getIsWorldScene(); }

std::string textsOf(Node& node) {
    if (!node.visible()) return "";
    auto* label = dynamic_cast<engine::Label*>(&node);
    std::string texts = label ? label->text() + "\n" : "";
    for (auto& child : node.children()) texts += textsOf(*child);
    return texts;
}

}  // namespace

bool WayHome::isOpen() { return isInGame() && !Screen::named("Guide") && !Screen::named(FORCED_NOTICE); }

Screen* WayHome::topScreen() {
    Screen* top = nullptr;
    for (Screen* screen : Screen::all()) {
        bool counts = screen->kind() != Screen::Kind::part && screen->layer().inScene();
        // With equal z the later screen wins, because of `>=`.
        if (counts && (!top || screen->layer().z() >= top->layer().z())) top = screen;
    }
    return top;
}

std::string WayHome::next() {
    if (Screen* screen = topScreen()) {
        for (const char* exit : EXITS) {
            std::string address = screen->name() + "/" + exit;
            // The cast gives nullptr both for an address that finds nothing and for a node that is
            // no button, so the loop goes on to the next exit.
            auto* button = dynamic_cast<engine::Button*>(Screen::find(address));
            if (button && button->onScreen() && button->enabled()) return address;
        }
        throw std::runtime_error("there is no way out of " + screen->name());
    }
    if (CCSceneManager::getIsWorldScene()) return "AllWorldMap/homeBtn";
    if (CCSceneManager::getIsMapScene()) return "bottomLayer/switchSprite";
    return {};
}

std::string WayHome::faultOfView() {
    std::string name = CCSceneManager::getIsMainScene() ? "city" : "map";
    Screen* view = Screen::named(name);
    if (!view) return "there is no " + name;
    Stage& stage = Stage::get();
    constexpr float part = 200;
    engine::Vec2 middle{stage.size().w / 2, stage.size().h / 2};
    // Checks a square of 200 by 200 around the middle. On a stage of 1000 by 600 it spans x 400 to
    // 600 and y 200 to 400.
    if (!stage.shows(view->layer(), {middle.x - part / 2, middle.y - part / 2, part, part}))
        return "the " + name + " cannot be seen";
    // Touches the middle only to learn which node would take the tap. The cancel must follow, or
    // the touch would stay down.
    stage.touchDown(0, middle);
    Node* touched = stage.touched(0);
    stage.touchCancel(0);
    if (isWithin(touched, view->layer())) return "";
    for (Screen* screen : Screen::all())
        if (isWithin(touched, screen->layer())) return "the " + name + " takes no tap, since " + screen->name() + " lies over it";
    return "the " + name + " takes no tap";
}

std::string WayHome::faultOfScreens() {
    std::set<std::string> seen;
    for (Screen* screen : Screen::all()) {
        if (screen->name() == SPINNER && !RequestHelper::pending()) return "a spinner is shown without a request";
        // The key joins name and visible texts, so two dialogs of the same kind with different
        // texts are no fault. `insert` reports false for a key that is already there.
        if (screen->kind() != Screen::Kind::part && !seen.insert(screen->name() + textsOf(screen->layer())).second)
            return screen->name() + " is open twice";
    }
    return "";
}

std::string WayHome::faultOfStep() {
    if (!isInGame()) return "";
    // `exchange` stores the new state and returns the old one, so `lost` is true only in the first
    // call after the notice has closed.
    bool open = Screen::named(FORCED_NOTICE), lost = std::exchange(*noticeWasOpen, open) && !open;
    if (lost) return "the notice that ends the game has closed by itself";

    bool onPage = false;
    std::set<const Screen*> turning;
    for (const Screen* screen : Screen::all()) {
        onPage |= screen->kind() == Screen::Kind::panel || screen->kind() == Screen::Kind::dialog;
        bool turns = screen->name() == SPINNER && screen->layer().inScene();  // false in a dialog that is closing
        // Keeps a spinner if a page or dialog came before it in `Screen::all()`, or if it was kept
        // last time. A spinner that never had a page is therefore not reported.
        if (turns && (onPage || pageSpinners->contains(screen))) turning.insert(screen);
    }
    *pageSpinners = turning;
    // Example: a panel and its spinner are open, so the spinner is stored and the result is empty.
    // At the next call the panel is gone but the spinner still turns, so `onPage` is false,
    // `turning` is not empty, and the fault is reported.
    return onPage || turning.empty() ? "" : "the game still waits for a request of a closed page";
}
