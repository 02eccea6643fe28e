#pragma once

#include "proto/Request.h"
#include "proto/requests/equipment.pb.h"

namespace msg {

// Combine materials: four of a kind make one of the next quality.
inline constexpr Request<MaterialRefiningRequest, MaterialRefiningResponse> REQUEST_COMBINE_MATERIAL{53};
// Combine medals: four of a kind make one of the next level.
inline constexpr Request<GemExchangeRequest, GemExchangeResponse> REQUEST_COMBINE_GEM{54};
// Craft a piece of equipment, at once if the player pays gold for the time.
inline constexpr Request<CastingEquipmentReq, CastingEquipmentResp> REQUEST_CRAFT_EQUIPMENT{55, OnRepeat::refused};
// Put a medal into an empty socket of a piece of equipment.
inline constexpr Request<EmbedEquipmentGemRequest, EmbedEquipmentGemResponse> REQUEST_EMBED_GEM{56};
// Remove a medal from equipment. Without an item for this, the medal is lost.
inline constexpr Request<RemovalEquipmentGemRequest, RemovalEquipmentGemResponse> REQUEST_REMOVE_GEM{57};
// Dismantle a piece of equipment into one of its materials.
inline constexpr Request<DismantlingEquipmentRequest, DismantlingEquipmentResponse> REQUEST_DISCOMPOSE_EQUIPMENT{58};

}  // namespace msg
