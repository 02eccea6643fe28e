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
#include "game/Data/UserData.h"
#include "game/GameLayer/TimeItem.h"
#include "game/Item/ItemList.h"
#include "game/Item/ItemRequest.h"
#include "rules/Constants.h"

using engine::Button, engine::Label;

namespace {

int64_t priceOfRest(int kind) {
    AnyJob* job = AnyJob::running(kind);
    return job ? rules::upgradeTimeToGold(job->getLeftTime().seconds) : 0;
}

}  // namespace

SpeedUpPanel::SpeedUpPanel(int kind) : CommonTopPanel("SpeedUpPanel", GetLanByKey("加速道具")), kind(kind) {}

void SpeedUpPanel::open(int kind) {
    if (AnyJob::running(kind)) UIViewLayer::open<SpeedUpPanel>(kind);
}

void SpeedUpPanel::setup() {
    load("speedUpPanel.lyt");
    node<Button>("finishBtn").onClick([this] { finish(); });
    ItemList::show(
        node("list"), [] { return ItemHelper::getQuickItems(rules::quickSpeedUp.rows()); }, [this](int itemId) { use(itemId); });
}

void SpeedUpPanel::refresh() {
    AnyJob* job = AnyJob::running(kind);
    if (!job) return close();
    for (const TimeItem& item : getJobItems())
        if (item.job == kind) node<Label>("nameLabel").setText(item.name);
    auto left = job->getLeftTime();
    node<Label>("timeLabel").setText(CCTimeDate::secondToString(double(left.seconds)));
    node<engine::Progress>("progressBar").setValue(float(1 - left.share));
    node<Label>("priceLabel").setText(numberAddThousandSeparator(double(priceOfRest(kind))));
}

void SpeedUpPanel::use(int itemId) {
    auto pay = [itemId] {
        UseItemTipPanel::syncItemInfo(itemId);
        AudioProxy::playEffect(AudioConfig::speedUp);
    };
    auto send = [this, itemId, pay] { JobRequests::speedUp(kind, itemId, pay); };
    ItemRequest::whenAffordable(itemId, whileOpen(send));
}

void SpeedUpPanel::finish() {
    int64_t price = priceOfRest(kind);
    if (!ensureGold(price)) return;
    // While he thinks it over, it may become cheaper.
    auto pay = [this] { JobRequests::finishForGold(kind, [price = priceOfRest(kind)] { UserData::increaseGold(-price); }); };
    std::string question = GetLanByKey("您确认花费%d黄金立即完成么?", numberAddThousandSeparator(double(price)));
    commonDialog(GetLanByKey("提示"), question, whileOpen(pay));
}
