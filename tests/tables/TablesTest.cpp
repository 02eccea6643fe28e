/*
 * Checks that the real tables are consistent, then loads a damaged file to see that its faults are
 * reported and its good values kept. The table folder, the report function and the tables are
 * global, so the second test puts them back when it is done.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>

#include "AllTables.h"

TEST(Tables, CanBeParsedAndReferOnlyToExistingRows) {
    for (const auto& [id, kingdom] : rules::nationConfig) rules::storeOf(id);
    for (const std::string& fault : rules::checkTables()) ADD_FAILURE() << fault;
}

// A table file from an update may be damaged. The game reports the errors, and uses the rest.
TEST(Tables, ReportInvalidValuesAndLoadTheRest) {
    // Static, so that the lambda below can use it without a capture.
    static std::vector<std::string> reported;
    std::string folder = "/tmp/tables-test-" + std::to_string(getpid()), before = rules::tableFolder();
    std::filesystem::create_directories(folder);
    // Holds five faults, reported in this order: a text as a number, a number too large for 32
    // bits, a key that is no number, a repeated id and a text within a list. Rows 1 and 2 remain,
    // and the first row 1 wins, so its minMoney is 5, not 6.
    std::ofstream(folder + "/damaged.json")
        << R"({"rebuildCity": {"1": {"needMoney": "much", "minMoney": 5}, "2": {"needMoney": 5000000000},
        "two": {}, "1": {"minMoney": 6}}, "buffShopConfig": {"1": {"buffListId": [3, "four"]}}})";
    rules::setTableFolder(folder);
    rules::reportTablesTo([](const std::string& line) { reported.push_back(line); });
    rules::rebuildCity.load("damaged");
    rules::buffShopConfig.load("damaged");
    EXPECT_EQ(rules::rebuildCity.size(), 2u);
    EXPECT_EQ(rules::rebuildCity.at(1).minMoney, 5);
    EXPECT_THAT(reported,
                testing::ElementsAre(testing::HasSubstr("needMoney"), testing::HasSubstr("needMoney"), testing::HasSubstr("two"),
                                     testing::HasSubstr("\"1\""), testing::HasSubstr("buffListId")));

    rules::reportTablesTo([](const std::string& line) { std::fprintf(stderr, "%s\n", line.c_str()); });
    rules::setTableFolder(before);
    rules::rebuildCity.load("Configure/config_gp/rebuildCity");
    rules::buffShopConfig.load("Configure/config_gp/buffShop");
    std::filesystem::remove_all(folder);
}
