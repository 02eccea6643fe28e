/*
 * Turns places into text for players: `describe` puts a translated word before the result of
 * `transTileCoordString`, which flips y and fills in a missing area.
 */
#include "game/Map/GameMapHelper.h"

#include "game/Core/CCTranslater.h"
#include "game/Data/UserData.h"

std::string GameMapHelper::transTileCoordString(rules::Place place) {
    rules::Place shown = transTileCoord(place);
    return fillText("<N:%d X:%d Y:%d>", place.d ? place.d : rules::Place(UserData::getUserPosition()).d, shown.x, shown.y);
}

std::string GameMapHelper::describe(rules::Place place) { return GetLanByKey("坐标") + " " + transTileCoordString(place); }
