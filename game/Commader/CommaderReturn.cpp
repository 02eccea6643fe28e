/*
 * Drives a dialog that revives a dead commander for a payment, and a page where the player picks a
 * new one. In both, a click on an option only stores it in a member and updates the view; a second
 * button sends the request through CommaderHelper with the stored value. The dialog redraws from
 * current data in refresh(), and closes there once the time to revive has run out.
 */
#include "game/Commader/CommaderReturn.h"

#include "engine/Action.h"
#include "engine/Button.h"
#include "engine/Layout.h"
#include "game/Commader/CommaderHelper.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/Numbers.h"
#include "game/Data/ItemData.h"
#include "game/Data/UserData.h"
#include "rules/Constants.h"

using CommaderHelper::getResurrectionPrice;
using engine::Button, engine::Label;

namespace {

constexpr float CHOSEN_SCALE = 1.1f, PULSE = .1f;

int64_t itemsOwned() { return ItemData::getItemNumber(rules::RESURRECTION_ITEM); }

// Returns the untranslated reason why the payment can't be made, or null if it can. Loyalty is
// compared with its price alone. For the other way, one owned item is enough whatever the gold;
// without an item, gold equal to the price still passes.
const char* whatIsLacking(rules::ResurrectionPayment payment) {
    int64_t price = getResurrectionPrice(payment);
    if (payment == rules::PAY_LOYALTY) return UserData::getLoyalty() < price ? "不够忠诚,不能复活!" : nullptr;
    return !itemsOwned() && UserData::getGold() < price ? "金币不足!" : nullptr;
}

std::string unitOf(int heroId) { return fillText("commander%d", heroId); }

}  // namespace

void CommaderResurrectPanel::setup() {
    load("commanderResurrectPanel.lyt");
    // Each handler copies its payment, because the loop's variables are gone by the time of a
    // click.
    for (auto [button, chosen] :
         {std::pair{"goldSelectedBtn", rules::PAY_ITEM_OR_GOLD}, {"loyaltySelectedBtn", rules::PAY_LOYALTY}})
        node<Button>(button).onClick([this, chosen = chosen] {
            payment = chosen;
            refresh();
        });
    node<Button>("resurrectBtn").onClick([this] { resurrect(); });
}

void CommaderResurrectPanel::refresh() {
    if (CommaderHelper::getLeftTimeForDead().seconds <= 0) return close();
    node("itemUseNode").setVisible(itemsOwned());
    node("itemBuyNode").setVisible(!itemsOwned());
    node<Label>("itemOwnLabel").setText(fillText("%s %d", GetLanByKey("拥有:"), itemsOwned()));
    node<Label>("goldLabel").setText(numberAddThousandSeparator(double(getResurrectionPrice(rules::PAY_ITEM_OR_GOLD))));
    node<Label>("loyaltyLabel").setText(numberAddThousandSeparator(double(getResurrectionPrice(rules::PAY_LOYALTY))));
    node("goldSelected").setVisible(payment == rules::PAY_ITEM_OR_GOLD);
    node("loyaltySelected").setVisible(payment == rules::PAY_LOYALTY);
}

void CommaderResurrectPanel::resurrect() {
    // The dialog closes before the message opens. The text survives that, as it is a string
    // literal and not part of the dialog.
    if (const char* lack = whatIsLacking(payment)) {
        close();
        return commonDialog2(GetLanByKey("提示"), GetLanByKey(lack));
    }
    CommaderHelper::reliveRequest(payment, whileOpen([this] { close(); }));
}

CommaderSelectPanel::CommaderSelectPanel() : CommonTopPanel("CommaderSelectPanel", GetLanByKey("招募")) {}

void CommaderSelectPanel::setup() {
    load("commanderRecruitPanel.lyt");
    auto& grid = node("commanders");
    // Hero ids run from 1 without gaps, which leaves 0 free to mean that nobody is chosen yet.
    for (int heroId = 1; heroId <= rules::constant(rules::Constant::commanderAmount); ++heroId) {
        auto& unit = *grid.add(engine::Layout::load("commanderRecruitUnit.lyt", grid.size()));
        // The name carries the hero's id, so that choose() can find the card again.
        unit.setName(unitOf(heroId));
        unit.get<engine::Sprite>("commanderAvatar").setPicture(CommaderHelper::largeAvatar(heroId));
        unit.get<Button>("chooseBtn").onClick([this, heroId] { choose(heroId); });
    }
    node<Button>("selectBtn").onClick([this] { recruit(); });
}

void CommaderSelectPanel::choose(int heroId) {
    auto mark = [this](int id, bool lit) {
        auto& card = node(unitOf(id)).get("chooseBtn");
        float scale = lit ? CHOSEN_SCALE : 1;
        card.get("selectLight").setVisible(lit);
        card.stopActions();
        // Growing starts from 1, so that a click on the card that is already chosen gives a
        // visible pulse; from 1.1 to 1.1 nothing would move.
        if (lit) card.setScale(1);
        card.run(engine::scaleTo(PULSE, {scale, scale}));
    };
    if (chosen) mark(chosen, false);
    // The former card is reset first, while `chosen` still holds its id. With 2 chosen, a click on
    // 3 shrinks card 2 to 1 and grows card 3 to 1.1.
    mark(chosen = heroId, true);
}

void CommaderSelectPanel::recruit() {
    if (refuseIf(!chosen, "请选择一位您要招募的指挥官!")) return;
    // Captures nothing of the panel and finds the pages by name, so it can run even when the panel
    // is gone.
    auto leave = [] {
        for (const char* page : {"CommaderSelectPanel", "CommaderMainPanel"}) CCPanelManager::popByName(page);
    };
    CommaderHelper::RecruitRequest(chosen, atAnyTime(leave));
}
