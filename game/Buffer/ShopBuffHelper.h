// The running buffs from the shop, including truce and newbie protection: what the screens show of them, and whether the city is
// shielded.
#pragma once

#include "game/Core/CommonDialog.h"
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

// Calls `use`, which uses a buff item. If its buff would end a running one, the player is asked first. Every use of such an item
// goes through this function.
void useBufferItem(int itemId, DialogCallback use);
