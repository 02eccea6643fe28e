// Logs what players do, for the makers of the game: a line for each event, and for steps through launch, tutorial and store.
//
//     LogProxy::sendLog(LogProxy::BUILD, {{"building_name", kind}, {"build_level", level}, {"endtime_up", seconds}});
//     LogProxy::sendFunnelLog(LogProxy::LAUNCH_FUNNEL, 2);
//
// An id of a building, a troop or another thing is logged as its name. Desktops log nothing.
#pragma once

#include <map>
#include <string>
#include <variant>
#include <vector>

#include "rules/Resources.h"

namespace LogProxy {

enum Type {
    BUILD = 1,
    BUILD_CANCEL = 4,
    TROOP = 10,
    TROOP_CANCEL = 11,
    TRAP = 13,
    TRAP_CANCEL = 14,
    REPAIR = 16,
    REPAIR_CANCEL = 17,
    EQUIPMENT = 19,
    EQUIPMENT_CANCEL = 20,
    MARCH = 22,
    DAILY_QUEST = 24,
    ALLIANCE_QUEST = 25,
    VIP_QUEST = 26,
    FREE_GOLD = 28,
    EVENT = 29,
    RANDOM_REWARD = 30,
    MISSION_GUIDE = 31,
    GROWTH_QUEST = 32,
    DEVICE = 33,
    FUNNEL = 34,
};
enum Funnel { LAUNCH_FUNNEL = 1, GUIDE_FUNNEL, GOLD_SHOP_FUNNEL };

// The value of a field: an id or number, a text, or, for troops and traps, the number of each kind.
using Value = std::variant<int64_t, std::string, std::vector<rules::Amount>>;
struct Field {
    Field(std::string name, int64_t number) : name(std::move(name)), value(number) {}
    Field(std::string name, std::string text) : name(std::move(name)), value(std::move(text)) {}
    Field(std::string name, std::vector<rules::Amount> units) : name(std::move(name)), value(std::move(units)) {}
    std::string name;
    Value value;
};

void init4Launch();  // sets the access token
void init();         // sets the access token and logs the device, but only once

void sendLog(Type type, const std::vector<Field>& record = {});
void sendFunnelLog(Funnel funnel, int step, int error = 0);
void sendGuideFunnelLog(int guideStep);  // `guideStep`: a step of the tutorial; most are not logged

}  // namespace LogProxy
