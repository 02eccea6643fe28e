/*
 * Provides the radar's page and registers it for the building, along with an alert in the HUD.
 * refresh takes a filtered and sorted copy of the radar's data into `warnings`, and rows and taps
 * find their march there by row number. showRow hides what the radar's level does not reveal, and
 * a tap passes the march and that level on to the detail page. Independently of the data, a timer
 * lights up random spots on the radar screen.
 */
#include <algorithm>
#include <cstdlib>

#include "engine/Action.h"
#include "engine/TableView.h"
#include "game/BuildingsHelper/BuildingPanel.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/Frame/CommonDescPanel.h"
#include "game/Core/Numbers.h"
#include "game/Core/System.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/RadarDataHelper.h"
#include "game/GameLayer/HudEntries.h"
#include "game/MainScene/MainScene.h"
#include "game/Map/GameMapHelper.h"
#include "game/Radar/RadarAllInfo.h"
#include "game/Radar/RadarFacts.h"
#include "proto/building.pb.h"
#include "rules/Buildings.h"

using engine::Label, engine::TableView;
using namespace rules;

namespace {

// The radar's page: the marches that it has discovered, the next arrival first. While there are none, an animated radar screen.
class RadarPanel : public Screen {
 public:
    // The level is read once, so the page keeps it while open. posId must be the place of an
    // existing building.
    explicit RadarPanel(int posId) : Screen("RadarPanel"), curLv(BuildingDataHelper::getBuildingByPosId(posId)->level()) {}

 private:
    void setup() override;
    void refresh() override;
    void showRow(engine::Node& row, const msg::RadarEntry& warning) const;
    void blip();

    const int curLv;
    std::vector<msg::RadarEntry> warnings;
};

const BuildingPage page{{BUILDING_ID_RADAR}, BuildingPanel::show<RadarPanel>};

// The alert is shown only while there is an alarm. A tap goes to the radar building through
// MainScene.
const HudEntry::Registration alert{
    {.name = "radarAlert",
     .open = [] { MainScene::buildById(BUILDING_ID_RADAR, BuildingDataHelper::getMaxBuildPosId(BUILDING_ID_RADAR)); },
     .shown = [] { return RadarDataHelper::getAlarm() != RadarDataHelper::NO_ALARM; }}};

int64_t arrivalOf(const msg::RadarEntry& warning) { return warning.scount_base_message().end_time(); }

std::vector<msg::RadarEntry> currentWarnings() {
    std::vector<msg::RadarEntry> warnings;
    // An arrival of 0 means that no time is set, and such a march stays in the list. Others drop
    // out once their time has passed: at 1000.5, an arrival at 1000 is left out and one at 1001 is
    // kept.
    for (const auto& [key, warning] : RadarDataHelper::getRadarlist())
        if (!arrivalOf(warning) || double(arrivalOf(warning)) >= System::getEpochTime()) warnings.push_back(warning);
    // Sorts by rising arrival, so marches without a time (0) come first. Marches with equal times
    // keep the order of the radar's list, which keeps rows from swapping between refreshes.
    std::ranges::stable_sort(warnings, {}, arrivalOf);
    return warnings;
}

void RadarPanel::setup() {
    load("radarPanel.lyt");
    node<engine::Button>("upgradeCenterBtn").onClick([this] { CommonDescPanel::openBuilding(BUILDING_ID_RADAR, curLv); });
    node<TableView>("list").onTap([this](int row) { UIViewLayer::open<RadarAllInfo>(warnings[size_t(row)], curLv); });
    node<TableView>("list").setRows(0, [this](engine::Node& cell, int row) { showRow(cell, warnings[size_t(row)]); });
    constexpr double BLIP_INTERVAL = 2.5;
    timers.every(BLIP_INTERVAL, [this] { blip(); });
}

void RadarPanel::refresh() {
    warnings = currentWarnings();
    node("idleNode").setVisible(warnings.empty());
    // The key joins the march's number and type, so entries with the same number but different
    // types remain separate rows.
    node<TableView>("list").updateRows(TableView::keysOf(warnings, [](auto& warning) {
        const auto& base = warning.scount_base_message();
        return fillText("%d %d", base.march_id(), base.march_type());
    }));
}

void RadarPanel::showRow(engine::Node& row, const msg::RadarEntry& warning) const {
    const auto& base = warning.scount_base_message();
    // Group 0 has no coloured light and gets the plain march icon.
    int group = RadarDataHelper::danger(base.march_type());
    row.get<engine::Sprite>("radarIcon")
        .setPicture(group ? fillText("main_bottom_radar_light_%d.png", group) : "commonIcon_march.png");
    row.get<Label>("marchTypeLabel").setText(getRadarFact(warning, RADAR_MARCH_TYPE, curLv));
    // The values passed in may be raw data: this check alone decides whether the name and the
    // coordinates appear, so it must not be bypassed.
    auto show = [&](const char* label, int fact, const std::string& value) {
        std::string title = GetLanByKey(radarFunConfig.at(fact).inforTitle);
        row.get<Label>(label).setText(captioned(title, isRevealed(fact, curLv) ? value : GetLanByKey("未知")));
    };
    Place from = GameMapHelper::transTileCoord(base.world_postion());
    // The owner is composed here and not by getRadarFact, because the row also shows the
    // alliance's short name.
    show("playerNameLabel", RADAR_OWNER, getAbbr(base.alliance_small_name()) + base.hero_name());
    show("playerCoordinateLabel", RADAR_POSITION, fillText("N:%d,X:%d,Y:%d", from.d, from.x, from.y));
    show("playerTroopLabel", RADAR_TOTAL, getRadarFact(warning, RADAR_TOTAL, curLv));
    show("timeLabel", RADAR_END_TIME, getRadarFact(warning, RADAR_END_TIME, curLv));
}

void RadarPanel::blip() {
    constexpr int BLIPS = 5;
    // A glow of 1.5 seconds ends before the next blip at 2.5, so two fades do not overlap even if
    // the same spot is drawn twice in a row.
    constexpr float GLOWS = 1.5f;
    // The remainder is 0 to 4, so the names run from tar1Sprite to tar5Sprite.
    auto& blip = node(fillText("tar%dSprite", 1 + std::rand() % BLIPS));
    blip.setOpacity(1);
    blip.run(engine::fadeTo(GLOWS, 0, engine::ease::in));
}

}  // namespace
