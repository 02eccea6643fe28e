// The wounded units, and the player's choice on the repair page, with its cost and duration.
#pragma once

#include <cstdint>
#include <vector>

#include "proto/Rows.h"
#include "rules/Troops.h"

namespace msg {
class HealUnit;
}

namespace HospitalDataHelper {

void syncHealUnitList(const msg::Rows<msg::HealUnit>& units);
const std::vector<rules::Amount>& getHealUnitList();  // includes those under repair
void increaseHealUnitList(int troopType, int64_t count, int factor);
void bringHome(const msg::Rows<msg::HealUnit>& repaired);

// --- the choice of units to repair; any change of the wounded units resets it
struct Row {
    int troopType = 0;
    int64_t woundedNum = 0, healNum = 0;  // units not chosen; units chosen for repair
};
const std::vector<Row>& getWounded();  // the highest type first
void clearWounded();                   // resets the choice to none
void setWounded(int troopType, int64_t count);
const std::vector<Row>& queueAll();  // chooses as many as the resources pay for
int64_t getMaxHealingNum(size_t row);
int64_t getMaxNumByResourceNum(int troopType);  // how many more the resources pay for

int64_t getWoundedNum();
int64_t getHealNum();
double getHealTime();
rules::Resources getCostRes();

double getMaxPoint();                                 // the capacity of the maintenance centers
void syncResData(double factor, rules::Units units);  // applies the cost of a repair: -1 pays, 0.5 refunds half

}  // namespace HospitalDataHelper
