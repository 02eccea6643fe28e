#include <gtest/gtest.h>

#include "rules/Table.h"

// Every table file reads into its typed rows, and every id in a row leads to the row it names.
TEST(Tables, ReadAndLinkUp) {
    for (const std::string& fault : rules::checkTables()) ADD_FAILURE() << fault;
}
