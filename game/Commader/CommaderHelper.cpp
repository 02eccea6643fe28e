/*
 * Sends the requests about commanders, and books their results in the client's data. A request
 * that changes something fills its message, keeps what the answer will need in a `book` callback
 * and hands both to RequestHelper. `book` edits CommaderData and UserData first and calls `done`
 * last, so the panel that asked finds the new values. Beside the requests stand the slot lookups,
 * the countdowns for a captured or dead commander, the portrait names and the notice of an
 * execution.
 */
#include "game/Commader/CommaderHelper.h"

#include "game/CommonItem/UseItemTipPanel.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/Numbers.h"
#include "game/Core/RewardTip.h"
#include "game/Core/State.h"
#include "game/Core/System.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/CommaderData.h"
#include "game/Data/ItemData.h"
#include "game/Data/LoadFunction.h"
#include "game/Data/UserData.h"
#include "game/Request/FromPlayer.h"
#include "game/Request/Pushes.h"
#include "game/Request/RequestHelper.h"
#include "proto/prison.pb.h"
#include "proto/requests/Hero.h"
#include "rules/Constants.h"
#include "rules/Results.h"
#include "rules/Skills.h"

using rules::Constant;

namespace {

Loaded<Pushes> pushes;

void announceExecution(const msg::ExecutedPlayerInfo& executor) {
    RewardTip(rules::Notice::commanderExecuted, CommaderData::info().hero_name(),
              getAbbr(executor.alliance_abbr()) + executor.name());
    AudioProxy::playEffect(AudioConfig::executePlayer);
}

// Registers a load step that subscribes to the push about an executed commander. `pushes` is
// defined above it, so it is constructed first.
const LoadFunction start{LoadFunction::COMMANDER,
                         [](const msg::SyncDateResp&) { pushes->on(CALLBACK_TYPE::EXECUTED_HERO, announceExecution); }};

// Moves the sum from the player's cash to the bounty: with 500 in cash and a bounty of 200, adding
// 300 leaves 200 in cash and a bounty of 500.
void addBounty(int64_t cash) {
    UserData::increaseCash(double(-cash));
    CommaderData::edit().set_money(CommaderData::info().money() + cash);
}

// The common end of a resurrection and a recruitment. It reads the hero id for the portrait and
// adds the commander's power as it stands now, so the caller must have stored a new commander's
// id, level and skill points before.
void comeHome(const std::string& title, const std::string& text) {
    CommaderData::setHeroState(rules::HERO_IN_HOME);
    UserData::increasePower(CommaderData::getCommanderPower());
    RewardTipDialog::add(title, text, CommaderHelper::smallAvatar(CommaderData::getHeroId()));
}

// Returns the portrait to show: the first one replaces an id that is unset or newer than this client.
int knownAvatar(int heroId) { return heroId >= 1 && heroId <= rules::constant(Constant::commanderAmount) ? heroId : 1; }

}  // namespace

namespace CommaderHelper {

// --- skills

bool isMeetControlSkills() {
    // A function and not a stored result, because the state is tested now and again when the
    // dialog's action is due.
    auto mayLearn = [] { return rules::canLearn(CommaderData::getHeroState()); };
    if (mayLearn()) return true;
    const char* reason = CommaderData::heroIsCaught() ? "指挥官被抓,无法分配技能点" : "指挥官被杀,无法分配技能点";
    // The action closes the commander's page only if skills are still barred by then. If the
    // commander has come home while the dialog was open, the page stays.
    commonDialog(GetLanByKey("提示"), GetLanByKey(reason),
                 Expiring(std::not_fn(mayLearn), [] { CCPanelManager::popByName("CommaderMainPanel"); }));
    return false;
}

void assignSkillPoint(int skillId, int points, Done done) {
    auto req = fromPlayer<msg::AssignSkillPointReq>();
    req.set_skill_id(skillId);
    req.set_skill_point(points);
    // Copies the skill, the points and `done`, since the answer comes after this function has
    // returned.
    auto book = [=](auto&) {
        CommaderData::increaseSkillPoint(skillId, points);
        AudioProxy::playEffect(AudioConfig::skillSuccess);
        done();
    };
    RequestHelper::sendRequest(msg::REQUEST_ASSIGN_SKILL_POINT_ID, req, {.onData = book});
}

void resetSkillRequest(const ItemCost& item) {
    // The item travels with the request as its cost, so only the points and the message are
    // handled here.
    auto book = [](auto&) {
        CommaderData::resetSkillPoints();
        UseItemTipPanel::tellUse(rules::SKILL_RESET_ITEM);
    };
    RequestHelper::sendRequest(msg::REQUEST_RESET_SKILL_POINT_ID, fromPlayer<msg::ResetSkillPointReq>(),
                               {.costs = item, .onData = book});
}

// --- equipment

int64_t getWornIn(int slot) {
    // Slots count from 1 and 0 stands for no piece, so callers can test the result as a condition,
    // as wear() does for the former piece.
    for (const auto& worn : CommaderData::getSingeleEquipment())
        if (worn.index() == slot) return worn.instance_id();
    return 0;
}

// The opposite lookup, again with 0 for no match. The sorting of pieces for a slot and the error
// check in wear() both rely on 0 counting as false.
int getSlotOf(int64_t instanceId) {
    for (const auto& worn : CommaderData::getSingeleEquipment())
        if (worn.instance_id() == instanceId) return worn.index();
    return 0;
}

void wear(int slot, int64_t instanceId, Done done) {
    auto req = fromPlayer<msg::AddHeroEquipmentRequest>();
    req.mutable_hero_singele_equipment()->set_index(slot);
    req.mutable_hero_singele_equipment()->set_instance_id(instanceId);
    // Names the piece that has to make room. The field stays unset if the slot is empty.
    if (int64_t former = getWornIn(slot)) req.set_remove_instance_id(former);
    auto book = [worn = req.hero_singele_equipment(), done](auto&) {
        // The old entry goes first to keep one entry per slot. getWornIn() returns the first
        // match, so a former entry left in the list could hide the new piece.
        CommaderData::removeSingeleEquipment(worn.index());
        CommaderData::insertSingeleEquipment(worn);
        AudioProxy::playEffect(AudioConfig::craftBtn);
        done();
    };
    // Shows no error if another slot has the piece by now: on a slow connection, the player may choose it for two slots.
    auto isWorn = [instanceId](int result) { return result == rules::commanderCannot && getSlotOf(instanceId); };
    RequestHelper::sendRequest(msg::REQUEST_COMMADER_WEAR, req, {.onData = book, .isHandled = isWorn});
}

void takeOff(int64_t instanceId, Done done) {
    auto req = fromPlayer<msg::RemoveHeroEquipmentRequest>();
    // Looked up before sending, because both the request and the booking of its answer need the
    // slot.
    int slot = getSlotOf(instanceId);
    req.mutable_hero_singele_equipment()->set_index(slot);
    req.mutable_hero_singele_equipment()->set_instance_id(instanceId);
    auto book = [slot, done](auto&) {
        CommaderData::removeSingeleEquipment(slot);
        AudioProxy::playEffect(AudioConfig::craftBtn);
        done();
    };
    // Shows no error if the commander does not wear the piece: another one may have taken its place.
    auto isOff = [](int result) { return result == rules::noSuchPiece; };
    RequestHelper::sendRequest(msg::REQUEST_COMMADER_TAKEOFF, req, {.onData = book, .isHandled = isOff});
}

// --- captured or dead

void bountyRequest(int64_t cash, Done done) {
    auto req = fromPlayer<msg::AddHeroReleaseRewardMoneyRequest>();
    // The captor's id, not the player's own: the bounty is tied to whoever holds the commander.
    req.set_dest_user_id(CommaderData::info().dest_player_id());
    req.set_add_money(cash);
    auto book = [cash, done](auto&) {
        addBounty(cash);
        RewardTipDialog::add(GetLanByKey("悬赏成功"), GetLanByKey("悬赏资金 %s", numberAddThousandSeparator(double(cash))),
                             "resourcesIcon_cash_b.png");
        done();
    };
    RequestHelper::sendRequest(msg::REQUEST_COMMADER_BOUNTY, req, {.onData = book});
}

int64_t getResurrectionPrice(rules::ResurrectionPayment payment) {
    return rules::constant(payment == rules::PAY_LOYALTY ? Constant::ResurrectionByLoyalty : Constant::resurrectionByGold);
}

void reliveRequest(rules::ResurrectionPayment payment, Done done) {
    auto req = fromPlayer<msg::ReliveHeroRequest>();
    // Read once, so that the sum sent to the server and the sum booked from the loyalty are the
    // same.
    int64_t price = getResurrectionPrice(payment);
    req.set_item_type(payment);
    req.set_item_count(price);
    auto book = [=](auto&) {
        // Loyalty is not an item, so it is subtracted here. The other way of paying passes its
        // item as the cost of the request instead.
        if (payment == rules::PAY_LOYALTY) UserData::increaseLoyalty(-price);
        comeHome(GetLanByKey("复活消息"), GetLanByKey("指挥官成功复活"));
        done();
    };
    auto item = payment == rules::PAY_LOYALTY ? ItemCost() : ItemData::costOf(rules::RESURRECTION_ITEM);
    RequestHelper::sendRequest(msg::REQUEST_COMMADER_RELIVE, req, {.costs = item, .onData = book});
}

void RecruitRequest(int heroId, Done done) {
    auto req = fromPlayer<msg::RecruitHeroRequest>();
    req.set_hero_id(heroId);
    auto book = [heroId, done](const msg::RecruitHeroResponse& resp) {
        // Replaces the commander before comeHome() runs, so that the message shows the new
        // portrait.
        CommaderData::edit().set_hero_id(heroId);
        CommaderData::setLevel(resp.level());
        CommaderData::setExp(resp.exp());
        CommaderData::resetSkillPoints();
        // The reset above has cleared the spent points, so the whole sum of skill points up to the
        // new level becomes free.
        CommaderData::setFreeSkillPoint(rules::sumUpTo(resp.level()).skillPoints);
        comeHome(GetLanByKey("提示"), GetLanByKey("成功招募指挥官"));
        AudioProxy::playEffect(AudioConfig::hireHero);
        done();
    };
    RequestHelper::sendRequest(msg::REQUEST_COMMADER_RECRUIT, req, {.onData = book});
}

PrisonHelper::Countdown getLeftTimeForCaught() {
    const auto& hero = CommaderData::info();
    return PrisonHelper::countdownOfStay(hero.capturedtime(), hero.to_execute_time(), hero.to_release_time(),
                                         BuildingDataHelper::getCCLevel());
}

rules::TimeLeft getLeftTimeForDead() {
    // A commander who is not dead gets the empty value, so an old time of death never starts a
    // countdown.
    if (!CommaderData::heroIsKilled()) return {};
    int64_t died = CommaderData::info().died_time();
    // The period starts at the time of death: if that is 1000 and the constant is 600, it runs
    // from 1000 to 1600.
    return PrisonHelper::timeLeft(died, died + rules::constant(Constant::commanderResurrectTime));
}

// --- commanders of all players

void checkCommander(int64_t userId, ExpiringCallback<const msg::HeroSummaryInfo&> told, ExpiringCallback<int> failed) {
    msg::GetHeroSummaryReq req;
    req.set_user_id(userId);
    // Only views data about some player and books nothing. `told` is itself an expiring callback,
    // so the wrapper around it needs no condition of its own.
    RequestHelper::sendRequest(
        msg::REQUEST_COMMADER_CHECK, req,
        {.onView = atAnyTime([told](auto& resp) { told(resp.hero_summary_info()); }), .onError = std::move(failed)});
}

// Here and in the two functions below, an id outside 1 to commanderAmount becomes 1. With an
// amount of 5, id 9 gives "commanderAvatar_1_s.png".
std::string smallAvatar(int heroId) { return fillText("commanderAvatar_%d_s.png", knownAvatar(heroId)); }
std::string largeAvatar(int heroId) { return fillText("commanderAvatar_%d_b.png", knownAvatar(heroId)); }
std::string captiveAvatar(int heroId) { return fillText("commanderAvatar_%d_captive.png", knownAvatar(heroId)); }

}  // namespace CommaderHelper
