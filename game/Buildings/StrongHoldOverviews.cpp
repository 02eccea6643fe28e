/*
 * Fills the three overviews of the command center: buildings, military and resources. All of them
 * turn tables from `rules` and the player's data into lines of title and value. They differ in
 * when they do so: the buildings are rebuilt when a level or the set changes, the military lines
 * are made once and one is corrected by a later answer, and the details of a resource are made
 * each time it is unfolded.
 */
#include "game/Buildings/StrongHoldOverviews.h"

#include <algorithm>
#include <map>

#include "engine/TableView.h"
#include "game/Buffer/BuffDataHelper.h"
#include "game/Common/StatLines.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Numbers.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/BuildingResDataHelper.h"
#include "game/Data/HospitalDataHelper.h"
#include "game/Data/ReinForceDataHelper.h"
#include "game/Data/TroopTrapData.h"
#include "game/Data/UserData.h"
#include "game/Request/RequestHelper.h"
#include "proto/requests/March.h"
#include "rules/BuildingStrings.h"
#include "rules/Constants.h"

using engine::Label, engine::Node, engine::TableView;
using rules::InforLine, rules::RES_NUM;

namespace {

// Keys of `rules::tab`, which has two sections for each resource, and then the military ones.
constexpr int FIRST_MILITARY_TAB = 11, LAST_MILITARY_TAB = 14;
// Gives the first section of a resource; the second is one higher. Resource 1 has sections 1 and
// 2, resource 5 has 9 and 10, which ends just before the first military one.
constexpr int productionTab(int resource) { return 2 * resource - 1; }

std::string titleOf(int tabId) { return GetLanByKey(rules::tab.at(tabId).tabName); }

// Returns the selected buildings, sorted by kind, then by falling level.
std::vector<StatLine> buildingsThat(const std::function<bool(const rules::BuildingKind&)>& areMeant) {
    std::vector<StatLine> figures;
    for (const auto& [kind, building] : rules::buildingList) {
        if (!areMeant(building)) continue;
        // A copy, so sorting it leaves the player's data alone. Levels 3, 7 and 5 of one kind give
        // three lines: 7, 5, 3.
        auto levels = BuildingDataHelper::levels(kind);
        std::ranges::sort(levels, std::greater());
        for (int level : levels) figures.push_back({GetLanByKey(building.buildingName), std::to_string(level)});
    }
    return figures;
}

// Finds the number for a line of the table. The names in `figure` are tried first, then the buffs,
// so a line with both a known name and a buff shows the named number. For "troop" and "trap" the
// first parameter is the type, and `at` throws if it is missing.
std::string militaryFigure(const InforLine& line) {
    const std::string& figure = line.figure;
    if (figure == "troop") return numberAddThousandSeparator(TroopTrapData::getOwnTroopNum(int(line.buffPara.at(0))));
    if (figure == "trap") return numberAddThousandSeparator(TroopTrapData::getTrapNumByType(int(line.buffPara.at(0))));
    if (figure == "troopNumber") return numberAddThousandSeparator(TroopTrapData::getTotalTroopNum());
    if (figure == "trapNumber") return numberAddThousandSeparator(TroopTrapData::getTotalTrapNum());
    if (figure == "troopLoad") return numberAddThousandSeparator(TroopTrapData::getMaxLoaded());
    if (figure == "troopCost")
        return numberAddThousandSeparator(BuildingResDataHelper::getUpdateDataByResIndex(RES_NUM::food).upkeep);
    if (figure == "reinforcementNumber") return numberAddThousandSeparator(ReinForceDataHelper::getHelpTroopNum());
    if (figure == "troopDamaged") return numberAddThousandSeparator(HospitalDataHelper::getWoundedNum());
    if (figure == "marchDistance") return numberAddThousandSeparator(rules::constant(rules::Constant::marchDistance));
    if (line.buffType == rules::BuffDescIdConfig::city)
        return DecimalToPercent(BufferController::getEffectValueByOne(line.buffType));
    // The condition covers both parts of the `||`: a line with some buff, or the one for march
    // slots, gets a buff text. What remains has no source and shows the text for a missing value.
    return line.buffType || figure == "marchSlot" ? BuffDataHelper::getBuffText(line) : GetLanByKey("暂无值");
}

std::vector<StatLine> productionFigures(int resource) {
    using Source = rules::ADD_BUF_TYPE;
    // The sources of the production buff, in the order of their lines in the table.
    static constexpr std::array sources{Source::VIP_BUF, Source::HERO_BUF, Source::OPEN_CLOCK, Source::SHOP_BUF,
                                        Source::ACCEPT_BUF};
    // Counts the lines of the production buff seen so far: the first takes VIP_BUF, the third
    // OPEN_CLOCK. This relies on getStatLines() visiting the lines in table order, once each. A
    // new line in the table needs a new entry in `sources`, or `at` throws on the sixth.
    size_t next = 0;
    return getStatLines(rules::inforList, productionTab(resource), [&](const InforLine& line) {
        if (line.figure == "resProduction")
            return numberAddThousandSeparator(BuildingResDataHelper::getBaseInCome(BuildingResDataHelper::getProducer(resource)));
        // Leaves before `next` is increased, so other buffs between the production lines do not
        // shift the sources.
        if (line.buffType != rules::BuffDescIdConfig::resProdution) return BuffDataHelper::getBuffText(line);
        return BuffDataHelper::getShareText(BufferController::pool().of(sources.at(next++)), line);
    });
}

}  // namespace

StrongHoldBuild::StrongHoldBuild() : CommonTopPanel("StrongHoldBuild", GetLanByKey(rules::BuildingStrings::STR_BUILD_OVERVIEW)) {}

void StrongHoldBuild::setup() { load("commandCenterOverview.lyt"); }

void StrongHoldBuild::refresh() {
    auto farms = buildingsThat([](auto& kind) { return kind.buildingType == 0; });
    auto others = buildingsThat([](auto& kind) { return kind.buildingType != 0; });
    // With nothing changed the nodes are left alone, which spares the work and does not disturb
    // the player's scrolling.
    if (farms == rural && others == urban) return;
    rural = std::move(farms);
    urban = std::move(others);
    auto& list = node<engine::ScrollView>("list");
    // Taken before the content is removed and set again after the new lines are in, so the list
    // stays where the player had scrolled it.
    engine::Vec2 place = list.offset();
    list.content().removeChildren();
    addStatLines(list.content(), GetLanByKey("资源区"), rural);
    addStatLines(list.content(), GetLanByKey("军事区"), urban);
    list.setOffset(place);
}

StrongHoldMilitary::StrongHoldMilitary()
    : CommonTopPanel("StrongHoldMilitary", GetLanByKey(rules::BuildingStrings::STR_MILITARY_OVERVIEW)) {}

void StrongHoldMilitary::setup() {
    load("commandCenterOverview.lyt");
    for (int tabId = FIRST_MILITARY_TAB; tabId <= LAST_MILITARY_TAB; ++tabId) {
        // The lines are written here once. Apart from the number of reinforcements, they keep the
        // values from the opening of the page.
        auto figures = getStatLines(rules::inforList, tabId, militaryFigure);
        std::ranges::reverse(figures);
        addStatLines(node("list").inside(), titleOf(tabId), figures);
    }
    // Stores the answer without touching the page, so the data is kept even if the player has
    // left. Drawing is separate and goes through whileOpen().
    auto keep = [](const msg::QueryReinforceResp& resp) { ReinForceDataHelper::syncData(resp.reinforces()); };
    auto show = whileOpen([this](const msg::QueryReinforceResp&) {
        for (const auto& [number, line] : rules::inforList)
            if (line.figure == "reinforcementNumber")
                showStatValue(node<Label>(fillText("line%d", number)), militaryFigure(line));
    });
    RequestHelper::sendInBackground(msg::REQUEST_QUERY_REIINFORCE, {},
                                    {.onData = keep, .onView = show});  // no push reports the number of reinforcements
}

// --- resources

StrongHoldResc::StrongHoldResc() : CommonTopPanel("StrongHoldResc", GetLanByKey(rules::BuildingStrings::STR_RES_OVERVIEW)) {}

void StrongHoldResc::setup() {
    load("commandCenterResources.lyt");
    // Starts with all resources folded, which also sets the hint and the arrow of each cell.
    for (int resource = RES_NUM::food; resource <= RES_NUM::cash; ++resource) unfold(resource, false);
    node<TableView>("list").onTap([this](int row) { toggle(RES_NUM::food + row); });
}

// The reverse of the sum in the tap handler: food is row 0. Both need the resource numbers from
// food to cash to be consecutive and the rows to follow that order.
Node& StrongHoldResc::cell(int resource) { return *node<TableView>("list").cell(resource - RES_NUM::food); }

// Updates the summary of each resource, folded or not. Details that are already unfolded keep
// their figures until they are folded and unfolded again.
void StrongHoldResc::refresh() {
    for (int resource = RES_NUM::food; resource <= RES_NUM::cash; ++resource) {
        auto data = BuildingResDataHelper::getUpdateDataByResIndex(resource);
        auto show = [&](const char* label, const std::string& text) { cell(resource).get<Label>(label).setText(text); };
        show("currentResLabel", GetLanByKey("当前数量:") + numberAddThousandSeparator(UserData::getNumByResIndex(resource)));
        show("currentCapacityLabel", GetLanByKey("存储上限:") + numberAddThousandSeparator(data.capacity));
        show("currentIncomeLabel", GetLanByKey("当前产量:") + numberAddThousandSeparator(data.inCome));
        show("upkeepLabel", GetLanByKey("当前消耗:") + numberAddThousandSeparator(data.upkeep));
        // Food is the one resource whose consumption is shown.
        cell(resource).get("upkeepLabel").setVisible(resource == RES_NUM::food);
    }
}

// Folds or unfolds a resource. Folding the last one folds all, and scrolls to the top.
void StrongHoldResc::toggle(int resource) {
    // The visibility of the details is the only record of what is unfolded; there is no separate
    // flag to keep in step.
    bool isOpen = cell(resource).get("details").visible();
    // A tap on cash while it is open falls through to folding all. Any other tap switches that one
    // resource, so several can be open together.
    if (!isOpen || resource != RES_NUM::cash) return unfold(resource, !isOpen);
    for (int each = RES_NUM::food; each <= RES_NUM::cash; ++each) unfold(each, false);
    node<TableView>("list").scrollToStart();
}

void StrongHoldResc::unfold(int resource, bool yes) {
    Node& details = cell(resource).get("details");
    // Clears first in both cases: unfolding an open resource again would otherwise double its
    // lines, and a folded one keeps no nodes.
    details.removeChildren();
    if (yes) {
        addStatLines(details, titleOf(productionTab(resource)), productionFigures(resource));
        // The second section lists the buildings that produce this resource, with their levels.
        addStatLines(details, titleOf(productionTab(resource) + 1),
                     buildingsThat([=](auto& kind) { return kind.produce == resource; }));
    }
    details.setVisible(yes);
    cell(resource).get<Label>("tipLabel").setText(yes ? GetLanByKey("点击收起") : GetLanByKey("点击展开"));
    cell(resource).get("tableviewArrowSprite").setRotation(yes ? 90 : 0);
}
