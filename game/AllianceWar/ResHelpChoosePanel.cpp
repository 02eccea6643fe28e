/*
 * Lets the player choose amounts of several resources, shows what remains of them after tax, and
 * sends them as a march to an ally's city. `amounts` is the state that counts: the pickers write
 * to it through loadTransport, `refresh` lowers it to the stock, and showAmounts copies it back to
 * the pickers. `refresh` also computes `terms`, on which the limits and the tax shown depend.
 * `send` reads `amounts`, not the pickers.
 */
#include "game/AllianceWar/ResHelpChoosePanel.h"

#include "engine/AmountPicker.h"
#include "game/Buffer/BuffDataHelper.h"
#include "game/CommonItem/CommonUseResPanel.h"
#include "game/Core/CCTimeDate.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/CommonDialog.h"
#include "game/Core/Frame/CCPanelManager.h"
#include "game/Core/Numbers.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/BlockStateData/BlockStates.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/UserData.h"
#include "game/March/MarchHelper.h"
#include "game/March/MarchTroopManager.h"
#include "proto/requests/March.h"
#include "rules/BuildingStrings.h"
#include "rules/Marches.h"
#include "rules/Numbers.h"

using engine::Button, engine::Label;
using rules::RES_NUM;

// A level of 0 is treated as having no marketplace.
static int marketLevel() { return BuildingDataHelper::getMaxBuildLv(rules::BUILDING_ID_MARKET_PLACE); }

ResHelpChoosePanel::ResHelpChoosePanel(const msg::PlayerInfo& ally)
    : CommonTopPanel("ResHelpChoosePanel", GetLanByKey(rules::BuildingStrings::STR_RES_HELP), 0), ally(ally) {}

void ResHelpChoosePanel::open(const msg::PlayerInfo& ally) {
    // The checks run from left to right and stop at the first failure, so the player gets one
    // reason at a time.
    if (!MarchTroopManager::isCanResourceHelp(ally.position()) || refuseIf(!marketLevel(), "请先建造贸易中心.") ||
        refuseIf(isBeingDemolished(rules::BUILDING_ID_MARKET_PLACE), "贸易中心正在拆除,不能运送资源"))
        return;
    UIViewLayer::open<ResHelpChoosePanel>(ally);
}

void ResHelpChoosePanel::setup() {
    load("allianceResTransferPanel.lyt");
    node<Label>("sectionLabel").setText(ally.name());
    node<Button>("transferBtn").onClick([this] { send(); });
    for (int resource = RES_NUM::food; resource <= RES_NUM::cash; ++resource) {
        node<engine::AmountPicker>(fillText("amount%d", resource)).onChange([this, resource](int64_t amount) {
            // The result replaces the whole set and not just this resource, so showAmounts
            // afterwards goes through all the pickers.
            amounts = rules::loadTransport(amounts, resource, amount, terms.gross);
            showAmounts();
        });
        node<Button>(fillText("stockBtn%d", resource)).onClick([resource] { CommonUseResPanel::open(resource); });
    }
}

// Follows the player's stock and membership, and the level of the marketplace.
void ResHelpChoosePanel::refresh() {
    // The player can leave the alliance or lose the marketplace while the page is open; without
    // either there are no terms to compute.
    if (!AllianceDataHelper::haveJoinedAlliance() || !marketLevel()) return close();
    terms = rules::getTransferTerms(marketLevel(), BuffDataHelper::getTradeLimit());
    node<Label>("taxRateLabel").setText(DecimalToPercent(terms.tax));
    auto time = double(MarchHelper::getMarchTime(ally.position(), rules::MARCH_RESOURCE_HELP));
    node<Label>("timeLabel").setText(CCTimeDate::secondToString(time));
    for (int resource = RES_NUM::food; resource <= RES_NUM::cash; ++resource) {
        int64_t stock = UserData::getNumByResIndex(resource);
        // Stock may shrink while the page is open. If 5,000 were chosen and 3,000 are left, the
        // choice drops to 3,000.
        amounts[resource] = std::min(amounts[resource], double(stock));
        node<Label>(fillText("stockLabel%d", resource)).setText(getDisplay(double(stock)));
        // A single picker is bounded by both the stock and the load before tax.
        node<engine::AmountPicker>(fillText("amount%d", resource)).setRange(0, std::min(stock, terms.gross));
    }
    showAmounts();
}

void ResHelpChoosePanel::showAmounts() {
    double total = 0, delivered = 0;
    for (int resource = RES_NUM::food; resource <= RES_NUM::cash; ++resource) {
        auto& chooser = node<engine::AmountPicker>(fillText("amount%d", resource));
        // Setting only a value that differs keeps this from going round in circles if setValue
        // itself reports a change, since onChange calls showAmounts.
        if (chooser.value() != int64_t(amounts[resource])) chooser.setValue(int64_t(amounts[resource]));
        total += amounts[resource];
        // Each resource is rounded down on its own, and the tax shown is the remainder. At a tax
        // of 0.15, 101 units deliver 85 (from 85.85), and 16 count as tax.
        delivered += double(rules::MathFloor(amounts[resource] * (1 - terms.tax)));
    }
    node<Label>("resTaxedLabel").setText(numberAddThousandSeparator(total - delivered));
    node<Label>("transferCapacityLabel")
        .setText(numberAddThousandSeparator(delivered) + "/" + numberAddThousandSeparator(double(terms.capacity)));
}

void ResHelpChoosePanel::send() {
    if (refuseIf(amounts == rules::Resources{}, "资源数量不能为0")) return;
    msg::DispatchTroopReq req;
    req.set_march_type(rules::MARCH_RESOURCE_HELP);
    for (int resource = RES_NUM::food; resource <= RES_NUM::cash; ++resource) {
        if (amounts[resource] <= 0) continue;
        // Types and numbers are parallel lists, so both must be added in the same pass. Resources
        // with nothing chosen are left out of both.
        req.mutable_resource_info()->add_resource_type(resource);
        req.mutable_resource_info()->add_resource_num(int64_t(amounts[resource]));
    }
    // Takes the full amounts, tax included, from the player's stock. The copy keeps what was sent,
    // whatever the pickers show later.
    auto book = [sent = amounts] { UserData::increaseResources(sent * -1); };
    MarchTroopManager::dispatchTroop(MarchTarget::cityOf(ally), req, book, whileOpen([this] { CCPanelManager::leave(*this); }));
}
