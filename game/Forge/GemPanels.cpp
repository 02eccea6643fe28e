/*
 * Two dialogs that collect a decision and pass it to the callback from their constructor, closing
 * themselves first. The first keeps a marked medal until the player confirms; the second answers
 * as soon as a tool is accepted or the destruction is confirmed.
 */
#include "game/Forge/GemPanels.h"

#include "engine/Button.h"
#include "engine/TableView.h"
#include "game/Common/Price.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Data/ItemData.h"
#include "game/Forge/ForgeGoods.h"
#include "game/Item/ItemList.h"

using engine::Button, engine::Label, engine::TableView;

namespace {
constexpr size_t GEMS_IN_A_ROW = 5;
}

void EmbedGemPanel::setup() {
    load("equipGemInforPanel.lyt");
    gems = ForgeGoods::stock(COMBINE_TYPE::GEM);
    node<Button>("cancelBtn").onClick([this] { close(); });
    node<Button>("okBtn").onClick([this] {
        close();
        answer(chosen);
    });
    // Marks the first medal, so the confirm button has a valid choice from the start; this needs a
    // stock that is not empty.
    choose(gems.at(0).id);
}

// Also fills the grid again on every tap, since the mark has to move from the former medal to the
// new one.
void EmbedGemPanel::choose(int gemId) {
    chosen = gemId;
    ForgeGood gem = ForgeGood::of(COMBINE_TYPE::GEM, gemId);
    node<Label>("gemNameLabel").setText(gem.name);
    node<Label>("gemDescLabel").setText(gem.desc);
    auto show = [this](engine::Node& unit, size_t i) {
        ForgeGoods::showFrame(unit, ForgeGood::of(COMBINE_TYPE::GEM, gems[i].id));
        unit.get("gemChoosen").setVisible(gems[i].id == chosen);
    };
    ForgeGoods::showGrid(node<TableView>("list"),
                         {ForgeGoods::idsOf(gems), show, [this](size_t i) { choose(gems[i].id); }, GEMS_IN_A_ROW});
}

DeleteGemPanel::DeleteGemPanel(int gemLevel, std::function<void(const ItemCost&)> answer)
    : CommonTopPanel("DeleteGemPanel", GetLanByKey("勋章拆除")), gemLevel(gemLevel), answer(std::move(answer)) {}

void DeleteGemPanel::setup() {
    load("equipGemRemovePanel.lyt");
    node<Button>("destroyBtn").onClick([this] {
        // The empty cost stands for no tool, the choice that gives up the medal.
        commonDialog(GetLanByKey("提示"), GetLanByKey("摧毁勋章将彻底失去勋章,确定摧毁勋章么?"),
                     whileOpen([this] { choose({}); }));
    });
    ItemList::show(
        node("list"), [] { return ItemHelper::getQuickItems(rules::quickRemove.rows()); }, [this](int itemId) { use(itemId); });
}

void DeleteGemPanel::use(int itemId) {
    // The level is checked before the possession, so the player is not asked to get a tool that
    // would not fit. In both cases of failure the panel stays open.
    if (refuseIf(!rules::canRemoveGem(itemId, gemLevel), "道具等级低,不能拆除勋章")) return;
    if (ensureItem(itemId)) choose(ItemData::costOf(itemId));
}

void DeleteGemPanel::choose(const ItemCost& tool) {
    close();
    answer(tool);
}
