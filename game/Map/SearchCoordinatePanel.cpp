/*
 * Reads a kingdom and two coordinates, and either marks the first unusable field or closes and
 * moves the map.
 */
#include "game/Map/SearchCoordinatePanel.h"

#include <charconv>
#include <optional>

#include "engine/EditBox.h"
#include "game/Map/GameMapHelper.h"
#include "game/Map/GameMapScene.h"

using engine::Button, engine::EditBox;

namespace {

// The whole text must be a number that fits an int: "", "12a" and " 12" give nothing, while "-3"
// is accepted and later clamped to 0.
std::optional<int> numberIn(const std::string& text) {
    int number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

}  // namespace

void SearchCoordinatePanel::setup() {
    load("searchCoordinatePanel.lyt");
    node<EditBox>("dInput").setPlaceholder(std::to_string(area));
    node("warningTipLabel").setVisible(false);
    node<Button>("cancelBtn").onClick([this] { close(); });
    node<Button>("searchBtn").onClick([this] { search(); });
}

void SearchCoordinatePanel::search() {
    std::string kingdom = node<EditBox>("dInput").text();
    auto d = kingdom.empty() ? area : numberIn(kingdom);
    auto x = numberIn(node<EditBox>("xInput").text()), y = numberIn(node<EditBox>("yInput").text());
    if (!d || !x || !y) {
        node("warningTipLabel").setVisible(true);
        return node<EditBox>(!d ? "dInput" : !x ? "xInput" : "yInput").begin();
    }
    // The input has been copied into local values, so nothing is read from the dialog after it
    // closes. Coordinates are clamped to the area, but the kingdom is passed on as typed.
    close();
    GameMapScene::gotoTiledPos(
        GameMapHelper::transTileCoord({*d, std::clamp(*x, 0, rules::LAST_TILE), std::clamp(*y, 0, rules::LAST_TILE)}));
}
