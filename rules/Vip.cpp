/*
 * Works out a player's VIP level from points, and the time and benefits that come with it. Adding
 * points can raise the level but does not lower it, and each level gained also extends the VIP
 * time.
 */
#include "rules/Vip.h"

#include <algorithm>

#include "proto/user.pb.h"
#include "rules/Constants.h"
#include "rules/Jobs.h"
#include "rules/Numbers.h"

namespace rules {

void VipLevel::read(Row& row) {
    row("vipPoints", vipPoints);
    for (const VipBenefit& benefit : vipBenefits)
        if (row.has(benefit.column)) row(benefit.column, benefits[benefit.column]);
}

double VipLevel::amount(std::string_view column) const {
    auto found = benefits.find(column);
    return found == benefits.end() ? 0 : buffAmount(found->second);
}

int addVipPoints(msg::UserInfo& player, int64_t points, double now) {
    // Points are capped at the threshold of the last super level, which `at` finds only if its id
    // equals the number of rows.
    player.set_vip_point(std::min<int64_t>(addAmounts(player.vip_point(), points), svip.at(int(svip.size())).vipPoints));
    int before = player.vip_level();
    if (!player.svip() && player.vip_point() > svip.at(1).vipPoints) {
        player.set_svip(true);
        // With ten VIP levels, say, level 8 becomes -2, so reaching super level 1 counts as three
        // levels gained.
        before -= int(vipInfor.size());  // the levels of super VIP follow those of VIP and count from 1 again
    }
    auto reached = [&](const auto& level) { return level.second.vipPoints <= player.vip_point(); };
    const auto& track = player.svip() ? svip : vipInfor;
    int level = int(std::count_if(track.begin(), track.end(), reached));
    if (level <= before) return 0;

    player.set_vip_level(level);
    addVipTime(player, int64_t(level - before) * constant(Constant::vipTimeAddIfUpgrade), now);
    return level - before;
}

void addVipTime(msg::UserInfo& player, int64_t seconds, double now) {
    // Counts from the later of expiry and now, so remaining time is kept and a lapsed period costs
    // nothing.
    player.set_vip_expire_time(addAmounts(std::max(player.vip_expire_time(), int64_t(now)), seconds));
}

int64_t getFreeSpeedUpTime(const VipLevel* level) {
    return level ? int64_t(level->amount("freeSpeedUp")) : constant(Constant::freeSpeedUpWithoutVip);
}

int64_t getFinishPrice(int kind, double seconds, const VipLevel* level) {
    bool isFree = kind == BlockStateConfig::BUILD && seconds <= double(getFreeSpeedUpTime(level));
    return isFree ? 0 : upgradeTimeToGold(MathCeil(seconds));
}

}  // namespace rules
