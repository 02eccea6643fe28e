/*
 * Opens item lists for different needs through one panel class, `Prompt`, which gets its title,
 * tip and items from a `Need`. `setup` builds the list once with callbacks to the virtual `offers`
 * and `tap`, so subclasses change what is listed and what a tap does without building their own
 * list. `refresh` rewrites the text around it. The static `open` functions at the end choose the
 * class and the data.
 */
#include "game/CommonItem/ItemPrompts.h"

#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CommonTopPanel.h"
#include "game/Core/Numbers.h"
#include "game/Data/CommaderData.h"
#include "game/Data/ItemData.h"
#include "game/Item/ItemList.h"
#include "game/Item/ItemUse.h"
#include "rules/Notices.h"

using engine::Label;

namespace {

// Keys of the help texts in `rules::helpPanelDesc`.
constexpr int VIP_POINTS_HELP = 4, VIP_TIME_HELP = 5;

// The item list is held by reference and must outlive the panel; the callers pass lists from the
// rules.
struct Need {
    const char* panelName;
    std::string title, tip;
    const rules::QuickList& list;
};

// 1500 of 20000 becomes "1,500/20,000".
std::string outOf(int64_t part, int64_t whole) {
    return numberAddThousandSeparator(double(part)) + "/" + numberAddThousandSeparator(double(whole));
}

// A list of items, below a line about their use.
class Prompt : public CommonTopPanel {
 public:
    // The base class is initialized first and reads the parameter `need` before the member takes
    // over its contents.
    explicit Prompt(Need need, ExpiringCallback<> callback = {})
        : CommonTopPanel(need.panelName, need.title), need(std::move(need)), callback(std::move(callback)) {}

 protected:
    void setup() override {
        load("commonUseItemPanel.lyt");
        // `owned` is handed over here, so a subclass must set it before `setup` runs, as
        // `BuildingItemPrompt` does in its constructor.
        ItemList::show(
            node("commonItemScrollview"), [this] { return offers(); }, [this](int itemId) { tap(itemId); }, owned);
    }
    void refresh() override { node<Label>("tip1Label").setText(need.tip); }
    virtual ItemOffers offers() const { return ItemHelper::getQuickItems(need.list.rows()); }
    // The callback goes along with the use of the item. `ChestPrompt` replaces this and calls it
    // on closing instead.
    virtual void tap(int itemId) { ItemUse::fromPrompt(itemId, callback); }

    const Need need;
    const ExpiringCallback<> callback;
    ItemList::Owned owned = ItemList::ALWAYS;
};

// Shows the commander's progress to the next level above the items, in place of the plain tip
// line.
class ExpPrompt : public Prompt {
 public:
    using Prompt::Prompt;

 private:
    void refresh() override {
        node("tipNode").setVisible(false);
        node("speedUpNode").setVisible(true);
        node<Label>("tip2Label").setText(need.tip);
        // No row for the next level means that the highest one is reached: the bar is then full
        // and a text replaces the figures. With 300 of 1200 points the bar stands at 0.25.
        const auto* next = rules::playerExp.find(CommaderData::getLevel() + 1);
        node<engine::ProgressBar>("progressBar").setValue(next ? float(CommaderData::getExp()) / float(next->exp) : 1);
        node<Label>("progressLabel").setText(next ? outOf(CommaderData::getExp(), next->exp) : GetLanByKey("指挥官已满级"));
    }
};

// Adds to the tip how many of the base item the player has and needs, such as "3/10". The stock is
// read at each refresh, so the figure follows purchases and use.
class BuildingItemPrompt : public Prompt {
 public:
    BuildingItemPrompt(Need need, int baseItemId, int64_t needed)
        : Prompt(std::move(need)), baseItemId(baseItemId), needed(needed) {
        owned = ItemList::UNLESS_SOLD;
    }

 private:
    void refresh() override { node<Label>("tip1Label").setText(need.tip + outOf(ItemData::getItemNumber(baseItemId), needed)); }

    const int baseItemId;
    const int64_t needed;
};

// Sells items without using them. A purchase sets a flag, and the callback waits until the panel
// closes, so it runs once however many items were bought.
class ChestPrompt : public Prompt {
 public:
    using Prompt::Prompt;

 private:
    // Lists each row of the rules as a purchase, whatever the player owns, unlike `getQuickItems`
    // in the base class.
    ItemOffers offers() const override {
        ItemOffers all;
        for (const auto& row : need.list.rows()) all.push_back({row.itemId, ItemOffer::buy});
        return all;
    }
    void tap(int itemId) override {
        // The flag is set by the request's callback and not by the tap, so a tap alone does not
        // count as a purchase.
        ItemRequest::ItemBuyNotUse(itemId, whileOpen([this] { realBuyItem = true; }));
    }
    void closed() override {
        Prompt::closed();
        // Closing without a purchase leaves the callback uncalled.
        if (realBuyItem) callback();
    }

    bool realBuyItem = false;
};

std::string helpText(int id) { return GetLanByKey(rules::helpPanelDesc.at(id).helpDesc); }

}  // namespace

void CommonAddVipPointsPanel::open() {
    UIViewLayer::open<Prompt>(Need{"CommonAddVipPointsPanel", "VIP", helpText(VIP_POINTS_HELP), rules::quickVipPoints});
}

void CommonVipActivationPanel::open() {
    UIViewLayer::open<Prompt>(Need{"CommonVipActivationPanel", "VIP", helpText(VIP_TIME_HELP), rules::quickVip});
}

void CommonExpPanel::open() {
    std::string tip = GetLanByKey("使用经验道具为指挥官添加经验可使指挥官变的更强");
    UIViewLayer::open<ExpPrompt>(Need{"CommonExpPanel", GetLanByKey("指挥官经验"), tip, rules::quickExp});
}

void CommonGetChipsPanel::open() {
    std::string tip = GetLanByKey("筹码可以通过在线奖励,联盟礼物,联盟商店,活动和购买获得.");
    UIViewLayer::open<Prompt>(Need{"CommonGetChipsPanel", GetLanByKey("筹码"), tip, rules::quickChips});
}

void CommonGetVitalityPanel::open() {
    std::string tip = GetLanByKey("体力可以恢复,购买获得.");
    UIViewLayer::open<Prompt>(Need{"CommonGetVitalityPanel", GetLanByKey("体力"), tip, rules::quickVitality});
}

// `used` is passed on with each item used from this panel.
void MarchBuffPanel::open(ExpiringCallback<> used) {
    std::string tip = GetLanByKey("使用下列增益,可以大幅度提升部队的作战能力!");
    UIViewLayer::open<Prompt>(Need{"MarchBuffPanel", GetLanByKey("行军增益"), tip, rules::quickMarchBuff}, used);
}

void CommonUseSpePanel::open(int baseItemId, int64_t needed) {
    // Pairs each list of packs with the tip for the item inside them.
    const std::pair<const rules::QuickList&, std::string> packs[] = {{rules::quickMax, GetLanByKey("所需特别建设证: ")},
                                                                     {rules::quickPrison, GetLanByKey("所需手铐: ")},
                                                                     {rules::quickContact, GetLanByKey("所需委任状: ")},
                                                                     {rules::quickManument, GetLanByKey("所需纪念章: ")},
                                                                     {rules::quickGoldMine, GetLanByKey("所需金榔头: ")}};
    std::string title = GetLanByKey(rules::getItem(baseItemId).itemName);
    // Finds the list by its contents: if the first pack of a list contains `baseItemId` as its
    // first item, that list is opened. Each list therefore needs a first row whose item has
    // contents. An id that matches none opens nothing.
    for (const auto& [list, tip] : packs)
        if (rules::contentsOf(rules::getItem(list.rows().front().itemId)).front().id == baseItemId)
            UIViewLayer::open<BuildingItemPrompt>(Need{"CommonUseSpePanel", title, tip, list}, baseItemId, needed);
}

void CommonGetGemstonePanel::open() {
    std::string tip = GetLanByKey("使用勋章强化装备,提升指挥官实力!");
    UIViewLayer::open<ChestPrompt>(Need{"CommonGetGemstonePanel", GetLanByKey("获取勋章"), tip, rules::quickGem});
}

// `bought` runs after the panel has closed, and only if something was bought.
void CommonGetMaterialPanel::open(ExpiringCallback<> bought) {
    std::string tip = GetLanByKey("购买材料,制造装备,强化你的指挥官!");
    UIViewLayer::open<ChestPrompt>(Need{"CommonGetMaterialPanel", GetLanByKey("获取材料"), tip, rules::qucikMaterial}, bought);
}
