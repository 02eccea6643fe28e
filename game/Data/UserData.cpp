#include "game/Data/UserData.h"

#include "game/Core/State.h"
#include "proto/user.pb.h"
#include "rules/Numbers.h"

namespace {
Loaded<msg::UserInfo> record;
}

void UserData::syncUserInfoData(const msg::UserInfo& info) { *record = info; }
const msg::UserInfo& UserData::info() { return *record; }
int64_t UserData::getUserId() { return record->id(); }

rules::Resources UserData::getResources() {
    return {double(record->food()), double(record->wood()), double(record->oil()), double(record->steel()), double(record->cash())};
}

void UserData::increaseResources(const rules::Resources& change) {
    auto grown = [](int64_t stock, double by) { return std::max<int64_t>(0, rules::MathFloor(double(stock) + by)); };
    record->set_food(grown(record->food(), change.food));
    record->set_wood(grown(record->wood(), change.wood));
    record->set_oil(grown(record->oil(), change.oil));
    record->set_steel(grown(record->steel(), change.steel));
    record->set_cash(grown(record->cash(), change.cash));
}

void UserData::increasePower(int64_t change) { record->set_power(std::max<int64_t>(0, record->power() + change)); }
