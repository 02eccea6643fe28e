// The daily chest on the main screen, and its two dialogs: the chest while claims are left, the login streak afterwards.
#include "engine/Action.h"
#include "engine/Layout.h"
#include "game/Common/Badge.h"
#include "game/Common/Goods.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/Dialog.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/RewardTip.h"
#include "game/Core/Start.h"
#include "game/Data/UserRewards.h"
#include "game/GameLayer/HudEntries.h"
#include "game/Loading/LoadGameData.h"
#include "game/LoginReward/LoginRewardHelper.h"
#include "game/MainScene/MainScene.h"
#include "game/NewbieGuide/GuideController.h"
#include "rules/Prizes.h"

using namespace engine;
using namespace LoginRewardHelper;

namespace {

bool hasClaims() { return getLeftClaimTimes() > 0; }

// Shows a reward as a tip instead of an animation, for claims whose panel is gone before the
// reward has landed.
void tell(const Claim& claim) {
    RewardTipDialog::add(GetLanByKey("提示"), GetLanByKey("获得{1s}", listOf({claim.item})), goodsOfItem(claim.item.id).icon);
}

// Each tap claims one reward, which flies out of the chest into the list above.
class LoginRewardPanel : public Dialog {
 public:
    LoginRewardPanel() : Dialog("LoginRewardPanel") {}

 private:
    void setup() override {
        load("loginRewardAnim1.lyt");
        node<Button>("loginRewardBtn").onClick([this] { collect(); });
        pushes.on(CALLBACK_TYPE::LOGIN_REWARD, [this] { updata(); });
        // The badge starts at 0 while the chest opens; the second timer below fills in the real
        // count and lets taps through.
        showBadge(node("numberLabelBgSprite"), 0);
        timers.once(.61, [this] {
            AudioProxy::playEffect(AudioConfig::openBox);
            node("chestSprite1").run(parallel(moveBy(.7f, {0, 46}, ease::backOut), rotateBy(.7f, -10)));
        });
        timers.once(1.31, [this] {
            node("lightNode").run(scaleTo(.1f, {1, 1}));
            updata();
            ready = true;
        });
    }

    void updata() {
        showBadge(node("numberLabelBgSprite"), getLeftClaimTimes());
        node("lightNode").setVisible(getLeftClaimTimes() > 0);
    }

    // Taps do nothing while the opening or a flight is running. Once the claims are used up, a tap
    // closes the panel instead of sending a request.
    void collect() {
        if (!ready) return;
        if (!getLeftClaimTimes()) return close();
        // The reply may arrive after the panel has closed. The outer callback runs at any time,
        // while show is valid only as long as the panel is open; without it, the reward is
        // announced as a tip. A failed request brings no claim and leaves the panel as it is.
        auto show = whileOpen([this](const Claim& claim) { shake(claim); });
        getRewardInfo(atAnyTime([show](const std::optional<Claim>& claim) {
            if (claim) show.isValid() ? show(*claim) : tell(*claim);
        }));
    }

    // Closing during the animation must not hide what was won, so a reward still on its way is
    // announced as a tip.
    void closed() override {
        if (flying) tell(*flying);
    }

    // First part of the animation: blocks further taps, remembers the claim for closed, and goes
    // on to lift after the chest has jumped up and down.
    void shake(const Claim& claim) {
        ready = false;
        flying = claim;
        node("chestNode").run(sequence(moveBy(.1f, {0, 24}), moveBy(.1f, {0, -24}), call([this, claim] { lift(claim); })));
    }

    // Second part: adds the reward's line to the list, then lets a picture grow out of the chest,
    // wait a second and fly to that line, where land takes over.
    void lift(const Claim& claim) {
        AudioProxy::playEffect(AudioConfig::clickBox);
        Node &list = node("contentNode"), &stage = node("flightNode");
        node("hintLabel").setVisible(false);
        // The helper stores the new level before it reports the claim, so a level of 1 here means
        // that the current claim is the first one.
        if (UserData::getClaimedRewardLevel() == 1) list.removeChildren();  // first claim of a new day: clear yesterday's list
        // The streak reward gets a caption above its line, so this has to come before the line is
        // added.
        if (claim.forStreak)
            list.add(Layout::load("loginRewardCaption.lyt", list.size()))
                ->get<Label>("captionLabel")
                .setText(GetLanByKey("连续登录%d天奖励", UserData::getContinuesDays()));
        Goods goods = goodsOfItem(claim.item.id, claim.item.num);
        Node& line = *list.add(Layout::load("rewardLine.lyt", list.size()));
        showRewardLine(line, goods);
        // The line is in the list from the start, though invisible, so that the picture has a
        // place to fly to; land fades it in.
        line.setOpacity(0);

        Node& picture = *stage.add(Layout::load("loginRewardAnim2.lyt"));
        picture.get<Sprite>("icon").setPicture(goods.icon);
        // Positions are converted through world coordinates, because the light and the picture sit
        // under different parents.
        picture.setPosition(stage.toLocal(node("lightNode").worldBounds().middle()));
        picture.setScale(0);
        auto fly = call([this, &picture, &stage, &line] {
            // The target is worked out only when the flight starts, 1.1 seconds after the line was
            // added, so it is the place the line has by then.
            auto to = stage.toLocal(line.get("item").worldBounds().middle());
            picture.run(
                sequence(parallel(moveTo(.2f, to), scaleTo(.2f, {.4f, .4f})), call([this, &line] { land(line); }), removeNode()));
        });
        picture.run(sequence(scaleTo(.1f, {1, 1}), wait(1), fly));
    }

    // Last part: the reward is now visible in the list, so it is forgotten here and closing the
    // panel no longer announces it. Taps are accepted again after the badge is up to date.
    void land(Node& line) {
        flying.reset();
        AudioProxy::playEffect(AudioConfig::loginItem);
        line.run(fadeTo(.5f, 1, ease::expoOut));
        updata();
        ready = true;
    }

    // False during the opening and from shake until land.
    bool ready = false;
    std::optional<Claim> flying;  // the claimed reward, until its animation has reached the list
};

// Shows the streak, the next milestone with its reward, and the time until the chest is refilled.
// It has nothing to claim and gives way as soon as claims are back.
class LoginRewardTipPanel : public Dialog {
 public:
    LoginRewardTipPanel() : Dialog("LoginRewardTipPanel") {}

 private:
    void setup() override {
        load("loginChestMainTipPanel.lyt");
        int days = UserData::getContinuesDays();
        rules::LoginMilestone next = rules::nextMilestone(days);
        node<Label>("noneStopLoginDaysLabel").setText(GetLanByKey("已经连续登录%d天", days));
        node<Label>("loginTargetLabel")
            .setText(std::to_string(days) + "/" + std::to_string(next.nonestopLoginDays) + " " + GetLanByKey("未达成"));
        // With 3 days and the next milestone at 5, the label above begins with "3/5" and the bar
        // stands at 0.6.
        node<ProgressBar>("loginProgressBarNode").setValue(float(days) / float(next.nonestopLoginDays));
        Goods goods = goodsOfItem(next.reward.id);
        showGoods(node("item"), goods);
        node<Label>("itemNameLabel").setText(goods.name);
        timers.once(.7, [] { AudioProxy::playEffect(AudioConfig::loginTip); });
    }
    void refresh() override {
        // The chest may be refilled while this dialog is open; its countdown would then be out of
        // date, so it closes.
        if (hasClaims()) return close();
        node<Label>("restTimeLabel").setText(CCTimeDate::secondToString(getLeftClaimRewardTime()));
    }
};

// Without claims the streak dialog opens, even during the guide. With claims the chest opens, but
// not while the guide is running; then nothing happens.
void open() {
    if (!hasClaims()) UIViewLayer::open<LoginRewardTipPanel>();
    else if (!GuideController::isGuide()) UIViewLayer::open<LoginRewardPanel>();
}

const HudEntry::Registration entry{
    {.name = "loginRewardChestNode", .open = open, .marked = hasClaims, .left = getLeftClaimRewardTime, .shown = [] {
         // The chest stays off the main screen until the guide has reached MAP_GUIDE_ID.
         return MainScene::guideStep() >= MAP_GUIDE_ID;
     }}};

// open has internal linkage here, so other code reaches it through openLoginReward.
const Start start{[] { openLoginReward = open; }};

}  // namespace
