#include "game/Data/UserVip.h"

#include <algorithm>

#include "game/Buffer/BufferFactory.h"
#include "game/Core/RewardTip.h"
#include "game/Core/System.h"
#include "game/Data/UserData.h"
#include "proto/user.pb.h"
#include "rules/Constants.h"
#include "rules/Numbers.h"

using rules::svip;
using rules::vipInfor;

namespace {

constexpr int VIP_LEVEL_TIP = 79;

const rules::Table<rules::VipLevel>& track() { return UserData::isSVIP() ? svip : vipInfor; }

int levelOf(int64_t points) {
    int level = 0;
    while (const auto* next = track().find(level + 1)) {
        if (points < next->vipPoints) break;
        ++level;
    }
    return level;
}

}  // namespace

namespace UserData {

int getVipLevel() { return info().vip_level(); }
bool isSVIP() { return info().svip(); }
bool isVipActive() { return double(getVipExpireTime()) > System::getEpochTime(); }
int64_t getVipExpireTime() { return info().vip_expire_time(); }
int64_t getVipPoints() { return info().vip_point(); }

const rules::VipLevel* getVipInfo(int level) { return track().find(level); }

int getVipPointsByConfig(int level) {
    int levels = int(vipInfor.size());
    if (level <= 0) return 0;
    return level > levels ? svip.at(level - levels).vipPoints : track().at(level).vipPoints;
}

SVipPoints getSVipMaxPoint() { return {svip.at(int(svip.size())).vipPoints, svip.at(1).vipPoints}; }
bool isVipPointsFull() { return getVipPoints() >= getSVipMaxPoint().last; }
int getVipMaxLevelByConfig() { return int(track().size()); }
bool isFullLevel() { return getVipLevel() >= int(svip.size()); }

void increaseVipPoints(int64_t points) {
    auto [last, first] = getSVipMaxPoint();
    edit().set_vip_point(std::min<int64_t>(rules::addAmounts(getVipPoints(), points), last));
    int before = getVipLevel();
    if (!isSVIP() && getVipPoints() > first) {
        edit().set_svip(true);
        before -= int(vipInfor.size());  // the levels of super VIP follow those of VIP and count from 1 again
    }
    int level = levelOf(getVipPoints()), gained = level - before;
    if (gained <= 0) return;

    edit().set_vip_level(level);
    BufferFactory::refresh();
    increaseVipExpireTime(int64_t(gained) * constant(rules::Constant::vipTimeAddIfUpgrade));
    RewardTip(VIP_LEVEL_TIP, std::to_string(level));
    if (isSVIP()) Hooks::setupSVipBtn();
    else Hooks::setupVipBtn(level);
}

void increaseVipExpireTime(int64_t seconds) {
    int64_t from = isVipActive() ? getVipExpireTime() : int64_t(System::getEpochTime());
    edit().set_vip_expire_time(rules::addAmounts(from, seconds));
    BufferFactory::refresh();
}

}  // namespace UserData
