/*
 * Shortens a running job of one kind with items, or ends it for gold. `open` turns away a kind
 * without a job and a quest of a locked kind, and `refresh` repeats both checks to close the page
 * once either fails. The page keeps only the kind: job, time left and price are looked up anew on
 * each use. Items and gold take separate paths, `use` and `finish`, but both end a job for free
 * when that is possible.
 */
#include "game/CommonItem/SpeedUpPanel.h"

#include "game/Common/Price.h"
#include "game/CommonItem/UseItemTipPanel.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Numbers.h"
#include "game/Data/BlockStateData/JobRequests.h"
#include "game/Data/BlockStateData/TimedJob.h"
#include "game/GameLayer/TimeItem.h"
#include "game/Item/ItemList.h"
#include "game/Item/ItemRequest.h"
#include "game/Question/QuestHelper.h"
#include "game/Question/QuestViews.h"

using engine::Button, engine::Label;

// If the job is a timed quest of a locked kind, whose reward the player could not claim, returns that kind, else 0.
static int questsWithoutRight(int job) {
    // A kind of 0 gives 0 on either branch, so it needs no check of its own.
    int kind = rules::questKindOf(job);
    return QuestHelper::isUnlocked(kind) ? 0 : kind;
}

SpeedUpPanel::SpeedUpPanel(int kind) : CommonTopPanel("SpeedUpPanel", GetLanByKey("加速道具")), kind(kind) {}

void SpeedUpPanel::open(int kind) {
    if (!AnyJob::running(kind)) return;
    if (int quests = questsWithoutRight(kind))
        return QuestViews::refuse(quests, QuestViews::Wish::pay, atAnyTime([quests] { QuestViews::showWhatUnlocks(quests); }));
    UIViewLayer::open<SpeedUpPanel>(kind);
}

void SpeedUpPanel::setup() {
    load("speedUpPanel.lyt");
    node<Button>("finishBtn").onClick([this] { finish(); });
    ItemList::show(
        node("list"), [] { return ItemHelper::getQuickItems(rules::quickSpeedUp.rows()); }, [this](int itemId) { use(itemId); });
}

void SpeedUpPanel::refresh() {
    AnyJob* job = AnyJob::running(kind);
    // The job can end while the page is open, so this must come before `job` is dereferenced
    // below.
    if (!job || questsWithoutRight(kind)) return close();
    for (const TimeItem& item : getJobItems())
        if (item.job == kind) node<Label>("nameLabel").setText(item.name);
    auto left = job->getLeftTime();
    node<Label>("timeLabel").setText(CCTimeDate::secondToString(double(left.seconds)));
    // `share` is the part still left: with 0.25 left, the bar stands at 0.75.
    node<engine::ProgressBar>("progressBar").setValue(float(1 - left.share));
    node<Label>("priceLabel").setText(priceText(JobRequests::priceOfRest(kind)));
}

void SpeedUpPanel::use(int itemId) {
    // Comes first so that no item is spent on a job that can be ended for nothing.
    if (JobRequests::isFree(kind)) return JobRequests::finishFree();
    // Captures the item's id but not the page, so it may still run after the page has closed.
    auto used = [itemId] {
        UseItemTipPanel::tellUse(itemId);
        AudioProxy::playEffect(AudioConfig::speedUp);
    };
    // The cost is taken now, before `whenAffordable` decides when `send` runs. `send` uses the
    // page, hence the `whileOpen` around it.
    auto send = [this, item = ItemData::costOf(itemId), used] { JobRequests::speedUp(kind, item, used); };
    ItemRequest::whenAffordable(itemId, whileOpen(send));
}

void SpeedUpPanel::finish() {
    int64_t price = JobRequests::priceOfRest(kind);
    if (!price) return JobRequests::finishFree();
    if (!ensureGold(price)) return;
    // The price may fall while the player decides. If it has risen, another job has taken the place of this one, and the question
    // closes.
    auto asShown = [this, price] { return JobRequests::priceOfRest(kind) <= price; };
    std::string question = GetLanByKey("您确认花费%d黄金立即完成么?", numberAddThousandSeparator(double(price)));
    commonDialog(GetLanByKey("提示"), question, whileOpen(asShown, [this] { JobRequests::finish(kind); }));
}
