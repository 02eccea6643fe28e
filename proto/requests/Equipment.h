#pragma once

#include "proto/Request.h"

namespace msg {

// Refine materials.
inline constexpr Request<class MaterialRefiningRequest, class MaterialRefiningResponse> REQUEST_COMBINE_MATERIAL{53};
// Exchange (combine) medals.
inline constexpr Request<class GemExchangeRequest, class GemExchangeResponse> REQUEST_COMBINE_GEM{54};
// Craft equipment.
inline constexpr Request<class CastingEquipmentReq, class CastingEquipmentResp> REQUEST_CRAFT_EQUIPMENT{55};
// Embed a medal into equipment.
inline constexpr Request<class EmbedEquipmentGemRequest, class EmbedEquipmentGemResponse> REQUEST_EMBED_GEM{56};
// Remove a medal from equipment.
inline constexpr Request<class RemovalEquipmentGemRequest, class RemovalEquipmentGemResponse> REQUEST_REMOVE_GEM{57};
// Dismantle equipment.
inline constexpr Request<class DismantlingEquipmentRequest, class DismantlingEquipmentResponse> REQUEST_DISCOMPOSE_EQUIPMENT{58};

}  // namespace msg
