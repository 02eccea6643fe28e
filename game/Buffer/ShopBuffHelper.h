// The running buffs from the shop, and the newbie protection.
#pragma once

#include "game/Core/Expiring.h"
#include "proto/Rows.h"
#include "rules/BuffPool.h"

namespace msg {
class ShopBuffer;
}

namespace ShopBuffHelper {

void syncBuyBufferData(const msg::Rows<msg::ShopBuffer>& running);  // replaces all
void buyShopBuf(int itemId, int64_t useTime);                       // adds the buff of a used item; ignores items without one
void removeEnded();

const std::vector<rules::BoughtBuff>& getBufferData();
// Returns the newest running buff of a group of the buff shop, or nullptr.
const rules::BoughtBuff* getBufferByTab(int buffTab);

bool hasShieldBuff();     // a truce or the newbie protection
bool removeShieldBuff();  // ends the truce or newbie protection; false if there was none

}  // namespace ShopBuffHelper

// Calls `use`, which uses a buff item, but asks the player first if that would end a running buff. Every use goes through it.
void useBufferItem(int itemId, ExpiringCallback<> use);
