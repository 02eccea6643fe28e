/*
 * Shows one prisoner and lets the player execute or release them or write to their owner. The
 * panel stores just the owner's id: each button goes through withPrisoner, which finds the record
 * when the action runs. An execution passes whyNoExecution, then PrisonExecutePanel, then a last
 * question before the request is sent. refresh closes the page as soon as the prisoner is gone or
 * no longer in the city.
 */
#include "game/Prison/PrisonWindowPanel.h"

#include "engine/Button.h"
#include "game/Commader/CommaderHelper.h"
#include "game/Commader/CommanderView.h"
#include "game/Common/Countdown.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CommonHelpInfoSPanel.h"
#include "game/Core/Frame/Dialog.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Mail/MailWritePanel.h"
#include "proto/prison.pb.h"
#include "rules/Commander.h"

using engine::Button;

namespace {

constexpr int HELP = 93;

// The first of two confirmations. It gets the commander's id and a callback instead of the record,
// so it does not depend on the prisoner staying in the map.
class PrisonExecutePanel : public Dialog {
 public:
    PrisonExecutePanel(int heroId, ExpiringCallback<> confirmed)
        : Dialog("PrisonExecutePanel"), heroId(heroId), confirmed(std::move(confirmed)) {}

 private:
    void setup() override {
        load("prisonExecutePanel.lyt");
        closeWith(confirmed);
        node<engine::Sprite>("petPhoto").setPicture(CommaderHelper::captiveAvatar(heroId));
        node<Button>("okBtn").onClick([this] {
            close();
            commonDialog(GetLanByKey("提示"), GetLanByKey("是否处决该战俘?"), confirmed);
        });
    }

    const int heroId;
    const ExpiringCallback<> confirmed;
};

// Returns the text key of the first obstacle, or null if the execution is allowed. Both cities
// must have reached the required level, the prisoner's and the player's own; after that the phase
// of the countdown decides.
const char* whyNoExecution(const msg::PrisonHero& prisoner) {
    if (prisoner.city_level() < rules::EXECUTION_CITY_LEVEL) return "对方城市未满15级, 不能处决";
    if (BuildingDataHelper::getCCLevel() < rules::EXECUTION_CITY_LEVEL) return "您的指挥中心未满15级, 不能处决";
    return PrisonHelper::getLeftTime(prisoner).phase == PrisonHelper::Phase::mayBeExecuted ? nullptr : "处决时间未到, 不能处决";
}

}  // namespace

PrisonWindowPanel::PrisonWindowPanel(int64_t playerId)
    : CommonTopPanel("PrisonWindowPanel", GetLanByKey("监狱")), playerId(playerId) {}

// Turns a method into a callback that looks the prisoner up when it is called. Dialogs can stay
// open for a while, and if the prisoner has gone by then, nothing happens.
ExpiringCallback<> PrisonWindowPanel::withPrisoner(void (PrisonWindowPanel::*act)(const msg::PrisonHero&)) {
    return whileOpen([this, act] {
        if (const auto* prisoner = PrisonHelper::getPrisoner(playerId)) (this->*act)(*prisoner);
    });
}

void PrisonWindowPanel::setup() {
    load("prisonWindowPanel.lyt");
    // The prisoner must still be in the map when the page opens. The reference is for this method
    // alone: the answer to askForPrisoners clears the map, so no button may keep it.
    const auto& prisoner = *PrisonHelper::getPrisoner(playerId);
    CommanderView::show(node("stage"), prisoner.hero_id(), rules::HERO_CAUGHT);
    node<Button>("helpBtn").onClick([] { CommonHelpInfoSPanel::open(HELP); });
    node<Button>("mailBtn").onClick(withPrisoner(&PrisonWindowPanel::writeToOwner));
    node<Button>("executeBtn").onClick(withPrisoner(&PrisonWindowPanel::askToExecute));
    node<Button>("releaseBtn").onClick([this] {
        commonDialog(GetLanByKey("提示"), GetLanByKey("确认释放该俘虏吗?"), withPrisoner(&PrisonWindowPanel::release));
    });
    PrisonHelper::askForPrisoners();  // updates the list: the names in it may have changed
}

void PrisonWindowPanel::refresh() {
    const auto* prisoner = PrisonHelper::getPrisoner(playerId);
    // Must come before the lines below, which need the record.
    if (!prisoner || prisoner->status() != rules::PRISON_HOME) return close();
    node<engine::Label>("titleLabel").setText(PrisonHelper::getTitle(*prisoner));
    auto left = PrisonHelper::getLeftTime(*prisoner);
    showTimeLeft(node("prisonTimeProgress"), double(left.seconds), left.share, PrisonHelper::getCaption(left.phase));
}

// The checks run before the dialogs open; `execute` then gets a record that is looked up anew
// after the last confirmation.
void PrisonWindowPanel::askToExecute(const msg::PrisonHero& prisoner) {
    if (const char* reason = whyNoExecution(prisoner)) return commonDialog2(GetLanByKey("提示"), GetLanByKey(reason));
    UIViewLayer::open<PrisonExecutePanel>(prisoner.hero_id(), withPrisoner(&PrisonWindowPanel::execute));
}

void PrisonWindowPanel::execute(const msg::PrisonHero& prisoner) {
    // Closes after success, so a failed request leaves the page open for another try. The page may
    // already have closed itself by then, hence whileOpen.
    PrisonHelper::executeRequest(prisoner, whileOpen([this] { close(); }));
}
void PrisonWindowPanel::release(const msg::PrisonHero& prisoner) {
    PrisonHelper::releaseRequest(prisoner, whileOpen([this] { close(); }));
}

void PrisonWindowPanel::writeToOwner(const msg::PrisonHero& prisoner) {
    MailWritePanel::toPlayer(prisoner.user_name(), prisoner.player_id());
    close();
}
