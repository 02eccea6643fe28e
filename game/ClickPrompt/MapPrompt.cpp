/*
 * Gives the map dialogs their shared behaviour: a sound on opening, buttons that close the dialog
 * before they act, and a bookmark button with coordinates. TilePrompt adds a comparison of the
 * place with what was there at the start.
 */
#include "game/ClickPrompt/MapPrompt.h"

#include "game/BookMark/BookmarkTipPanel.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Map/GameMapHelper.h"

void MapPrompt::closeAll() {
    // Loops over a copy of the list, so that closing a dialog can't disturb the iteration.
    for (Screen* screen : std::vector(Screen::all()))
        if (auto* prompt = dynamic_cast<MapPrompt*>(screen)) prompt->close();
}

void MapPrompt::frame() {
    Dialog::frame();
    AudioProxy::playTileClickedEffect();
}

engine::Button& MapPrompt::offer(std::string_view name, std::function<void()> action, bool shown) {
    auto& button = node<engine::Button>(name);
    button.setVisible(shown);
    button.onClick([this, action = std::move(action)] {
        // Some actions, such as RebelPanel::attack(), still read members of their dialog after
        // close(), so it must outlive this handler.
        close();
        action();
    });
    return button;
}

void MapPrompt::offerBookmark(std::string name) {
    bool exists = rules::getIsExsitArea(place.d);
    node<engine::Label>("coordinateLabel").setText(exists ? GameMapHelper::describe(place) : GetLanByKey("未知"));
    // In a kingdom that doesn't exist, the label reads "unknown" and there is nothing to bookmark.
    offer(
        "bookMarkBtn",
        [place = place, name] {
            UIViewLayer::open<BookmarkTipPanel>(Bookmark{name, place}, BookmarkTipPanel::ADD_TYPE);
        },
        exists);
}

void TilePrompt::refresh() {
    if (MarchTarget::at(place) != tapped) close();
}
