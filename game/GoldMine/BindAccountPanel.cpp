/*
 * Connects one button with the phone's own upgrade of a guest account and the other with the list
 * of rewards, and explains the advantages once.
 */
#include "game/GoldMine/BindAccountPanel.h"

#include "game/Core/CCTranslater.h"
#include "game/GoldMine/GoldMineCells.h"
#include "game/GoldMine/GoldMineRewardPanel.h"
#include "game/Loading/LoginPanel.h"

BindAccountPanel::BindAccountPanel() : CommonTopPanel("BindAccountPanel", GetLanByKey("绑定账号")) {}

void BindAccountPanel::setup() {
    load("goldMineBondPanel.lyt");
    node<engine::Button>("bondBtn").onClick([] { PhoneLogin::channelKitInterface("guestUpgrade", true); });
    node<engine::Button>("rewardListBtn").onClick([] { UIViewLayer::open<GoldMineRewardPanel>(); });
    // The guide opens a dialog of its own, so it waits until `setup` has returned.
    timers.once(0, [] {
        GoldMineCells::addGuide("bindAccountGuide",
                                GetLanByKey("绑定facebook后可以与facebook好友相互赠送免费礼物,设置推荐人关系等,获得丰厚的奖励."));
    });
}
