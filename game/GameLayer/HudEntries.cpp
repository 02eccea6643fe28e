#include "game/GameLayer/HudEntries.h"

#include <algorithm>
#include <stdexcept>

#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Core/SetHelper.h"
#include "game/Core/System.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/AllianceHelpHelper.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/NotifyModifyNum.h"
#include "game/Data/RadarDataHelper.h"
#include "game/Data/UserAllianceData.h"
#include "game/Data/UserData.h"
#include "game/Data/UserRewards.h"
#include "game/MainScene/MainScene.h"
#include "game/NewbieGuide/GuideController.h"
#include "game/Setting/SettingPanel.h"
#include "game/VIP/VIPPanel.h"
#include "proto/alliance_help.pb.h"
#include "proto/user.pb.h"
#include "rules/Buildings.h"

namespace {

template <class T>
void page() {
    UIViewLayer::open<T>();
}

bool never() { return false; }
std::string nothing() { return ""; }

double untilNextChest() {
    double now = System::getEpochTime();
    return getRefreshTime(std::max(now, double(UserData::getLastClaimRewardTime())), 0) - now;
}
bool chestWaits() { return UserData::getClaimedRewardLevel() < UserData::getMaxClaimedRewardLevel(); }

bool somethingInMore() {
    return UserData::enableFreeCasino() || UserData::enableClaimAccumulateReward() || UserData::enableInvest();
}

int newsOfAlliance() {
    UserAllianceData::updateRecruit();  // it may be time to look for members again
    return NotifyModifyNum::getAlliNotifyNum();
}

bool mayJoinAlliance() {
    return UserData::info().first_alliance() && !AllianceDataHelper::haveJoinedAlliance() &&
           MainScene::guideStep() >= FIRST_END_GUIDE_ID;
}

void openRadar() {
    MainScene::buildById(rules::BUILDING_ID_RADAR, BuildingDataHelper::getMaxBuildPosId(rules::BUILDING_ID_RADAR));
}

const HudEntry entries[] = {
    // the function bar
    {"quests", "任务"},
    {"items", "道具"},
    {.name = "alliance",
     .title = "联盟",
     .count = newsOfAlliance,
     .many = "99+",
     .marked = [] { return NotifyModifyNum::getGiftNum() > 0; },
     .level = 3,
     .refusal = "指挥中心到达3级才能解锁联盟系统"},
    {.name = "ranking", .title = "排行榜", .level = 5, .refusal = "指挥中心到达5级才能解锁排行榜系统"},
    {"search", "搜索"},
    {"news", "新闻"},
    {"help", "帮助"},
    {"settings", "设置", page<SettingPanel>},

    // above it
    {.name = "radarAlert",
     .title = "雷达信息",
     .open = openRadar,
     .shown = [] { return RadarDataHelper::getAlarm() != RadarDataHelper::NO_ALARM; }},
    {.name = "allianceHelpBtn",
     .title = "联盟帮助",
     .count = [] { return int(AllianceHelpHelper::getOtherHelpInfo().size()); },
     .many = nullptr,
     .shown = [] { return !AllianceHelpHelper::getOtherHelpInfo().empty(); }},

    // the top bar
    {"playerAvatarIconSprite", "指挥官"},
    {"food", "资源"},
    {"wood", "资源"},
    {"oil", "资源"},
    {"steel", "资源"},
    {"cash", "资源"},
    {"powerSprite", "个人简介"},
    {"vipSprite", "VIP", page<VIPPanel>},
    {"buySprite", "商城"},

    // around the city
    {.name = "firstPay",
     .title = "首充礼包",
     .shown = [] { return !GuideController::isGuide() && !UserData::hasFirstPayRewardClaimed(); }},
    {.name = "randomRewardNode", .title = "神秘礼物", .level = 3, .log = LogProxy::RANDOM_REWARD, .logged = "random_reward"},
    {.name = "allianceGoldNode",
     .title = "加入联盟",
     .shown = mayJoinAlliance,
     .level = 3,
     .log = LogProxy::FREE_GOLD,
     .logged = "free_gold"},
    {.name = "casinoSprite", .title = "更多", .marked = somethingInMore, .level = 4},
    {.name = "eventBgSprite", .title = "活动", .level = 5, .log = LogProxy::EVENT, .logged = "event"},
    {.name = "answerSprite", .title = "指挥官竞技场", .shown = never},
    {.name = "loginRewardChestNode",
     .title = "登录奖励",
     .marked = chestWaits,
     .left = untilNextChest,
     .shown = [] { return MainScene::guideStep() >= MAP_GUIDE_ID; }},
    {.name = "taskNode",
     .title = "任务",
     .text = nothing,
     .shown = SetHelper::isRecommendedaskOn,
     .log = LogProxy::MISSION_GUIDE,
     .logged = "new_guide"},
    {.name = "newbieHelpBtn",
     .title = "功能解锁",
     .shown = [] { return !GuideController::isGuide() && BuildingDataHelper::getCCLevel() < 6; }},
    {.name = "teleportBtn", .title = "迁城", .shown = [] { return BuildingDataHelper::getCCLevel() == 5; }},
};

class EmptyPage : public CommonTopPanel {
 public:
    explicit EmptyPage(const HudEntry& entry) : CommonTopPanel(entry.name, GetLanByKey(entry.title)) {}

 private:
    void setup() override { load("emptyPage.lyt"); }
};

std::vector<HudEntry>& entered() {
    static std::vector<HudEntry> all;
    return all;
}

}  // namespace

HudEntry::Entered::Entered(const HudEntry& entry) { entered().push_back(entry); }

const std::vector<HudEntry>& hudEntries() {
    for (const HudEntry& entry : entries)
        if (std::none_of(entered().begin(), entered().end(), [&](auto& own) { return std::string_view(own.name) == entry.name; }))
            entered().push_back(entry);
    return entered();
}

const HudEntry& hudEntry(std::string_view name) {
    for (const HudEntry& entry : hudEntries())
        if (entry.name == name) return entry;
    throw std::logic_error("the main screen has no entry named " + std::string(name));
}

bool HudEntry::isShown() const {
    return (refusal || BuildingDataHelper::getCCLevel() >= level) && (!shown || shown()) && (!text || !text().empty());
}

void HudEntry::tap() const {
    if (refusal && BuildingDataHelper::getCCLevel() < level) return commonDialog2(GetLanByKey("提示"), GetLanByKey(refusal));
    if (logged) LogProxy::sendLog(log, {{logged, 1}});
    if (open) open();
    else UIViewLayer::open<EmptyPage>(*this);
}
