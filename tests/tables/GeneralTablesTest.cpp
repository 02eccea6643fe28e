/*
 * Compares the rule tables with fixed row counts, column sums and single values, and tests the
 * functions built on them at the limits of their ranges. Most tests just read the tables, which
 * are global and shared by all tests in the process. The test of server addresses loads other
 * files into two of them, and must load the usual ones again before it ends.
 */
#include <gmock/gmock.h>

#include "rules/AudioConfig.h"
#include "rules/Beginner.h"
#include "rules/BuildingStrings.h"
#include "rules/Channels.h"
#include "rules/Constants.h"
#include "rules/IconNames.h"
#include "rules/Kingdoms.h"
#include "rules/MapConfig.h"
#include "rules/Notices.h"
#include "rules/Prizes.h"
#include "rules/Settings.h"
#include "rules/Vip.h"

using namespace rules;

namespace {

// Takes a pointer to a member, so one function can add up a column of any row type. A double holds
// whole numbers of this size exactly, which lets the callers compare the totals with EXPECT_EQ.
template <class Rows, class Member>
double sum(const Rows& table, Member number) {
    double total = 0;
    for (auto& [id, row] : table) total += row.*number;
    return total;
}

}  // namespace

// Compares numbers of rows and sums of columns, to find rows that were lost, doubled or mistyped.
TEST(GeneralTables, HaveTheExpectedRowsAndSums) {
    // The tables have different row types. References to their common base let one array hold them
    // all.
    const struct {
        const TableBase& table;
        size_t rows;
    } tables[] = {
        {constants, 100},     {speedUp, 12},          {allianceColorConfig, 7}, {greyScaleConfig, 7},   {timeIcons, 13},
        {upgradeIcons, 12},   {rewardIcons, 21},      {troopInforIcons, 7},     {notifyTips, 103},      {broadcastConfig, 12},
        {helpPanelDesc, 100}, {settingTypeConfig, 6}, {languageConfig, 6},      {languageLogin, 7},     {nationConfig, 20},
        {population, 3},      {rebuildCity, 8},       {rebuildTime, 11},        {vipInfor, 10},         {svip, 10},
        {vipDescconfig, 30},  {loginReward, 40},      {beginnerItems, 21},      {beginnerBuildings, 7}, {beginnerConstant, 8},
        {beginnerQuest, 10},  {beginnerTroop, 4},     {definition, 11},         {vdDevConfig, 1},
    };
    for (auto& [table, rows] : tables)
        EXPECT_EQ(table.size(), rows) << table.tableName() << ": if it has changed on purpose, correct the number above";
    EXPECT_GE(errorCodeConfig.size(), 215u);  // the table grows with every new reason for the server to refuse something

    EXPECT_EQ(sum(speedUp, &SpeedUpPrice::gold), 58120);
    EXPECT_EQ(sum(rebuildCity, &Investment::needMoney), 541500);
    EXPECT_EQ(sum(loginReward, &LoginReward::points), 11810);
    EXPECT_EQ(sum(vipInfor, &VipLevel::vipPoints), 185199);
    EXPECT_EQ(sum(beginnerItems, &Amount::num), 22);
    EXPECT_EQ(sum(beginnerQuest, &BeginnerQuest::questFinished), 998);
    // The size of settingTypeConfig counts its 6 sections. The settings themselves are nested
    // inside, so their rows are added up separately.
    size_t settings = 0;
    for (auto& [id, section] : settingTypeConfig) settings += section.rows.size();
    EXPECT_EQ(settings, 16u);
}

// The code uses names for the ids of constants. With a wrong id, it would read the value of another constant.
TEST(Constants, HaveTheValuesOfTheTableRowsTheyAreNamedAfter) {
    const struct {
        Constant name;
        const char* constantType;
        double value;
    } cases[] = {
        {Constant::versionReward_1, "versionReward_1", 300},
        {Constant::timeRatePerHelp, "timeRatePerHelp", 0.01},
        {Constant::commonCasinnoChest, "commonCasinnoChest", 1000},
        {Constant::freeSpeedUpWithoutVip, "freeSpeedUpWithoutVip", 300},
        {Constant::goldProtect, "goldProtect", 5000},
        {Constant::teleportUnlock, "teleportUnlock", 1},
    };
    for (auto& [name, constantType, value] : cases) {
        // The value alone would not prove that the id is right: versionReward_1 and
        // freeSpeedUpWithoutVip are both 300. The text in the row tells them apart.
        EXPECT_EQ(constants.at(static_cast<int>(name)).constantType, constantType);
        EXPECT_EQ(constantShare(name), value) << constantType;
    }
}

TEST(GeneralTables, PriceInstantCompletionByTheTimeLeft) {
    // Each step includes its upper limit: 60 seconds cost 5 gold, 61 cost 15. Nothing is charged
    // when no time is left or the end has passed. Beyond 30 days (2592000 seconds), each further
    // period that has begun costs another 40000, so 5184001 seconds are three periods and cost
    // 120000.
    const std::pair<int64_t, int64_t> prices[] = {{-5, 0},  {0, 0},           {1, 5},           {60, 5},
                                                  {61, 15}, {2592000, 40000}, {2592001, 80000}, {5184001, 120000}};
    for (auto [seconds, gold] : prices) EXPECT_EQ(upgradeTimeToGold(seconds), gold) << seconds;
}

TEST(GeneralTables, ClassifyKingdomsByTheirNumberOfPlayers) {
    // A limit belongs to the larger class: 20000 players already make a kingdom "middle", and
    // 30000 make it "high".
    const std::pair<int, const char*> kingdoms[] = {{0, "low"}, {19999, "low"}, {20000, "middle"}, {30000, "high"}};
    for (auto [users, scale] : kingdoms) EXPECT_EQ(populationScale(users), scale) << users;
}

TEST(UserIds, ContainTheKingdomThatAssignedThem) {
    // A kingdom owns a block of 1048576 ids, and the id divided by that size gives its number. The
    // last id below 4 * 1048576 therefore still belongs to kingdom 3.
    EXPECT_EQ(getServerIdByUserId(4 * 1'048'576 - 1), 3);
    EXPECT_EQ(getServerIdByUserId(4 * 1'048'576), 4);
}

// Odd spaces and letters in these texts must stay: saved alliances and the translations contain exactly the same bytes.
TEST(GeneralTables, KeepUnusualSpacesAndLettersInTexts) {
    // The first letter is a Latin P, followed by Cyrillic letters, with a no-break space at each
    // end. The escapes make visible what an editor would hide.
    EXPECT_EQ(languageConfig.at(5).remark, "\u00a0P\u0443\u0441\u0441\u043a\u0438\u0439\u00a0");
    EXPECT_TRUE(errorCodeConfig.at(1121).error_text.key.ends_with("\u00a0"));
    // This id is the largest 32-bit int, so ids must not be read into a smaller type.
    EXPECT_EQ(errorCodeConfig.at(2147483647).error_text.key, "服务器内部错误,请联系管理员");
    // Unlike at, find returns null for a row that does not exist.
    EXPECT_EQ(errorCodeConfig.find(1011), nullptr);
}

TEST(VipBenefits, NeverShrinkAtAHigherLevel) {
    EXPECT_THAT(vipInfor.at(6).benefits.at("marchSpeed"), testing::ElementsAre(1, 4, 0.06));
    EXPECT_THAT(svip.at(2).benefits.at("reinforceOnCityLimit"), testing::ElementsAre(32700));
    EXPECT_EQ(vipInfor.at(10).amount("healSpeed"), 0);
    for (const Table<VipLevel>* track : {&vipInfor, &svip})
        for (size_t level = 2; level <= track->size(); ++level) {
            // Levels are used as row ids from 1 to size(), so a gap in the ids makes at throw. The
            // points must rise with each level, while a benefit may stay the same. The two tracks
            // are compared separately: the first svip level is not measured against the last level
            // of vipInfor.
            const VipLevel &now = track->at(level), &before = track->at(level - 1);
            EXPECT_GT(now.vipPoints, before.vipPoints) << level;
            for (const VipBenefit& benefit : vipBenefits)
                EXPECT_GE(now.amount(benefit.column), before.amount(benefit.column)) << level << ' ' << benefit.column;
        }
}

TEST(GeneralTables, ContainServerAddressesForDevelopmentBuilds) {
    vdDevConfig.load("Configure/config_dev/server");
    definition.load("Configure/config_dev/server");
    EXPECT_EQ(vdDevConfig.at("config_dev").loginRequest, "http://%s:9091/login");
    EXPECT_EQ(definition.at("ios_global_64").serverStatus, "http://%s:9091/valdrun/released/allServerStatus/");
    // Without this, later tests in the same process would read the development addresses.
    vdDevConfig.load("Configure/config_gp/server");
    definition.load("Configure/config_gp/server");
    EXPECT_EQ(vdDevConfig.at("config_gp").loginPort, 2888);
}

TEST(MapConfig, IncludesTheEdgesOfTheForbiddenAndHeadquartersZones) {
    // Both edges count as inside: 216 and 295 belong to the large rectangle, 215 and 296 do not.
    // The tile at 251, 252 is one step outside the inner one but still in the large one.
    const struct {
        int x, y;
        bool territory, zone;
    } tiles[] = {{216, 216, true, false}, {295, 295, true, false}, {215, 250, false, false}, {296, 250, false, false},
                 {252, 252, true, true},  {251, 252, true, false}, {258, 258, true, true}};
    for (auto& [x, y, territory, zone] : tiles) {
        EXPECT_EQ(MAP_RECT_BIG.contains(x, y), territory) << x << ' ' << y;
        EXPECT_EQ(MAP_RECT_MID.contains(x, y), zone) << x << ' ' << y;
    }
}

TEST(GeneralTables, GiveEachTabOfTheMorePageItsOwnPosition) {
    // Maps each order to the first row that uses it. A failed emplace leaves that row in place, so
    // the message can name both rows.
    std::map<int, int> places;
    for (const auto& [id, tab] : rules::btnIcon)
        EXPECT_TRUE(places.emplace(tab.order, id).second)
            << "the rows " << id << " and " << places[tab.order] << " of btnIcon have the same order";
}
