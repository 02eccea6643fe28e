#pragma once

#include "proto/Request.h"

namespace msg {

// Teleport the city, also into another kingdom.
inline constexpr Request<class TeleportMessageReq, class TeleportMessageResp> REQUEST_TELEPORT_ID{10};
// Subscribe to and fetch the details of world-map areas.
inline constexpr Request<class MapDetailReq, class MapDetailResp> REQUEST_MAP_DETAIL_ID{20};
// Unsubscribe from world-map areas.
inline constexpr Request<class MapDetailReq, class CommonResp> REQUEST_UNREGISTER_MAP_DETAIL_MESSAGE{123};

}  // namespace msg
