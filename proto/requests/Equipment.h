#pragma once

#include "proto/Request.h"
#include "proto/requests/equipment.pb.h"

namespace msg {

// Combine materials into better ones.
inline constexpr Request<MaterialRefiningRequest, MaterialRefiningResponse> REQUEST_COMBINE_MATERIAL{53};
// Combine medals into better ones.
inline constexpr Request<GemExchangeRequest, GemExchangeResponse> REQUEST_COMBINE_GEM{54};
// Craft equipment.
inline constexpr Request<CastingEquipmentReq, CastingEquipmentResp> REQUEST_CRAFT_EQUIPMENT{55, OnRepeat::refused};
// Embed a medal into equipment.
inline constexpr Request<EmbedEquipmentGemRequest, EmbedEquipmentGemResponse> REQUEST_EMBED_GEM{56};
// Remove a medal from equipment.
inline constexpr Request<RemovalEquipmentGemRequest, RemovalEquipmentGemResponse> REQUEST_REMOVE_GEM{57};
// Dismantle equipment.
inline constexpr Request<DismantlingEquipmentRequest, DismantlingEquipmentResponse> REQUEST_DISCOMPOSE_EQUIPMENT{58};

}  // namespace msg
