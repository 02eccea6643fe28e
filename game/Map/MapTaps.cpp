/*
 * Answers a tap in two steps: a short touch effect on the thing, or on a shadow if the tile is
 * empty, and then the prompt. Only the tile is passed on to the second step, which looks up the
 * data again, because pushes may change the map during the effect. In the tutorial the effect is
 * skipped.
 */
#include "game/Map/MapTaps.h"

#include "game/ClickPrompt/CityBasePanel.h"
#include "game/ClickPrompt/RebelPanel.h"
#include "game/ClickPrompt/ResourceTilePanel.h"
#include "game/ClickPrompt/TilePrompts.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/Frame/Effects.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/KingDom/KingDomTip.h"
#include "game/Map/MapObjects.h"
#include "game/NewbieGuide/GuideController.h"

using rules::Place;

namespace {

// Opens the prompt for what is on the tile now, which may differ from what was tapped. A city has its prompt even before it is
// drawn.
void openPrompt(const GameTmxMap& map, Place place) {
    if (CCDialogManager::getDialogNum() || CCPanelManager::getPanelNum()) return;  // something else has opened meanwhile
    if (const auto* city = map.getPlayerInfo(place)) {
        UIViewLayer::open<CityBasePanel>(*city);
    } else if (!MapObjects::isDrawn(map, place)) {
        if (refuseIf(place.isInHeadquartersZone(), "司令部辖区不能被占领!")) return;
        if (place.isForbidden() && rules::getIsExsitArea(place.d)) UIViewLayer::open<ForestPanel>(place);
        else UIViewLayer::open<CommonTipPanel>(place);
    } else if (const auto* tile = map.getResInfo(place)) {
        UIViewLayer::open<ResourceTilePanel>(*tile);
    } else if (const auto* rebel = map.getRebelInfo(place)) {
        UIViewLayer::open<RebelPanel>(place, rules::information.at(rebel->id()));
    } else {
        // Something is drawn here but is neither a city, a resource tile nor a rebel, which leaves
        // the headquarters.
        UIViewLayer::open<KingDomTip>(place.d);
    }
}

}  // namespace

void MapTaps::tap(GameTmxMap& map, Place place) {
    if (GuideController::isGuide()) {
        Place framed = GuideController::getNearestPos();  // any tap counts: the frame includes corners of neighbouring tiles
        // If the tutorial points into another area, the tap does nothing. `void()` gives both
        // branches the same type.
        return framed.d == map.area ? openPrompt(map, framed) : void();
    }
    if (engine::Node* thing = MapObjects::standingOn(map, place))
        return onTouchEffectAction(*thing, [&map, place] { openPrompt(map, place); });

    engine::Tile tile = Ground::tileOf(place);
    // A second tap during the effect replaces the first shadow instead of adding another.
    map.touchEffectLayer->removeAt(tile, rules::MAP_TILE_TOUCH_EFFECT);
    auto* shadow = map.touchEffectLayer->put(engine::make<engine::Sprite>("map_shadow.png"), tile, rules::MAP_TILE_TOUCH_EFFECT);
    auto done = [&map, place, tile] {
        // The shadow goes before the prompt opens, so it is also removed when openPrompt decides
        // to open nothing.
        map.touchEffectLayer->removeAt(tile, rules::MAP_TILE_TOUCH_EFFECT);
        openPrompt(map, place);
    };
    onTouchEffectAction(*shadow, done, .3f, true);
}
