/*
 * Shows the yield, stock and limit of the resource that a building produces. One class serves five
 * kinds: `pages` gives the layout and label names for each, and the rest of the code goes through
 * that entry. setup() must run before refresh(), because it stores the kind. refresh() reads all
 * numbers again, and for a farm it also compares the yield with what the troops eat.
 */
#include "game/Buildings/ProductionPanel.h"

#include "game/Buffer/BufferController.h"
#include "game/BuildingsHelper/BuildingPanel.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CommonDescPanel.h"
#include "game/Core/Frame/CommonHelpInfoSPanel.h"
#include "game/Core/Frame/Effects.h"
#include "game/Core/Frame/UIViewLayer.h"
#include "game/Core/Numbers.h"
#include "game/Core/System.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/BuildingResDataHelper.h"
#include "game/Data/UserData.h"
#include "proto/building.pb.h"
#include "rules/BuffDescIdConfig.h"
#include "rules/Buildings.h"
#include "rules/Notices.h"

using engine::Button, engine::Label;

namespace {

// The layout for a kind of building, and the names of its labels.
struct Page {
    // The order counts: the entries below fill these fields by position, so swapping two names
    // would put a number under the wrong label without any error from the compiler.
    const char *layout, *own, *stock, *capacity, *overall;
};
const std::map<int, Page> pages = {
    {rules::BUILDING_ID_FARM,
     {"farmPanel.lyt", "foodIncomeLabel", "currentFoodLabel", "foodCapacityLabel", "foodOverallIncomeLabel"}},
    {rules::BUILDING_ID_WOOD,
     {"loggingCampPanel.lyt", "currentWoodIncomeLabel", "currentWoodLabel", "woodCapacityLabel", "woodOverallIncomeLabel"}},
    {rules::BUILDING_ID_OIL,
     {"oilWellPanel.lyt", "currentOilIncomeLabel", "currentOilLabel", "oilCapacityLabel", "oilOverallIncomeLabel"}},
    {rules::BUILDING_ID_ORE,
     {"steelMillPanel.lyt", "currentSteelIncomLabel", "currentSteelLabel", "steelCapacityLabel", "steelOverallIncomeLabel"}},
    {rules::BUILDING_ID_PEOPLE_HOUSE,
     {"villaPanel.lyt", "currentCashIncomeLabel", "currentCashLabel", "cashCapacityLabel", "cashOverallIncomeLabel"}},
};

// The colors for a good and a bad state, shared by the limit and the food labels.
constexpr engine::Color plenty{47, 109, 29}, shortage{214, 32, 20};

}  // namespace

void ProductionPanel::setup() {
    const auto& building = *BuildingDataHelper::getBuildingByPosId(posId);
    // Until this line `kind` is 0, which has no entry in `pages`, and `at` would throw.
    kind = building.config_id();
    load(pages.at(kind).layout);
    // Copies the level, so the description opens at the level the building had when the page was
    // set up.
    node<Button>("upgradeCenterBtn").onClick([kind = kind, level = building.level()] {
        CommonDescPanel::openBuilding(kind, level);
    });
    if (kind == rules::BUILDING_ID_FARM)
        node<Button>("helpBtn").onClick(
            [] { UIViewLayer::open<CommonHelpInfoSPanel>(GetLanByKey(rules::helpPanelDesc.at(100).helpDesc)); });
}

void ProductionPanel::refresh() {
    const auto* building = BuildingDataHelper::getBuildingByPosId(posId);
    // The building can disappear while the page is open; the old numbers then stay.
    if (!building) return;
    const Page& page = pages.at(kind);
    auto show = [this](const char* label, double number) { node<Label>(label).setText(numberAddThousandSeparator(number)); };
    // getInCome() takes a list of levels. A list with one level gives the yield of this building
    // alone, while `inCome` below covers the whole kind.
    int resource = rules::buildingList.at(kind).produce, levels[] = {building->level()};
    double buff = BufferController::getEffectValueByPair(rules::BuffDescIdConfig::resProdution, resource);
    int64_t inCome = BuildingResDataHelper::getInCome(kind);
    show(page.own, double(rules::getInCome(kind, levels, buff)));
    auto stock = double(UserData::getNumByResIndex(resource)), capacity = BuildingResDataHelper::getCapacity(kind);
    show(page.stock, stock);
    show(page.capacity, capacity);
    // A stock equal to the limit already counts as full: 999 of 1,000 is green, 1,000 of 1,000 is
    // red.
    setTextColor(node<Label>(page.capacity), stock < capacity ? plenty : shortage);  // a full store gains nothing
    show(page.overall, double(inCome));
    if (kind == rules::BUILDING_ID_FARM) showUpkeep(inCome);
}

// Shows what the troops consume, in red if that is more than the farms yield. Then the stock blinks red, too.
void ProductionPanel::showUpkeep(int64_t inCome) {
    double upkeep = BuildingResDataHelper::getUpdateDataByResIndex(rules::RES_NUM::food).upkeep;
    // Equal amounts are still enough: a yield of 500 with an upkeep of 500 stays green, with 501
    // it turns red.
    bool tooMuch = double(inCome) < upkeep;
    node<Label>("foodCostLabel").setText(numberAddThousandSeparator(upkeep));
    setTextColor(node<Label>("foodCostLabel"), tooMuch ? shortage : plenty);
    // The parity of the current second picks the color: red at second 101, green at 102. It blinks
    // only if the page is refreshed about once a second. The label name is fixed because refresh()
    // calls this for farms alone.
    setTextColor(node<Label>("currentFoodLabel"), tooMuch && int64_t(System::getEpochTime()) % 2 ? shortage : plenty);
}

static const BuildingPage page{{rules::BUILDING_ID_FARM, rules::BUILDING_ID_WOOD, rules::BUILDING_ID_OIL, rules::BUILDING_ID_ORE,
                                rules::BUILDING_ID_PEOPLE_HOUSE},
                               BuildingPanel::show<ProductionPanel>};
