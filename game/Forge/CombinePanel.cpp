/*
 * Lets the player choose a material or medal, shows the inputs and the result on a bench, and
 * sends the request to combine them. choose() sets `chosen`, and refresh() draws the bench, the
 * button and the stock from it. A tap on the button leads through ask(), which settles the number
 * of batches, to combine() and, after the answer, to celebrate(). While the effect runs,
 * `celebrating` holds refresh() back; the end of the effect clears the choice and draws the page
 * anew.
 */
#include "game/Forge/CombinePanel.h"

#include "engine/Blocker.h"
#include "engine/TableView.h"
#include "game/CommonItem/ItemPrompts.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CommonHelpInfoSPanel.h"
#include "game/Core/State.h"
#include "game/Forge/ForgeBench.h"
#include "game/Forge/ForgeRequest.h"
#include "game/Forge/ForgeTipPanel.h"

using engine::Button;
using rules::COMBINE_NEED_NUM;

namespace {

// What differs between the pages for materials and for medals.
struct Wording {
    const char *title, *layout, *atTheTop, *howMany, *all, *once;
    int help;
    void (*shop)();
};
void buyMaterials() { CommonGetMaterialPanel::open(); }
const Wording MATERIALS{"材料合成",
                        "equipMaterialPanel.lyt",
                        "材料已经满级,不能进行精炼",
                        "你有多个材料,可以选择批量操作",
                        "批量精炼",
                        "一次精炼",
                        91,
                        buyMaterials};
const Wording GEMS{
    "勋章兑换", "equipMedalPanel.lyt",       "勋章已经满级,不能进行兑换", "你有多个勋章,可以选择批量操作", "批量兑换", "一次兑换",
    92,         CommonGetGemstonePanel::open};

const Wording& wordingOf(COMBINE_TYPE type) { return type == COMBINE_TYPE::GEM ? GEMS : MATERIALS; }

constexpr float GLOW_BEGINS = .5f, SPARK_FLIGHT = 2, EFFECT_LASTS = 4;

Loaded<Timers> results;  // show the results when the effect ends, even if the page has closed

}  // namespace

CombinePanel::CombinePanel(COMBINE_TYPE type) : ForgeBasePanel("CombinePanel", GetLanByKey(wordingOf(type).title)), type(type) {}

void CombinePanel::setup() {
    const Wording& wording = wordingOf(type);
    load(wording.layout);
    node<Button>("combineBtn").onClick([this] { ask(); });
    // Capturing a reference is fine here because it points to one of the two constants above,
    // which outlive the page.
    node<Button>("helpBtn").onClick([&wording] { CommonHelpInfoSPanel::open(wording.help); });
    node<Button>("getMaterialBtn").onClick(wording.shop);
}

void CombinePanel::showStock() {
    auto stock = ForgeGoods::stock(type);
    // Both callbacks carry their own copy of the stock. They run after this method has returned,
    // and their index must match the list from which the ids were taken.
    auto show = [this, stock](engine::Node& unit, size_t i) {
        ForgeGoods::showStockUnit(unit, type, stock[i]);
        unit.get("boundingBox").setVisible(stock[i].id == chosen);
    };
    ForgeGoods::showGrid(node<engine::TableView>("list"),
                         {ForgeGoods::idsOf(stock), show, [this, stock](size_t i) { choose(stock[i].id); }});
}

void CombinePanel::refresh() {
    // The stock may change during the effect, and drawing now would disturb the bench under the
    // sparks.
    if (celebrating) return;
    ForgeBench bench(node("bench"));
    int64_t owned = ForgeGoods::owned(type, chosen);
    ForgeGood good = chosen ? ForgeGood::of(type, chosen) : ForgeGood();
    ForgeGood next = chosen ? ForgeGood::of(type, good.combineId) : ForgeGood();
    // Fills as many places as the player owns, up to the number needed. With 3 of 4 owned, places
    // 1 to 3 show the good, place 4 is empty and the button is disabled.
    for (int input = 1; input <= COMBINE_NEED_NUM; ++input)
        input <= owned ? ForgeGoods::showFrame(bench.place(input), good) : ForgeGoods::showEmpty(bench.place(input));
    chosen ? ForgeGoods::showFrame(bench.place(bench.RESULT), next) : ForgeGoods::showEmpty(bench.place(bench.RESULT));
    node<engine::Label>("resultLabel").setText(next.name);
    node<Button>("combineBtn").setEnabled(owned >= COMBINE_NEED_NUM);
    showStock();
}

void CombinePanel::choose(int id) {
    // A combineId of 0 means that there is no next quality. Refusing here leaves the former choice
    // in place, so a nonzero `chosen` has a result, which refresh() and combine() rely on.
    if (refuseIf(!ForgeGood::of(type, id).combineId, wordingOf(type).atTheTop)) return;
    chosen = id;
    refresh();
}

void CombinePanel::ask() {
    // Integer division drops the rest: 11 owned with 4 needed make 2 batches and leave 3. Below
    // two full batches there is nothing to choose, so a single one is sent without a question.
    int64_t most = ForgeGoods::owned(type, chosen) / COMBINE_NEED_NUM;
    if (most < 2) return combine(1);
    const Wording& wording = wordingOf(type);
    commonDialog(GetLanByKey("提示"), GetLanByKey(wording.howMany), whileOpen([this] { combine(1); }),
                 whileOpen([this, most] { combine(most); }), {GetLanByKey(wording.once), GetLanByKey(wording.all)});
}

// Combines the chosen materials or medals. If the page closes before the answer comes, shows the result without the effect.
void CombinePanel::combine(int64_t batch) {
    // Each batch yields one piece of the next quality. The result is worked out before sending and
    // copied into the callbacks, since the page and its `chosen` may be gone when the answer
    // comes.
    rules::Amount made{ForgeGood::of(type, chosen).combineId, batch};
    auto show = whileOpen([this, made] { celebrate(made); });
    auto done = [type = type, made, show] { show.isValid() ? show() : ForgeTipPanel::open(type, made.id, made.num); };
    ForgeRequest::combine(type, chosen, batch, atAnyTime(done));
}

void CombinePanel::celebrate(rules::Amount made) {
    ForgeBench bench(node("bench"));
    int quality = ForgeGood::of(type, made.id).quality;
    // Keeps taps away from the page during the effect, so the choice cannot change before the
    // timer below resets it.
    auto* blocker = layer().make<engine::Blocker>();
    celebrating = true;
    for (int input = 1; input <= COMBINE_NEED_NUM; ++input) bench.sendSpark(input, quality, SPARK_FLIGHT);
    timers.once(GLOW_BEGINS, [bench, quality] { bench.glow(quality); });
    timers.once(EFFECT_LASTS, [this, bench, blocker] {
        blocker->remove();
        bench.glow(0);
        chosen = 0;
        // Must be cleared before refresh(), which would otherwise return at once and leave the old
        // bench on the page.
        celebrating = false;
        refresh();
    });
    // Copies the type instead of capturing `this`, because this timer can outlast the page. It has
    // the same delay as the reset above.
    results->once(EFFECT_LASTS, [type = type, made] { ForgeTipPanel::open(type, made.id, made.num); });
}
