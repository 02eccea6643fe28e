// The wounded, and the choice that the repair page makes among them: whom, for how much and how long.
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
const std::vector<rules::Amount>& getHealUnitList();  // those being repaired are in it until they are ready
void increaseHealUnitList(int troopType, int64_t count, int factor);
void bringHome(const msg::Rows<msg::HealUnit>& repaired);

// --- the choice; any change of the wounded drops it
struct Row {
    int troopType = 0;
    int64_t woundedNum = 0, healNum = 0;  // not chosen, chosen
};
const std::vector<Row>& getWounded();  // the highest type first
void clearWounded();                   // chooses nobody
void setWounded(int troopType, int64_t count);
const std::vector<Row>& queueAll();  // as many as the resources pay for
int64_t getMaxHealingNum(size_t row);
int64_t getMaxNumByResourceNum(int troopType);  // beyond those already chosen

int64_t getWoundedNum();
int64_t getHealNum();
double getHealTime();  // before buffs
rules::Resources getCostRes();

double getMaxPoint();                                 // how many the maintenance centers take
void syncResData(double factor, rules::Units units);  // books the cost of a repair: -1 pays, 0.5 gives back

}  // namespace HospitalDataHelper
