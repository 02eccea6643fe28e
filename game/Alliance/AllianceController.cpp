/*
 * Runs the tabbed window for players without an alliance and registers the alliance's buttons on
 * the HUD. `open` decides by membership which window appears. `setup` connects the tabs and the
 * invitation badge, then chooses the search tab. Each choice goes through `switchToTab`, which
 * creates the page on first use and keeps it in `pages` until `closed` closes them all.
 */
#include "game/Alliance/AllianceController.h"

#include "engine/Tabs.h"
#include "game/Alliance/AllianceGiftPanel.h"
#include "game/Alliance/AlliancePanel.h"
#include "game/Alliance/AllianceRecommendedPanel.h"
#include "game/Alliance/CreateAlliPanel.h"
#include "game/Alliance/InviteAlliPanel.h"
#include "game/Alliance/JoinAlliPanel.h"
#include "game/Common/Badge.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CCDialogManager.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/Start.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/NotifyModifyNum.h"
#include "game/Data/UserAllianceData.h"
#include "game/Data/UserData.h"
#include "game/GameLayer/HudEntries.h"
#include "game/MainScene/MainScene.h"
#include "game/NewbieGuide/GuideController.h"
#include "proto/user.pb.h"
#include "rules/Alliance.h"
#include "rules/BuildingStrings.h"

namespace {

// Welcomes the player to their first alliance.
class AllianceFreeGoldPanel : public Dialog {
 public:
    explicit AllianceFreeGoldPanel(std::string alliance) : Dialog("AllianceFreeGoldPanel"), alliance(std::move(alliance)) {}

 private:
    bool isPersistent() const override { return true; }
    void setup() override {
        load("cityUpgradeGuide1.lyt");
        node<engine::Label>("joinedAllianceLabel")
            .setText(GetLanByKey("你已经加入联盟%s,获得100金币.你可以与盟友互相帮助加速基地的建设.", alliance));
        node<engine::Button>("continueBtn").onClick([this] { close(); });
    }
    std::string alliance;
};

// Closes the alliance windows and all newer pages.
void closeWindows() {
    // The strings must match the names that the windows are opened under. `HelpAcceleratePanel` is
    // the frame around `AllianceHelpPanel`.
    for (const char* window : {"AlliancePanelController", "AllianceController", "HelpAcceleratePanel"})
        CCPanelManager::popFrom(window);
}

// Gives the number on the HUD button, but also drives two time-dependent updates, so it is more
// than a getter. A count that `watchExpiry` requests arrives in a callback and shows up in a later
// call.
int news() {
    UserAllianceData::updateRecruit();  // the wait before the next recruiting message may be over
    AllianceGiftPanel::watchExpiry();
    return NotifyModifyNum::getAlliNotifyNum();
}

// The free gold entry disappears as soon as the player has an alliance, even if the flag in the
// user data is still set.
bool goldWaits() {
    return UserData::info().first_alliance() && !AllianceDataHelper::haveJoinedAlliance() &&
           MainScene::guideStep() >= FIRST_END_GUIDE_ID;
}

const Start start{[] {
    Hooks::removeAlliPanel = closeWindows;
    Hooks::openAllianceTipPanel = [](std::string alliance) { UIViewLayer::open<AllianceFreeGoldPanel>(std::move(alliance)); };
}};

const HudEntry::Registration button{{.name = "alliance",
                                     .open = AllianceController::open,
                                     .count = news,
                                     .many = "99+",
                                     .marked = [] { return NotifyModifyNum::getGiftNum() > 0; },
                                     .level = rules::ALLIANCE_LEVEL,
                                     .refusal = "指挥中心到达3级才能解锁联盟系统"}};

const HudEntry::Registration freeGold{{.name = "allianceGoldNode",
                                       .open = [] { UIViewLayer::open<AllianceRecommendedPanel>(); },
                                       .shown = goldWaits,
                                       .level = rules::ALLIANCE_LEVEL,
                                       .log = LogProxy::FREE_GOLD,
                                       .logged = "free_gold"}};

}  // namespace

void AllianceController::open() {
    if (AllianceDataHelper::haveJoinedAlliance()) AlliancePanel::open();
    else UIViewLayer::open<AllianceController>();
}

AllianceController::AllianceController()
    : CommonTopPanel("AllianceController", GetLanByKey(rules::BuildingStrings::STR_ALLIANCE)) {}

void AllianceController::setup() {
    load("allianceApplyMainPanel.lyt");
    auto& tabs = node<engine::Tabs>("tabs");
    // Must be set before the `switchToTab` at the end of `setup`, since that first choice creates
    // the search page.
    tabs.onSelect([this](int index) { switchToTab(index); });
    tabs.on("toSearch", [&tabs] { tabs.switchToTab(searchTab); });
    // Runs once at the start, then whenever a page reports that it changed the invitations or the
    // server pushes a new one.
    auto count = [this] { showBadge(node("pushTipNode"), NotifyModifyNum::getInviteNum()); };
    tabs.on("invitationsChanged", count);
    pushes.on(CALLBACK_TYPE::ALLI_INVITE, count);
    count();
    tabs.switchToTab(searchTab);
}

void AllianceController::switchToTab(int index) {
    auto& view = node<engine::Tabs>("tabs").view(index);
    // A reference to the slot, so that assigning `page` below stores the new page in `pages`. `at`
    // throws if the index is not one of the three tabs.
    Screen*& page = pages.at(size_t(index));
    if (!page && index == createTab) page = Screen::open<CreateAlliPanel>(view, 0);
    if (!page && index == searchTab) page = Screen::open<JoinAlliPanel>(view, 0);
    if (index != inviteTab) return;
    if (!page) page = Screen::open<InviteAlliPanel>(view, 0);
    // Runs on every choice of the invitation tab, not just the first; hence the early return for
    // the other tabs. The cast holds because this slot only ever receives an `InviteAlliPanel`.
    static_cast<InviteAlliPanel*>(page)->askOnce();
}

void AllianceController::closed() {
    // Slots of tabs that were never chosen are still null.
    for (Screen* page : pages)
        if (page) page->close();
}
