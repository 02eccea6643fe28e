// Compares client and server: the active bought buffs, and the total of each buff from all its sources.
#include <cmath>

#include "game/Buffer/BufferController.h"
#include "game/Buffer/BufferFactory.h"
#include "game/Buffer/ShopBuffHelper.h"
#include "game/Core/System.h"
#include "tools/pilot/ConsistencyCheck.h"

namespace {

Differences::Counts millionths(const rules::BuffSums& sums) {
    Differences::Counts counts;
    // Goes through the configured buffs and not through the sums, so both sides get the same keys,
    // also for a buff whose sum is 0. Rounding to millionths turns 0.15 into 150000 and absorbs
    // tiny floating-point differences.
    for (const auto& [id, row] : rules::buffDescConfig) counts[id] = std::llround(sums.one(id) * 1e6);
    return counts;
}

void compareBuffs(const msg::SyncDateResp& server, Differences& found) {
    Differences::Counts running, told;
    // Comparing start times also finds a buff that was bought again on one side only.
    for (const rules::BoughtBuff& buff : ShopBuffHelper::getBufferData()) running[buff.itemId] = buff.startTime;
    for (const auto& record : server.shop_buffers()) told[record.buffer_list_id()] = record.start_time();
    found.compare("start of the buff of item", running, told);

    rules::BuffSources sources = rules::getBuffSources(server);
    // Taken from the client, so a wrong prisoner level cannot show up as a difference here.
    sources.prisonerLevel = BufferFactory::getPrisonerLevel();  // not set by `getBuffSources`
    found.compare("millionths of buff", millionths(BufferController::pool()),
                  millionths(rules::BuffPool(sources, System::getEpochTime())));
}

const ConsistencyCheck buffs{compareBuffs};

}  // namespace
