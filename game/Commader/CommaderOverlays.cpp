/*
 * Runs the two screens that cover the commander's tab. The captured screen asks for the captor's
 * data whenever the captor's id changes, and keeps the name for the mail and the march. A rescue
 * asks the server once more and then goes from rescue() to setOut(), unless the captor has become
 * an ally. The executed screen counts down the time for a resurrection and offers that or a new
 * commander.
 */
#include "game/Commader/CommaderOverlays.h"

#include "engine/Button.h"
#include "game/Alliance/AllianceRequest.h"
#include "game/Commader/CommaderBountyPanel.h"
#include "game/Commader/CommaderHelper.h"
#include "game/Commader/CommaderReturn.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/Frame/CommonHelpInfoSPanel.h"
#include "game/Core/Numbers.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/CommaderData.h"
#include "game/Data/UserData.h"
#include "game/KingDom/KingDomMarches.h"
#include "game/Mail/MailWritePanel.h"
#include "game/Map/GameMapHelper.h"
#include "game/March/MarchPanel.h"
#include "game/March/MarchTroopManager.h"
#include "proto/hero.pb.h"
#include "proto/player.pb.h"
#include "rules/Marches.h"

using engine::Button, engine::Label;

namespace {

constexpr int CAPTURED_HELP = 98, EXECUTED_HELP = 99;

// Takes the share of time left but fills the bar with the share that has passed: 0.25 left gives
// 0.75.
void showTime(engine::Node& bar, const std::string& text, double shareLeft) {
    bar.get<Label>("timeLabel").setText(text);
    bar.get<engine::ProgressBar>("progressBar").setValue(float(1 - shareLeft));
}

void setBounty() {
    if (!refuseIf(UserData::getCash() <= 0, "资金不足")) UIViewLayer::open<CommaderBountyPanel>();
}

}  // namespace

// --- captured

void CommaderCapturedPanel::setup() {
    load("commanderCapturedPanel.lyt");
    node<Button>("helpBtn").onClick([] { CommonHelpInfoSPanel::open(CAPTURED_HELP); });
    node<Button>("bountyBtn").onClick(setBounty);
    node<Button>("rescueBtn").onClick([this] { rescue(); });
    node<Button>("mailBtn").onClick([this] { writeToCaptor(); });
}

void CommaderCapturedPanel::askForCaptor() {
    // Drops the former captor's name at once, so writeToCaptor() refuses until the new answer is
    // in and never pairs an old name with a new id.
    captorName.reset();
    auto show = [this](const msg::PlayerInfo& captor) { showCaptor(captor); };
    AllianceRequest::renewUserInfo(whileOpen(show), CommaderData::info().dest_player_id());
}

void CommaderCapturedPanel::showCaptor(const msg::PlayerInfo& captor) {
    captorName = captor.name();
    // An empty tag means that the captor has no alliance, so the text without brackets is used.
    const std::string& tag = captor.alliance_info().abbr();
    node<Label>("capturedTipLabel")
        .setText(tag.empty() ? GetLanByKey("您的指挥官被 %s 关押,", captor.name())
                             : GetLanByKey("您的指挥官被 (%s)%s 关押,", tag, captor.name()));
}

void CommaderCapturedPanel::refresh() {
    // The data may change before this overlay is closed, and the fields about the captor have a
    // meaning only during captivity.
    if (!CommaderData::heroIsCaught()) return;
    const auto& hero = CommaderData::info();
    // Stores the present id while comparing it with the last one, so the server is asked once per
    // captor and not on every refresh. captorId starts at 0, so the first captor counts as a
    // change.
    if (hero.dest_player_id() != std::exchange(captorId, hero.dest_player_id())) askForCaptor();
    rules::Place at = GameMapHelper::transTileCoord(hero.capture_postion());
    node<Label>("capturedCoorLabel").setText(GetLanByKey("坐标<N:%d X:%d Y:%d>", at.d, at.x, at.y));
    node<Label>("bountyLabel").setText(numberAddThousandSeparator(double(hero.money())));
    node<Button>("bountyBtn").setText(CommaderBountyPanel::action());
    auto left = CommaderHelper::getLeftTimeForCaught();
    // The same bar serves both phases of the stay; only the text tells whether execution or
    // release comes at its end.
    const char* text = left.phase == PrisonHelper::Phase::awaitsExecution ? "被处决倒计时:%s" : "被释放倒计时:%s";
    showTime(node("commanderProgressBg"), GetLanByKey(text, CCTimeDate::secondToString(double(left.seconds))), left.share);
}

// Checks first whether the captor is now an ally, which only the server knows.
void CommaderCapturedPanel::rescue() {
    auto go = [this](const msg::PlayerInfo& captor) {
        // Must come before setOut(), which reads captorName for the target of the march. It also
        // updates the label if the captor has changed name or alliance.
        showCaptor(captor);
        if (!AllianceDataHelper::joinedInSameAlliance(captor.alliance_info().id())) return setOut();
        commonDialog2(GetLanByKey("提示"), GetLanByKey("%s现在是您的盟友,可以释放您的指挥官.", captor.name()));
    };
    AllianceRequest::queryUserInfo(whileOpen(go), CommaderData::info().dest_player_id(), {});
}

void CommaderCapturedPanel::setOut() {
    const auto& hero = CommaderData::info();
    // Tested before the page is closed, so a refused player is still on this screen.
    if (refuseIf(hero.capture_postion().d() != UserData::getUserPosition().d(), "无法跨服攻击其他玩家或扎营占领.")) return;
    // A captive held in a camp or at a resource site is reached by a march to occupy, aimed at
    // troops. In other cases the march attacks the captor's city.
    bool inTheField = hero.hero_captured_state() == rules::PRISON_ENCAMP || hero.hero_captured_state() == rules::PRISON_RESOURCE;
    rules::Place at = hero.capture_postion();
    CCPanelManager::popByName("CommaderMainPanel");
    // Such a place has its own way to start a rescue, which needs only the position, so the target
    // below is not built.
    if (rules::getIsKingDom(at.x, at.y)) return KingDomMarches::rescue(at);
    MarchTarget target{inTheField ? MarchTarget::troops : MarchTarget::city, at, hero.dest_player_id()};
    target.name = *captorName;
    target.rescue = true;
    // The callbacks hold their own copies of the place and the target, so they do not depend on
    // this function's variables if they run later.
    MarchTroopManager::whenShieldMayEnd(
        "您处于保护状态,攻击其他玩家,保护将失效!",
        [at] { return MarchTroopManager::isCanMarch(at.point(), rules::MARCH_ATTACK); },
        [target, inTheField] { MarchPanel::open(inTheField ? rules::MARCH_OCCUPY : rules::MARCH_ATTACK, target); });
}

void CommaderCapturedPanel::writeToCaptor() {
    // The name is unset until the captor's data has arrived, and the mail needs it for its
    // recipient.
    if (refuseIf(!captorName, "网络延迟,请稍后再尝试发邮件.")) return;
    MailWritePanel::toPlayer(*captorName, CommaderData::info().dest_player_id());
}

// --- executed

void CommaderExecutedPanel::setup() {
    load("commanderExecutedPanel.lyt");
    node<Button>("helpBtn").onClick([] { CommonHelpInfoSPanel::open(EXECUTED_HELP); });
    node<Button>("resurrectBtn").onClick([] { UIViewLayer::open<CommaderResurrectPanel>(); });
    node<Button>("hireBtn").onClick([] { UIViewLayer::open<CommaderSelectPanel>(); });
}

void CommaderExecutedPanel::refresh() {
    // Nothing to count down once the commander lives again, even if this overlay is still open.
    if (!CommaderData::heroIsKilled()) return;
    auto left = CommaderHelper::getLeftTimeForDead();
    // At 0 seconds the text says that the time is over and the button is disabled. Hiring a new
    // commander stays possible.
    bool possible = left.seconds > 0;
    showTime(
        node("resurrectTimeProgressBg"),
        possible ? GetLanByKey("剩余复活时间:") + CCTimeDate::secondToString(double(left.seconds)) : GetLanByKey("复活时间结束"),
        left.share);
    node<Button>("resurrectBtn").setEnabled(possible);
}
