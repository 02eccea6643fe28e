#pragma once

#include "proto/Request.h"
#include "proto/common.pb.h"
#include "proto/requests/map.pb.h"

namespace msg {

// Teleport the city, also into another kingdom.
inline constexpr Request<TeleportMessageReq, TeleportMessageResp> REQUEST_TELEPORT_ID{10};
// Subscribe to and fetch the details of world-map areas.
inline constexpr Request<MapDetailReq, MapDetailResp> REQUEST_MAP_DETAIL_ID{20};
// Unsubscribe from world-map areas.
inline constexpr Request<MapDetailReq, CommonResp> REQUEST_UNREGISTER_MAP_DETAIL_MESSAGE{123};

}  // namespace msg
