/*
 * Decides what a tap on the gold mine does and fills the mine's page. The page opens only when an
 * account is bound and no gold waits; otherwise the tap leads to the binding panel or collects the
 * gold. The page shows the invitation until the player has invited someone or skipped it, then the
 * tabs. The content of a tab is a screen of its own, opened by switchToTab and closed when another
 * tab is chosen or the page closes.
 */
#include "game/GoldMine/GoldMinePanel.h"

#include "engine/Tabs.h"
#include "game/BuildingsHelper/BuildingPanel.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CommonDescPanel.h"
#include "game/Core/Start.h"
#include "game/Data/UserData.h"
#include "game/GoldMine/BindAccountPanel.h"
#include "game/GoldMine/GoldMineCells.h"
#include "game/GoldMine/GoldMineHelper.h"
#include "game/GoldMine/GoldMineRewardPanel.h"
#include "game/GoldMine/PlatformData.h"
#include "game/GoldMine/RecommenderPanel.h"
#include "game/MainScene/MainScene.h"
#include "proto/user.pb.h"
#include "rules/Buildings.h"

using engine::Button, engine::Tabs;
using namespace GoldMineCells;

namespace {

enum TabIndex { FRIENDS, INVITE, REFERRAL };
int tabIndex = FRIENDS;  // kept while the page shows the next level's conditions

const BuildingPage page{{rules::BUILDING_ID_GOLDEN}, [](int posId) {
                            tabIndex = FRIENDS;
                            if (!PlatformData::isBindPlatform()) UIViewLayer::open<BindAccountPanel>();
                            else if (PlatformData::canCollectGold()) GoldMineHelper::collectGold();
                            else BuildingPanel::show<GoldMinePanel>(posId);
                        }};

const Start start{[] {
    MainScene::canCollectGold = PlatformData::canCollectGold;
    MainScene::collectGold = GoldMineHelper::collectGold;
}};

}  // namespace

void GoldMinePanel::setup() {
    load("goldMineMainPanel.lyt");
    node<Button>("cancelBtn").onClick([this] { skipInvitation(); });
    node<Button>("firstInviteBtn").onClick(GoldMineHelper::invitePlatformFriend);
    node<Button>("helpBtn").onClick(openManual);
    node<Button>("rewardListBtn").onClick([] { UIViewLayer::open<GoldMineRewardPanel>(); });
    node<Button>("upgradeInfoBtn").onClick([] {
        CommonDescPanel::openBuilding(rules::BUILDING_ID_GOLDEN, PlatformData::getMineLevel());
    });
    // Must be set before openMainPanel is called below: that method only selects a tab in the
    // control and relies on this handler to open the content.
    node<Tabs>("tabs").onSelect([this](int index) { switchToTab(index); });

    bool invited = UserData::info().social_invite_amount() > 0;
    if (invited || hasHappened("jumpInviteDialog")) openMainPanel();
    if (invited) return;
    // Also reached by a player who skipped the invitation but has not invited anyone yet.
    timers.once(0, [] {
        addGuide("inviteFriendGuide", GetLanByKey("邀请facebook好友加入VD,当好友的数量达到目标后就可以领取相应的奖励."));
    });
}

void GoldMinePanel::closed() {
    if (tab) tab->close();
}

void GoldMinePanel::skipInvitation() {
    // Recorded before either way out, so that the page goes straight to the tabs next time,
    // whatever the player does in the recommender panel.
    setHappened("jumpInviteDialog");
    if (hasHappened("firstMasterGuide") || UserData::info().master_birth_id()) return openMainPanel();
    UserData::closeAllPanel();
    UIViewLayer::open<RecommenderPanel>();
}

void GoldMinePanel::openMainPanel() {
    node("firstInviteNode").setVisible(false);
    node("mainNode").setVisible(true);
    node<Tabs>("tabs").switchToTab(tabIndex);
}

void GoldMinePanel::switchToTab(int index) {
    tabIndex = index;
    node("upgradeInfoBtn").setVisible(index != REFERRAL);
    node("rewardListBtn").setVisible(index == REFERRAL);
    // `tab` is emptied before the old screen closes, so it does not point to a closed screen in
    // the meantime.
    if (tab) std::exchange(tab, nullptr)->close();
    engine::Node& view = node<Tabs>("tabs").view(index);
    if (index == FRIENDS) tab = Screen::open<FriendListPanel>(view, 0);
    else if (index == INVITE) tab = Screen::open<InviteFriendPanel>(view, 0);
    else tab = Screen::open<RecommendListPanel>(view, 0);
}
