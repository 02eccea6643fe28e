/*
 * Reads the VIP state from the player's record and looks levels up in the table for VIP or super
 * VIP. The choice is made anew at each lookup, so the same level number leads to another row once
 * the player has super VIP. Points and time are added by the rules, which change the record;
 * BufferFactory is refreshed only after that.
 */
#include "game/Data/UserVip.h"

#include "game/Buffer/BufferFactory.h"
#include "game/Core/RewardTip.h"
#include "game/Core/System.h"
#include "game/Data/UserData.h"
#include "proto/user.pb.h"

using rules::svip;
using rules::vipInfor;

namespace {

const rules::Table<rules::VipLevel>& track() { return UserData::isSVIP() ? svip : vipInfor; }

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
    // Numbers beyond the VIP table run on into super VIP: if it had 10 levels, 12 would mean super
    // VIP level 2.
    return level > levels ? svip.at(level - levels).vipPoints : track().at(level).vipPoints;
}

SVipPoints getSVipMaxPoint() { return {svip.at(int(svip.size())).vipPoints, svip.at(1).vipPoints}; }
bool isVipPointsFull() { return getVipPoints() >= getSVipMaxPoint().last; }
int getVipMaxLevelByConfig() { return int(track().size()); }
bool isFullLevel() { return getVipLevel() >= int(svip.size()); }

void increaseVipPoints(int64_t points) {
    // Continues only if the rules report a change. The level and kind are read afterwards, so the
    // tip names the new ones.
    if (!rules::addVipPoints(edit(), points, System::getEpochTime())) return;
    BufferFactory::refresh();
    const auto& tip = rules::notifyTips.at(int(rules::Notice::vipLevel));
    std::string text = isSVIP() ? GetLanByKey("你的超级VIP等级已经提升至{1d}级!") : GetLanByKey(tip.body);
    RewardTipDialog::add(GetLanByKey(tip.title), fillText(text, getVipLevel()), tip.iconIcon);
}

void increaseVipExpireTime(int64_t seconds) {
    rules::addVipTime(edit(), seconds, System::getEpochTime());
    BufferFactory::refresh();
}

}  // namespace UserData
