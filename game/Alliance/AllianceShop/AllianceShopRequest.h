// What is asked of the server about the alliance's shop and its catalogue. A purchase is booked by the number that was granted.
#pragma once

#include "game/Alliance/AllianceRequest.h"
#include "proto/requests/AllianceStore.h"
#include "rules/AllianceShop.h"

namespace AllianceRequest {

void querySelfShop(Gives<msg::QueryAllianceShopResp> done, Failed failed);
void queryCatalogShop(Gives<msg::QueryAllianceCatalogResp> done, Failed failed);
void playerBuyItem(Gives<int> bought, int itemId, int num, int64_t loyaltyPrice);
void LeaderBuyItem(Gives<int> bought, int itemId, int num, int64_t honourPrice);
void MarkItem(Gives<msg::QueryAllianceCatalogResp> done, int itemId, bool wasMarked);

}  // namespace AllianceRequest
