// The requests for the alliance's shop and its catalogue. Purchases are applied with the number that the server has granted.
#pragma once

#include "game/Alliance/AllianceRequest.h"
#include "proto/requests/AllianceStore.h"
#include "rules/AllianceShop.h"

namespace AllianceRequest {

inline constexpr const char* SOLD_OUT = "道具不足,无法购买.你可以通过联系联盟管理员获取.";

void querySelfShop(Gives<msg::QueryAllianceShopResp> done, Failed failed);
void renewSelfShop(Gives<msg::QueryAllianceShopResp> done);  // in the background, to update an open page
void queryCatalogShop(Gives<msg::QueryAllianceCatalogResp> done, Failed failed);
void playerBuyItem(Gives<int> bought, int itemId, int num, int64_t loyaltyPrice);
void LeaderBuyItem(Gives<int> bought, int itemId, int num, int64_t honourPrice);
void MarkItem(Gives<msg::QueryAllianceCatalogResp> done, int itemId, bool wasMarked);

}  // namespace AllianceRequest
