/*
 * Runs the wheel, on which a light circles over the cells and stops at the prize. onStart requests
 * a draw and keeps the answer in `running`, so the prize is known before the light moves. runLight
 * schedules the steps and setLightPosition carries them out; the last one shows the prize and,
 * after a short pause, clears `running` to allow the next draw. `chestInDoubt` holds draws back
 * until it is known whether a chest is still waiting to be opened.
 */
#include "game/Casino/CasinoPanel.h"

#include "engine/Action.h"
#include "engine/Layout.h"
#include "game/Casino/CasinoChestPanel.h"
#include "game/Common/Goods.h"
#include "game/CommonItem/ItemPrompts.h"
#include "game/Core/AudioProxy.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Core/Numbers.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/UserData.h"
#include "game/Data/UserRewards.h"

using namespace engine;

namespace {

constexpr int LAPS = 4, EVEN_STEPS = 24;

// Returns the seconds before a step of the light: about one frame for the first EVEN_STEPS, then longer.
float delayOf(int step) {
    constexpr float FRAME = 1 / 60.f;
    // Steps up to 24 take about 0.0168 seconds and step 25 about 0.018. One lap later the smaller
    // factor applies, so the delay grows more gently from there.
    float slowing = step <= EVEN_STEPS + rules::CASINO_CELLS ? .0012f : .0007f;
    return FRAME + .0001f + slowing * float(std::max(0, step - EVEN_STEPS));
}

Goods goodsOfCell(const rules::WeightedPrize& prize) {
    // An id of 0 stands for the chest. Its amount of 0 makes setRewardPanel show the name without
    // a count.
    return prize.id ? goodsOfItem(prize.id, prize.num) : Goods{"item_c_9.png", GetLanByKey("宝箱"), 0, 5};
}

std::string cellName(int cell) { return "commonBg_" + std::to_string(cell); }

}  // namespace

void CasinoPanel::setup() {
    load("casinoMainPanel.lyt");
    node<Button>("modeBtn").onClick([this] { switchMode(); });
    for (auto name : {"drawBtn", "freeDrawBtn"}) node<Button>(name).onClick([this] { onStart(); });
    node<Button>("getChipsBtn").onClick([this] {
        if (!running) CommonGetChipsPanel::open();
    });
    setMode(rules::CASINO_NORMAL);
    // A chest may be left from an earlier visit, so this is asked as soon as the page opens.
    askForChest();
}

void CasinoPanel::closed() {
    AudioProxy::stopEffect(sound);
    if (running && step < lastStep()) CasinoRequest::tellPrize(running->prize);  // the light has not reached the prize yet
}

void CasinoPanel::setMode(int chosen) {
    mode = chosen;
    bool high = mode == rules::CASINO_HIGH;
    node<Sprite>("light").setPicture(fillText("casino_hilight_%d.png", mode));
    node<Sprite>("casinoChestSprite").setPicture(fillText("casino_chest_bg_%d.png", mode));
    node("casinoChestSprite").setVisible(true);
    node("casinoRewardSprite").setVisible(false);
    node("advancedLightSprite").setVisible(high);
    node<Label>("itemNameLabel").setText("");
    node<Button>("modeBtn").setText(high ? GetLanByKey("普通模式") : GetLanByKey("高级模式"));
    node("drawBtn").get<Label>("priceLabel").setText(numberAddThousandSeparator(rules::getCasinoCost(mode)));
    node("light").setPosition(node(cellName(1)).position());
    refresh();
}

void CasinoPanel::switchMode() {
    std::string title = GetLanByKey("提示");
    // The mode must not change during a run, because the final sound and the chest still depend on
    // it.
    if (running) return;
    if (UserData::hasFreeCasino()) return commonDialog2(title, GetLanByKey("免费抽奖只能是普通模式"));
    if (mode == rules::CASINO_HIGH) return setMode(rules::CASINO_NORMAL);
    if (!UserData::hasHighCasino())
        return void(commonDialog(title, GetLanByKey("您的高级抽奖模式未解锁,点击确认进入金币商店进行解锁"),
                                 Expiring(std::not_fn(UserData::hasHighCasino), [] { CommonTopPanel::buyGold(); })));
    setMode(rules::CASINO_HIGH);
    commonDialog2(title, GetLanByKey("已经进入高级模式"));
}

void CasinoPanel::refresh() {
    // Free draws exist only in the normal mode. setMode calls refresh again, but with the normal
    // mode set this line no longer applies, so the calls end there.
    if (UserData::hasFreeCasino() && mode == rules::CASINO_HIGH && !running) return setMode(rules::CASINO_NORMAL);
    // The conditions exclude one another, so exactly one of the three buttons is visible, and a
    // free draw takes precedence.
    bool free = UserData::hasFreeCasino(), paid = UserData::getChips() >= rules::getCasinoCost(mode);
    node<Label>("chipsOwnLabel").setText(getDisplay(double(UserData::getChips())));
    node("freeDrawBtn").setVisible(free);
    node("drawBtn").setVisible(!free && paid);
    node("getChipsBtn").setVisible(!free && !paid);
    // During a run the cells keep their prizes, so that the light cannot stop at one that has
    // changed since the draw.
    for (int cell = 1; cell <= rules::CASINO_CELLS && !running; ++cell)
        if (const auto* prize = rules::findCasinoPrize(mode, BuildingDataHelper::getCCLevel(), cell))
            showGoods(node(cellName(cell)), goodsOfCell(*prize));
}

void CasinoPanel::onStart() {
    if (running) return;
    // Asks about the chest first and comes back here only if there is none; by then `chestInDoubt`
    // is false.
    if (chestInDoubt) return askForChest([this] { onStart(); });
    auto show = [this](const CasinoRequest::Draw& draw) {
        running = draw;
        step = 0;
        node("casinoRewardSprite").setVisible(false);
        node("casinoChestSprite").setVisible(true);
        node<Label>("itemNameLabel").setText("");
        sound = AudioProxy::playEffect(AudioConfig::casinoLong);
        refresh();
        runLight();
    };
    CasinoRequest::spin(mode, whileOpen(show));
}

// Needs `running` to be set. With the prize in cell 3, the light makes four full laps and three
// more steps, which ends on cell 3.
int CasinoPanel::lastStep() const { return LAPS * rules::CASINO_CELLS + running->cell; }

void CasinoPanel::runLight() {
    std::vector<Ref<Action>> steps;
    // Starts after the step already reached, so the same code begins a run and continues a
    // shortened one.
    for (int next = step + 1; next <= lastStep(); ++next) {
        steps.push_back(wait(delayOf(next)));
        steps.push_back(call([this, next] { setLightPosition(next); }));
    }
    // Without this, the steps scheduled earlier would go on beside the new ones.
    node("light").stopActions();
    node("light").run(sequence(std::move(steps)));
}

void CasinoPanel::endAction() {
    if (!running || step >= lastStep() - 2) return;
    // Leaves two steps to go instead of jumping to the end, because these stop the long sound and
    // show the prize.
    step = lastStep() - 2;
    runLight();
}

void CasinoPanel::setLightPosition(int reached) {
    step = reached;
    // Maps steps to cells from 1 to CASINO_CELLS: the step after a full lap is cell 1 again, not
    // 0.
    Vec2 at = node(cellName((step - 1) % rules::CASINO_CELLS + 1)).position();
    node("light").setPosition(at);
    Node& sparkle = *node("itemNode").add(Layout::load("casinoParticle.lyt"));
    sparkle.setPosition(at);
    // Each step adds a sparkle, so each has to remove itself once it has faded.
    sparkle.run(sequence(fadeTo(.3f, 0), removeNode()));

    if (step == lastStep() - 2) AudioProxy::playEffect(AudioConfig::casino);
    // The handle is set to 0 here, so that `closed` does not try to stop this sound a second time.
    if (step == lastStep() - 1) AudioProxy::stopEffect(std::exchange(sound, 0));
    if (step < lastStep()) return;
    AudioProxy::playEffect(mode == rules::CASINO_HIGH ? AudioConfig::highRollerCasino : AudioConfig::secretGift);
    setRewardPanel();
    // setRewardPanel still reads `running`, and a tap right after the prize appears should not
    // start a new draw.
    timers.once(.5, [this] { running.reset(); });
}

void CasinoPanel::setRewardPanel() {
    Goods goods = goodsOfCell(running->prize);
    node<Sprite>("itemReward").setPicture(goods.icon);
    node<Label>("itemNameLabel").setText(goods.num ? counted(goods.name, double(goods.num)) : goods.name);
    node("casinoChestSprite").setVisible(false);
    Node& reward = node("casinoRewardSprite");
    reward.setVisible(true);
    reward.setScale(0);
    reward.run(scaleTo(.2f, {1, 1}));
    if (!running->prize.id) openChest(mode);
}

void CasinoPanel::askForChest(std::function<void()> none) {
    // Set before the request, so the question stays open if no answer arrives, and the next start
    // asks again.
    chestInDoubt = true;
    CasinoRequest::getCasionBox(whileOpen([this, none](int chestMode) {
        chestInDoubt = false;
        if (chestMode) openChest(chestMode);
        else if (none) none();
    }));
}

void CasinoPanel::openChest(int chestMode) {
    // Both the prize and the answer to askForChest can lead here, so a panel that is already open
    // is kept. If opening is refused, the next draw asks about the chest again.
    if (!Screen::named("CasinoChestPanel"))
        Screen::open<CasinoChestPanel>(layer(), 1, chestMode, whileOpen([this] { chestInDoubt = true; }));
}
