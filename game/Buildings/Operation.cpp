/*
 * Sends the request to upgrade a building and books the answer. The data is updated in the order
 * building, job, resources, by a callback that knows nothing of a page; the caller's `onView` is
 * kept apart from it for redrawing.
 */
#include "game/Buildings/Operation.h"

#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/UserData.h"
#include "game/Request/RequestHelper.h"
#include "proto/building.pb.h"
#include "rules/Buildings.h"

int Operation::upgrade(int posId, std::function<void()> onView) {
    const auto* building = BuildingDataHelper::getBuildingByPosId(posId);
    // Without a building in the slot nothing is sent, `onView` is not called, and the result is 0.
    if (!building) return 0;
    msg::UpgradeBuildingReq req;
    req.set_id(UserData::getUserId());
    req.set_build_id(building->id());
    req.set_build_config_id(building->config_id());
    req.set_pos_id(posId);
    return RequestHelper::sendRequest(msg::REQUEST_UPGRADE_BUILDING_ID, req,
                                      {.onData =
                                           [](const msg::UpgradeBuildingResp& resp) {
                                               const auto& answer = resp.building();
                                               BuildingDataHelper::setBuildingData(answer);
                                               BuildingState.sync(resp.building_state());
                                               // The price comes from the local rules for the level
                                               // after the one in the answer: an answer with level
                                               // 4 books level 5.
                                               UserData::increaseResources(rules::getLevelBooking(answer.config_id(), answer.level() + 1, -1).resources);
                                           },
                                       .onView = [onView](const msg::UpgradeBuildingResp&) { onView ? onView() : void(); }});
}
