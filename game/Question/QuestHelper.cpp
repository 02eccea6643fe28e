/*
 * Answers questions about growth quests and timed quests from `TaskData`, and sends the requests
 * that start, claim or redraw them. The handlers of the answers write the new state back and show
 * rewards or call `timedRenewed`. Once the quests are loaded, a timer checks whether new timed
 * quests are due, and a push listener announces completed growth quests. The stored status of a
 * timed quest is only raw data: counts, lists and refresh rules go through `statusOf`, which
 * combines it with VIP and the running job.
 */
#include "game/Question/QuestHelper.h"

#include <algorithm>
#include <cmath>

#include "game/ClientLog/LogProxy.h"
#include "game/CommonItem/UseItemTipPanel.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/RewardTip.h"
#include "game/Core/ScheduleController.h"
#include "game/Core/State.h"
#include "game/Core/System.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/CommaderData.h"
#include "game/Data/LoadFunction.h"
#include "game/Data/UserData.h"
#include "game/Data/UserVip.h"
#include "game/NewbieGuide/GuideController.h"
#include "game/Question/QuestRewards.h"
#include "game/Request/Pushes.h"
#include "game/Request/RequestHelper.h"
#include "proto/push.pb.h"
#include "proto/requests/Quest.h"
#include "rules/Beans.h"
#include "rules/Commander.h"
#include "rules/Constants.h"

using namespace QuestHelper;

namespace {

constexpr size_t QUESTS_SHOWN = 4;                                        // in each section
// REFRESH_CHECK is both the period of the timer and the first pause between attempts. SERVER_DELAY
// is how far the refresh time must have passed before the first request.
constexpr double REFRESH_CHECK = 3, SERVER_DELAY = 3, MAX_BACKOFF = 300;  // seconds

struct Service {
    Timers timers;
    Pushes pushes;
};
Loaded<Service> service;

// The state of the automatic refresh. It is reset by a sync, as a reconnection drops pending requests.
struct Refresh {
    bool underWay = false;
    // `pause` is the wait that the next attempt will impose, and `notBefore` the epoch time until
    // which no attempt is made. Zero lets the first one go out at once.
    double pause = REFRESH_CHECK, notBefore = 0;
};
Synced<Refresh> refresh;

bool isClaimed(int questId) { return TaskData::getGrowFinishTask().contains(questId); }
bool isOpen(int questId) { return !isClaimed(questId) && !isToFinish(questId); }

// Follows the order of the suggestion table and returns null if no quest fits.
const rules::GrowthQuest* firstSuggested(bool (*fits)(int questId)) {
    for (const auto& [number, row] : rules::questRecommended)
        if (fits(row.QuestId)) return rules::developmentQuest.find(row.QuestId);
    return nullptr;
}

void completed(int questId) {
    const auto* quest = rules::developmentQuest.find(questId);
    // The push may name a quest that the rules do not list or that cannot be claimed now; neither
    // gets a toast.
    if (!quest || !isToFinish(questId)) return;
    if (GuideController::isGuide()) return;  // a toast would hide what the tutorial points at
    RewardTipDialog::add(GetLanByKey("任务完成"), GetLanByKey(quest->questName) + GetLanByKey(",请领取奖励"), quest->questIcon);
}

const rules::VipLevel* activeVip() { return UserData::isVipActive() ? UserData::getVipInfo(UserData::getVipLevel()) : nullptr; }

// Counts within the listed quests only, so an unstarted quest beyond the player's limit is left
// out.
int countOf(int kind, std::initializer_list<TimeoutQuestStatus> wanted) {
    return int(std::ranges::count_if(getRepeatQuestUnFinish(kind),
                                     [&](auto* quest) { return std::ranges::count(wanted, statusOf(*quest)); }));
}

template <class Req>
Req about(int kind) {
    Req req;
    req.set_user_id(UserData::getUserId());
    req.set_repeat_quest_type(kind);
    return req;
}

// Makes a request about a quest. Its duration helps the server notice if the index belongs to another quest by now.
template <class Req>
Req about(const Timed& quest) {
    auto req = about<Req>(quest.repeat_quest_type());
    req.set_repeat_quest_index(quest.repeat_quest_index());
    req.set_continue_time(quest.continue_time());
    return req;
}

// A claimed quest does not count as begun here, which `canRenew` depends on.
bool hasBegun(const Timed& quest) {
    auto status = statusOf(quest);
    return status == TIMEOUT_QUEST_STATUS_DOING || status == TIMEOUT_QUEST_STATUS_DONE;
}

// There is one job per kind, so the index must match too; otherwise every quest of the kind would
// seem to run.
bool isRunning(const Timed& quest) {
    const auto* job = TaskState(quest.repeat_quest_type()).getInfo();
    return job && job->repeat_quest_index() == quest.repeat_quest_index();
}

// Asks the player first if the reward's EXP would be lost, as the commander is a prisoner or dead.
void claimAfterWarning(bool bringsExp, const std::function<void()>& claim) {
    // A function rather than a value, so the commander's state can be read again after the dialog
    // has opened.
    auto isLost = [] { return !rules::canLearn(CommaderData::getHeroState()); };
    if (!bringsExp || !isLost()) return claim();
    commonDialog(GetLanByKey("提示"), GetLanByKey("您的指挥官现在无法获得经验,领取后这部分经验将会丢失,仍要领取吗?"),
                 Expiring(isLost, claim));
}

void renewed() {
    AudioProxy::playEffect(AudioConfig::refreshQuest);
    timedRenewed();
}

// Requests new timed quests when they are due. Shows no errors, as the player has not asked for this. The pause between attempts
// grows up to MAX_BACKOFF.
void refreshWhenDue() {
    if (!TaskData::getRepeatTaskRefreshTime()) return;  // the server has not sent a refresh time
    double now = System::getEpochTime();
    // The time left is negative once the refresh is overdue: at -2 this still waits, at -3 it
    // asks.
    if (getBatchUpdateLeftTime() > -SERVER_DELAY || refresh->underWay || now < refresh->notBefore) return;
    refresh->underWay = true;
    // The old pause applies to this attempt and the doubled one to the next, which gives waits of
    // 3, 6, 12, 24, 48, 96, 192 and then 300 seconds.
    refresh->notBefore = now + refresh->pause;
    refresh->pause = std::min(2 * refresh->pause, MAX_BACKOFF);
    auto onData = [](const msg::GetRepeatQuestInfoResponse& resp) {
        refresh->underWay = false;
        // An unchanged time means that no new quests have been drawn, so the longer pause stays in
        // force. A new time resets the whole state before the quests are stored.
        if (resp.refresh_time() == TaskData::getRepeatTaskRefreshTime()) return;
        *refresh = {};
        TaskData::syncRepeatTask(resp.refresh_time(), resp.repeat_quest_bean());
        renewed();
        RewardTipDialog::add(GetLanByKey("任务刷新!"), GetLanByKey("系统任务刷新成功!"), "questIcon_questFinished.png");
    };
    // Both handlers clear `underWay`. If a failed request left it set, no further attempt would be
    // made until the next sync.
    RequestHelper::sendInBackground(msg::REQUEST_GET_REPEAT_QUEST_INFO,
                                    about<msg::GetRepeatQuestInfoRequest>(rules::ALL_TIMED_QUESTS),
                                    {.onData = onData, .onRollBackData = [] { refresh->underWay = false; }});
}

void start(const msg::SyncDateResp&) {
    service->pushes.on(CALLBACK_TYPE::COMMON_BEAN, [](const auto& beans) {
        for (const auto& bean : beans)
            if (bean.type() == rules::Bean::questCompleted) completed(bean.id());
    });
    service->timers.every(REFRESH_CHECK, refreshWhenDue);
}
const LoadFunction quests{LoadFunction::QUESTS, start};

}  // namespace

namespace QuestHelper {

// --- growth quests

const rules::GrowthQuest* getRecommendQuestItem() {
    return firstSuggested([](int questId) { return !isClaimed(questId); });
}
const rules::GrowthQuest* getMissionGuide() { return firstSuggested(isOpen); }

Quests getUnfinished4ByType(int section) {
    Quests found;
    // Takes quests in table order and stops at the fourth match, so the list may be shorter but
    // not longer.
    for (const auto& [id, quest] : rules::developmentQuest) {
        if (quest.questType == section && isOpen(id)) found.push_back(&quest);
        if (found.size() == QUESTS_SHOWN) break;
    }
    return found;
}

Quests getGrowToFinish4() {
    Quests found;
    for (int id : TaskData::getGrowToFinishTask()) {
        // An id without a row in the rules is skipped and does not use up one of the four places.
        if (const auto* quest = rules::developmentQuest.find(id)) found.push_back(quest);
        if (found.size() == QUESTS_SHOWN) break;
    }
    return found;
}

bool isToFinish(int questId) { return TaskData::getGrowToFinishTask().contains(questId); }
// Asks for the list rather than the raw set, so ids unknown to the rules do not count as
// claimable.
bool getIsExsitToFinishForGrow() { return !getGrowToFinish4().empty(); }

void finishRequest(int questId, Done onDone) {
    const auto& quest = rules::developmentQuest.at(questId);
    bool bringsExp = std::ranges::count(quest.rewards, rules::Bean::exp, &rules::Bean::type) > 0;
    msg::finishQuestRequest req;
    req.set_user_id(UserData::getUserId());
    req.set_quest_id(questId);
    req.set_quest_type(quest.questType);
    // Captures just the id and looks the row up again when the answer arrives. Until then nothing
    // is marked as claimed.
    auto onData = [questId](const auto&) {
        TaskData::insertGrowFinishTask(questId);
        GuideController::continueGuideWhen(FIRST_GUIDE_ID, FIRST_END_GUIDE_ID);
        const auto& quest = rules::developmentQuest.at(questId);
        showReward(GetLanByKey(quest.questName), getQuestReward(quest), quest.questIcon);
        LogProxy::sendLog(LogProxy::GROWTH_QUEST, {{"quest_id", questId}, {"quest_name", questId}});
    };
    claimAfterWarning(bringsExp,
                      [=] { RequestHelper::sendRequest(msg::REQUEST_FINISH_GROW, req, {.onData = onData, .onView = onDone}); });
}

// --- timed quests

bool isUnlocked(int kind) {
    // Kinds other than alliance and VIP quests always count as unlocked.
    return kind == rules::ALLIANCE_QUEST ? AllianceDataHelper::haveJoinedAlliance()
                                         : kind != rules::VIP_QUEST || UserData::isVipActive();
}

TimeoutQuestStatus statusOf(const Timed& quest) {
    int kind = quest.repeat_quest_type();
    switch (quest.quest_status()) {
        case TIMEOUT_QUEST_STATUS_INIT:
        case TIMEOUT_QUEST_STATUS_AUTO:
            // INIT and AUTO are treated alike, because the present VIP level decides between them.
            // A quest stored as INIT thus becomes AUTO when VIP allows it, and goes back when VIP
            // ends.
            return rules::finishesAtOnce(kind, activeVip()) ? TIMEOUT_QUEST_STATUS_AUTO : TIMEOUT_QUEST_STATUS_INIT;
        case TIMEOUT_QUEST_STATUS_DOING:  // its time may be up without a push, and another quest may run by now
            return isRunning(quest) ? TIMEOUT_QUEST_STATUS_DOING : TIMEOUT_QUEST_STATUS_DONE;
        case TIMEOUT_QUEST_STATUS_DONE:
            return TIMEOUT_QUEST_STATUS_DONE;
        default:
            return TIMEOUT_QUEST_STATUS_FINISH;
    }
}

std::vector<const Timed*> getRepeatQuestUnFinish(int kind) {
    std::vector<const Timed*> listed;
    int usable = rules::usableQuests(kind, activeVip());
    for (const Timed& quest : TaskData::getRepeatTask(kind)) {
        bool open = statusOf(quest) != TIMEOUT_QUEST_STATUS_FINISH;
        // `usable` is decremented first, so each quest takes a place in the limit, even a claimed
        // one. With a limit of 2 and the quests claimed, unstarted, unstarted, running, the second
        // and fourth are listed: the first is claimed, and the third is over the limit and has not
        // begun.
        if ((usable-- > 0 && open) || hasBegun(quest)) listed.push_back(&quest);
    }
    return listed;
}

// Both statuses mean "not begun"; counting INIT alone would miss the quests that finish at once.
int getRepeatQuestInit(int kind) { return countOf(kind, {TIMEOUT_QUEST_STATUS_INIT, TIMEOUT_QUEST_STATUS_AUTO}); }
int getRepeatQuestDone(int kind) { return countOf(kind, {TIMEOUT_QUEST_STATUS_DONE}); }

int getToFinishNumForRepeat() {
    int count = 0;
    for (int kind : rules::timedQuestKinds) count += isUnlocked(kind) ? getRepeatQuestDone(kind) : 0;
    return count;
}

bool getRepeatQuestDoing(int kind) { return TaskState(kind).isRunning(); }
rules::TimeLeft getLeftTime(int kind) { return TaskState(kind).getLeftTime(); }

double getBatchUpdateLeftTime() {
    double passed = System::getEpochTime() - double(TaskData::getRepeatTaskRefreshTime());
    // Rounds up, so 9.5 seconds show as 10, and 2.5 seconds overdue give -2. It goes on below
    // zero, which `refreshWhenDue` needs.
    return std::ceil(rules::constant(rules::Constant::questRefreshTime) - passed);
}

bool canRenew(int kind) {
    const auto& quests = TaskData::getRepeatTask(kind);
    size_t usable = size_t(rules::usableQuests(kind, activeVip()));
    // The size test must come first, as it keeps the range within the list. With a limit of 2,
    // running and done quests give false, while running and claimed give true, since the claimed
    // one can be replaced.
    return quests.size() < usable || !std::all_of(quests.begin(), quests.begin() + ptrdiff_t(usable), hasBegun);
}

void startRepeatRequest(const Timed& quest) {
    // Kind and index are copied, as the quest may have been replaced in the list before the answer
    // comes.
    auto onData = [kind = quest.repeat_quest_type(),
                   index = quest.repeat_quest_index()](const msg::AcceptRepeatQuestResponse& resp) {
        // Status and job belong together: `statusOf` reports a DOING quest without a matching job
        // as DONE.
        TaskData::setRepeatQuestState(kind, index, TIMEOUT_QUEST_STATUS_DOING);
        TaskState(kind).sync(resp.quest_block_state());
    };
    RequestHelper::sendRequest(msg::REQUEST_ACCEPT_REPEAT_QUEST, about<msg::AcceptRepeatQuestRequest>(quest), {.onData = onData});
}

void finishRepeatRequest(const Timed& quest) {
    bool bringsExp = std::ranges::count(quest.quest_reward_entry(), rules::Bean::exp, &msg::QuestRewardEntry::type) > 0;
    // Answers arrive in order, so this index still means the claimed quest, even if new quests are drawn soon after.
    auto onData = [kind = quest.repeat_quest_type(), index = quest.repeat_quest_index()](const auto&) {
        constexpr struct {
            const char* title;
            LogProxy::Type log;
            const char* logged;
        } kinds[] = {{"每日任务完成", LogProxy::DAILY_QUEST, "everyday_quest"},
                     {"联盟任务完成", LogProxy::ALLIANCE_QUEST, "alliance_quest"},
                     {"VIP任务完成", LogProxy::VIP_QUEST, "vip_quest"}};
        // The rows must stay in the order of the kinds, counted from DAILY_QUEST, or a claim would
        // get another kind's title and log.
        const auto& texts = kinds[kind - rules::DAILY_QUEST];
        TaskData::setRepeatQuestState(kind, index, TIMEOUT_QUEST_STATUS_FINISH);
        // Finds the quest anew by its index, since the reference given to the request may no
        // longer be valid here.
        for (const Timed& quest : TaskData::getRepeatTask(kind))
            if (quest.repeat_quest_index() == index)
                showReward(GetLanByKey(texts.title), getRepeatQuestReward(quest), fillText("questIcon_event_%d.png", kind));
        LogProxy::sendLog(texts.log, {{texts.logged, 1}});
    };
    // The request is built before the warning appears, so it names the quest that the player
    // tapped, even if the list changes while the dialog is open.
    claimAfterWarning(bringsExp, [req = about<msg::FinishRepeatQuestRequest>(quest), onData] {
        RequestHelper::sendRequest(msg::REQUEST_FINISH_REPEAT_QUEST, req, {.onData = onData});
    });
}

void refreshRepeatRequest(int kind, const ItemCost& item) {
    auto req = about<msg::GetRepeatQuestInfoRequest>(kind);
    req.set_item_id(item.itemId);
    auto onData = [kind](const msg::GetRepeatQuestInfoResponse& resp) {
        // Replaces the quests of this kind only and leaves the common refresh time alone, so the
        // automatic draw is still due when it was.
        TaskData::syncRepeatTaskByType(kind, resp.repeat_quest_bean());
        UseItemTipPanel::tellUse(rules::refreshItemOf(kind));
        renewed();
    };
    RequestHelper::sendRequest(msg::REQUEST_GET_REPEAT_QUEST_INFO, req, {.costs = item, .onData = onData});
}

}  // namespace QuestHelper
