// The bought buffs that run, and the newbie protection: what the screens show of them, and whether the city is shielded.
#pragma once

#include "game/Core/CommonDialog.h"
#include "proto/Rows.h"
#include "rules/BuffPool.h"

namespace msg {
class ShopBuffer;
}

namespace ShopBuffHelper {

void syncBuyBufferData(const msg::Rows<msg::ShopBuffer>& running);  // a full sync
void buyShopBuf(int itemId, int64_t useTime);  // the server has begun the buff of an item; nothing for other items
void removeEnded();

const std::vector<rules::BoughtBuff>& getBufferData();
// The newest of a group of the buff shop; nullptr when none has time left.
const rules::BoughtBuff* getBufferByTab(int buffTab);

bool hasShieldBuff();     // a truce or the newbie protection
bool removeShieldBuff();  // the player has taken up arms; false when he had none

}  // namespace ShopBuffHelper

// Comes before every use of a buff item: asks first when its buff would end one that runs.
void useBufferItem(int itemId, DialogCallback use);
