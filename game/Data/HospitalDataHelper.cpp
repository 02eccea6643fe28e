/*
 * Keeps the wounded units and splits each type into units left waiting and units picked for
 * repair. The list of units is the base: each sync or change of it rebuilds the rows, and the
 * choice functions only move numbers within a row. Cost, duration and the limit for further
 * choices are computed from the rows on every call.
 */
#include "game/Data/HospitalDataHelper.h"

#include <algorithm>
#include <limits>

#include "game/Buffer/BuffDataHelper.h"
#include "game/Buffer/BufferController.h"
#include "game/Core/State.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/TroopTrapData.h"
#include "game/Data/UserData.h"
#include "proto/troops.pb.h"
#include "rules/Numbers.h"

using rules::Amount;

namespace {

struct Wounded {
    std::vector<Amount> units;  // one entry per type, in order of arrival
    std::vector<HospitalDataHelper::Row> rows;

    auto find(int type) {
        return std::find_if(units.begin(), units.end(), [type](const Amount& unit) { return unit.id == type; });
    }
    // Creates a missing entry first and erases one that ends at 0 or below, so taking units of an
    // unknown type leaves no trace. With 5 wounded and `by` -8, the entry disappears.
    void increase(int type, int64_t by) {
        auto found = find(type);
        // `insert` returns the new entry's iterator; the old one may be invalid after the vector
        // grows.
        if (found == units.end()) found = units.insert(found, {type, 0});
        found->num = rules::addAmounts(found->num, by);
        if (found->num <= 0) units.erase(found);
    }
};
Synced<Wounded> wounded;

std::vector<Amount> chosen() {
    std::vector<Amount> units;
    for (const auto& row : wounded->rows) units.push_back({row.troopType, row.healNum});
    return units;
}

// Keeps the row's total. With 70 left and 30 chosen, a `count` of 50 gives 70 + 30 - 50 = 50 left.
// `count` must lie between 0 and the total, as it is not checked here.
void choose(HospitalDataHelper::Row& row, int64_t count) {
    row.woundedNum += row.healNum - count;
    row.healNum = count;
}

}  // namespace

namespace HospitalDataHelper {

// Adds up the numbers, so a type listed twice still gets a single entry.
void syncHealUnitList(const msg::Rows<msg::HealUnit>& units) {
    wounded->units.clear();
    for (const msg::HealUnit& unit : units) wounded->increase(unit.id(), unit.number());
    clearWounded();
}

const std::vector<Amount>& getHealUnitList() { return wounded->units; }

void increaseHealUnitList(int troopType, int64_t count, int factor) {
    wounded->increase(troopType, factor * count);
    clearWounded();
}

void bringHome(const msg::Rows<msg::HealUnit>& repaired) {
    for (const auto& unit : repaired) {
        increaseHealUnitList(unit.id(), unit.number(), -1);
        TroopTrapData::increaseTroopInfo(unit.id(), unit.number());
    }
}

// --- the choice

const std::vector<Row>& getWounded() { return wounded->rows; }

void clearWounded() {
    auto& rows = wounded->rows;
    rows.clear();
    for (const Amount& unit : wounded->units) rows.push_back({unit.id, unit.num, 0});
    std::sort(rows.begin(), rows.end(), [](const Row& a, const Row& b) { return a.troopType > b.troopType; });
}

void setWounded(int troopType, int64_t count) {
    for (Row& row : wounded->rows)
        if (row.troopType == troopType) choose(row, count);
}

// Goes from the highest type down, and each choice lowers what remains for the next row. If 100 of
// a resource pay for 8 units at 10, the next type at 5 gets 4. The reset comes first so that
// earlier choices for lower types do not hold resources back.
const std::vector<Row>& queueAll() {
    clearWounded();
    for (size_t i = 0; i < wounded->rows.size(); ++i) choose(wounded->rows[i], getMaxHealingNum(i));
    return wounded->rows;
}

// The limit for the row's whole choice, not for an addition: with 30 chosen, 70 left and resources
// for 20 more, it is 50.
int64_t getMaxHealingNum(size_t index) {
    if (index >= wounded->rows.size()) return 0;
    const Row& row = wounded->rows[index];
    return row.healNum + std::min(row.woundedNum, getMaxNumByResourceNum(row.troopType));
}

int64_t getMaxNumByResourceNum(int troopType) {
    const rules::Resources& price = rules::troopConfig.at(troopType).heal;
    // A free repair has no limit by resources; the number of wounded units then decides.
    if (price == rules::Resources{}) return std::numeric_limits<int64_t>::max();
    rules::Resources left = UserData::getResources();
    // Deducts the cost of the choice in all rows, not just this type's.
    left += getCostRes() * -1;
    return price.timesPaidBy(left);
}

// Includes the chosen units, so making a choice does not change this number.
int64_t getWoundedNum() {
    int64_t sum = 0;
    for (const Row& row : wounded->rows) sum = rules::addAmounts(sum, row.woundedNum + row.healNum);
    return sum;
}

int64_t getHealNum() {
    int64_t sum = 0;
    for (const Row& row : wounded->rows) sum = rules::addAmounts(sum, row.healNum);
    return sum;
}

double getHealTime() {
    return rules::getHealTime(chosen(), BufferController::getEffectValueByOne(rules::BuffDescIdConfig::healSpeed));
}
rules::Resources getCostRes() { return rules::getHealCost(chosen()); }

double getMaxPoint() {
    return rules::getEffect(rules::BUILDING_ID_HOSPITAL, BuildingDataHelper::levels(rules::BUILDING_ID_HOSPITAL)) +
           BuffDataHelper::getHospitalCapacityBuff();
}

// Takes the units as an argument, so it does not depend on the current choice, which may have been
// reset.
void syncResData(double factor, rules::Units units) {
    UserData::increaseResources(rules::wholeShare(rules::getHealCost(units), factor));
}

}  // namespace HospitalDataHelper
