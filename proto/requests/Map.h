#pragma once

#include "proto/Request.h"
#include "proto/common.pb.h"
#include "proto/requests/map.pb.h"

namespace msg {

// Teleport the city, also into another kingdom.
inline constexpr Request<TeleportMessageReq, TeleportMessageResp> REQUEST_TELEPORT_ID{10};
// Fetch the objects in a block of the world map, and subscribe to pushes about changes there.
inline constexpr Request<MapDetailReq, MapDetailResp> REQUEST_MAP_DETAIL_ID{20};
// Unsubscribe from a block of the world map.
inline constexpr Request<MapDetailReq, CommonResp> REQUEST_UNREGISTER_MAP_DETAIL_MESSAGE{123};

}  // namespace msg
