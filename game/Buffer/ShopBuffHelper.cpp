/*
 * Keeps the buffs that items have started and asks the player before an item ends one of them. The
 * list comes from the server at a sync and is changed here when an item is used. Entries can
 * outlast their time until removeEnded() takes them away, so queries for running buffs test the
 * time as well. A sync, a new buff and the removal of shields drop the buff pool.
 */
#include "game/Buffer/ShopBuffHelper.h"

#include <algorithm>

#include "game/Buffer/BufferFactory.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/State.h"
#include "game/Core/System.h"
#include "game/Request/RequestHelper.h"
#include "proto/sync.pb.h"

using rules::BoughtBuff, rules::BuffItem;
using Id = rules::BuffDescIdConfig;

namespace {

Synced<std::vector<BoughtBuff>> bought;

bool hasTimeLeft(const BoughtBuff& buff) { return double(buff.endTime()) > System::getEpochTime(); }
// For a troop buff the second parameter is the property, so ask this only of such items.
bool isAttack(const BuffItem& item) { return int(item.effectPara.at(1)) == rules::ProtoBufType::attack; }

// The order of the cases matters: below the general text, `next` is a troop buff, and after the
// test for antiScout, `running` is taken for one as well.
std::string whatIsLost(const BuffItem& next, const BuffItem& running) {
    if (next.buffTypeId == Id::shield)
        return running.buffTypeId == Id::shield
                   ? GetLanByKey("您当前已处于休战状态,确定需要使用休战协议吗?重复使用不会累计休战持续时间.")
                   : GetLanByKey("您已处于新手保护状态,确定还要使用休战协议吗?重复使用不会累计休战持续时间.");
    if (next.buffTypeId == Id::resProdution) return GetLanByKey("如果您使用生产增益将使现有生产增益失效,确定使用?");
    if (next.buffTypeId == Id::antiScout && running.buffTypeId == Id::troopAndTrapAbility)
        return isAttack(running) ? GetLanByKey("如果您使用反侦查将使攻击增益失效,确定使用?")
                                 : GetLanByKey("如果您使用反侦查将使防守增益失效,确定使用?");
    if (next.buffTypeId != Id::troopAndTrapAbility)
        return GetLanByKey("激活%s,将使%s失效,确定使用?", GetLanByKey(next.buffName), GetLanByKey(running.buffName));
    if (running.buffTypeId == Id::antiScout)
        return isAttack(next) ? GetLanByKey("如果您使用攻击增益将使反侦查失效,确定使用?")
                              : GetLanByKey("如果您使用防守增益将使反侦查失效,确定使用?");
    if (isAttack(next))
        return isAttack(running) ? GetLanByKey("如果您使用攻击增益将使现有攻击增益失效,确定使用?")
                                 : GetLanByKey("如果您使用攻击增益将使现有防守增益失效,确定使用?");
    return isAttack(running) ? GetLanByKey("如果您使用防守增益将使现有攻击增益失效,确定使用?")
                             : GetLanByKey("如果您使用防守增益将使现有防守增益失效,确定使用?");
}

// Returns the running buff that the item would end, or nullptr. Buffs whose start is still pending count, too.
const BuffItem* findLost(int itemId) {
    for (const BoughtBuff& buff : *bought)
        if (hasTimeLeft(buff) && rules::endsBuffOf(itemId, buff.itemId)) return &buff.row();
    // Requests for the item itself are passed over, so only other items under way count.
    for (const auto& [used, row] : rules::buffList)
        if (used != itemId && RequestHelper::getUnderWay(used) && rules::endsBuffOf(itemId, used)) return &row;
    return nullptr;
}

}  // namespace

namespace ShopBuffHelper {

void syncBuyBufferData(const msg::Rows<msg::ShopBuffer>& running) {
    bought->clear();
    for (const auto& record : running)
        if (rules::buffList.find(record.buffer_list_id())) bought->push_back({record.buffer_list_id(), record.start_time()});
    BufferFactory::refresh();
}

void buyShopBuf(int itemId, int64_t useTime) {
    if (!rules::buffList.find(itemId)) return;
    // The old entries go first, because the new one may fall under the same rule and would be
    // erased with them.
    std::erase_if(*bought, [itemId](const BoughtBuff& buff) { return rules::endsBuffOf(itemId, buff.itemId); });
    bought->push_back({itemId, useTime});
    BufferFactory::refresh();
}

void removeEnded() { std::erase_if(*bought, std::not_fn(hasTimeLeft)); }

const std::vector<BoughtBuff>& getBufferData() { return *bought; }

const BoughtBuff* getBufferByTab(int buffTab) {
    auto runs = [buffTab](const BoughtBuff& buff) { return buff.row().buffTab == buffTab && hasTimeLeft(buff); };
    // Searches from the end, so of several running buffs of the tab the one added last is found.
    auto last = std::find_if(bought->rbegin(), bought->rend(), runs);
    return last == bought->rend() ? nullptr : &*last;
}

bool hasShieldBuff() {
    return std::ranges::any_of(*bought, [](const BoughtBuff& buff) { return buff.isShield() && hasTimeLeft(buff); });
}

bool removeShieldBuff() {
    // May come before the removal, since it only drops the pool; the next query then counts
    // without the shields.
    BufferFactory::refresh();
    return std::erase_if(*bought, std::mem_fn(&BoughtBuff::isShield)) > 0;
}

}  // namespace ShopBuffHelper

// `use` runs at once if the item is no buff or would end nothing. Otherwise it waits for the
// player's consent, which is valid only as long as there is still a buff to lose and `use` itself
// is valid.
void useBufferItem(int itemId, ExpiringCallback<> use) {
    const BuffItem *item = rules::buffList.find(itemId), *lost = findLost(itemId);
    if (!item || !lost) return use();
    commonDialog(GetLanByKey("提示"), whatIsLost(*item, *lost),
                 Expiring([itemId, use] { return findLost(itemId) && use.isValid(); }, use));
}
