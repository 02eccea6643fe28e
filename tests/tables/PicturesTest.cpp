// Checks that a sheet has each picture that the code, a table, a layout or a skeleton names.
#include <gtest/gtest.h>

#include <filesystem>
#include <map>
#include <regex>
#include <set>

#include "engine/Files.h"
#include "engine/Texture.h"
#include "game/Core/Texts.h"
#include "game/Vosk.h"
#include "rules/Alliance.h"
#include "rules/Buffs.h"
#include "rules/Buildings.h"
#include "rules/Chat.h"
#include "rules/CityTables.h"
#include "rules/Constants.h"
#include "rules/Equipment.h"
#include "rules/MapTables.h"
#include "rules/Quests.h"
#include "rules/Research.h"
#include "rules/SkeletonConfig.h"
#include "rules/Terrain.h"
#include "rules/Troops.h"

using namespace rules;

namespace {

using Names = std::set<std::string>;

Names upTo(int last) {
    Names all;
    for (int number = 1; number <= last; ++number) all.insert(std::to_string(number));
    return all;
}

template <class Table>
Names idsOf(const Table& table) {
    Names all;
    for (const auto& [id, row] : table) all.insert(fillText("%s", id));
    return all;
}

template <class Table, class Column>
Names columnOf(const Table& table, Column column) {
    Names all;
    for (const auto& [id, row] : table) all.insert(fillText("%s", row.*column));
    return all;
}

// Returns the names of pictures that contain a placeholder, each with the values that can replace it.
std::map<std::string, Names> placeholderValues() {
    const Names buildings = idsOf(buildingList), portraits = upTo(constant(Constant::commanderAmount));
    Names houses = buildings, units = columnOf(troopConfig, &UnitKind::troopIcon);
    houses.erase(std::to_string(BUILDING_ID_WALL));  // the wall is drawn as part of the city
    units.merge(columnOf(trapConfig, &UnitKind::troopIcon));
    Names vehicles = columnOf(bonesConfig, &Bones::armature_name), resources = upTo(RES_NUM::cash);
    vehicles.erase("");                                        // rows without an animation
    resources.insert("0");                                     // the picture of gold
    const Names titles = upTo(int(chatRoomTitle.size()) - 1);  // the first row means "no title"
    return {
        {"%s.png", vehicles},
        {"%s_walk_-45_0.png", {"farmer", "soldier", "general"}},
        {"%s_walk_45_0.png", {"farmer", "soldier", "general"}},
        {"academyIcon_%d.png", idsOf(tech)},
        {"allianceLogo_bg%d.png", upTo(ALLIANCE_LOGOS)},
        {"allianceLogo_icon%d.png", upTo(ALLIANCE_LOGOS)},
        {"buff_%d.png", columnOf(buffShopConfig, &BuffGroup::buffIcon)},
        {"buildingIcon_building_%d.png", buildings},
        {"casino_chest_bg_%d.png", upTo(2)},
        {"casino_hilight_%d.png", upTo(2)},
        {"chat_title_%d.png", titles},
        {"cityBuilding_%d_1.png", houses},
        {"commanderAvatar_%d_b.png", portraits},
        {"commanderAvatar_%d_captive.png", portraits},
        {"commanderAvatar_%d_s.png", portraits},
        {"commonIcon_rank_%d.png", upTo(5)},
        {"headquarterIcon_hq_manage_%d.png", upTo(3)},
        {"item_d%d.png", upTo(5)},
        {"item_itemBg_%d.png", upTo(EQUIP_QUALITY_NUM)},
        {"leaderboardIcon_%d.png", upTo(3)},
        {"main_bottom_radar_%d.png", upTo(3)},
        {"main_bottom_radar_light_%d.png", upTo(3)},
        {"map_%d.png", resources},
        {"map_%d_water.png", {std::to_string(RES_NUM::cash)}},
        {"map_%s.png", columnOf(cityUpgradeReward, &CityUpgrade::cityIcon)},
        {"map_forest_%d.png", upTo(4)},
        {"map_grass_%d.png", upTo(2)},
        {"map_level_%d.png", upTo(Rebel::LEVELS)},
        {"map_rebel_%d.png", columnOf(information, &Rebel::model)},
        {"map_terrain_%d.png", upTo(LAKE - 1)},
        {"map_title_%d.png", titles},
        {"playerAvator_%d_s.png", portraits},
        {"questIcon_event_%d.png", upTo(ALL_TIMED_QUESTS - 1)},
        {"questIcon_pro_%d.png", upTo(6)},
        {"questIcon_section_%d.png", idsOf(questType)},
        {"soldierIcon_%s.png", units},
    };
}

// Returns all names that result from filling in the placeholder, or the name itself if it has none. A # in a name stands for the
// number of a frame.
Names expandName(std::string name, const std::map<std::string, Names>& known) {
    if (size_t number = name.find('#'); number != name.npos) name[number] = '0';  // checks only the first frame
    auto found = known.find(name);
    if (found == known.end()) return {name};
    Names all;
    for (const std::string& value : found->second) all.insert(fillText(name, value));
    return all;
}

}  // namespace

TEST(Pictures, ExistForEveryNameInCodeTablesAndLayouts) {
    Vosk::findAssets(".");
    const auto known = placeholderValues();
    const std::regex picture(R"re("([^"\s$]*\.png)")re");  // names with a $ are checked with the layouts
    for (const char* folder : {"game", "rules", "assets/Configure", "assets/layouts", "assets/skeletons"})
        for (const auto& file : std::filesystem::recursive_directory_iterator(folder)) {
            std::string text = engine::Files::readPath(file.path()).value_or("");
            for (std::sregex_iterator match(text.begin(), text.end(), picture), end; match != end; ++match)
                for (const std::string& name : expandName((*match)[1], known))
                    EXPECT_TRUE(engine::Sheets::has(name)) << file.path() << ": no sheet has " << name;
        }
}
