/*
 * Keeps the warnings in a map and derives the alarm colour from it on each call. Syncs and pushes
 * add or overwrite entries, and neither removes those missing from the message; `removeRadarData`
 * does that by march id.
 */
#include "game/Data/RadarDataHelper.h"

#include <algorithm>

#include "game/Core/AudioProxy.h"
#include "game/Core/State.h"
#include "game/Data/BuildingDataHelper.h"
#include "rules/Buildings.h"
#include "rules/Marches.h"

namespace RadarDataHelper {

namespace {

// The kind is part of the key, so one march can have a warning of each kind, and removing one
// leaves the other.
Synced<std::map<Key, msg::RadarEntry>> warnings;

// Entries without a march id are skipped; they would all share the key 0.
bool hasMarch(const msg::RadarEntry& warning) { return warning.scount_base_message().march_id() != 0; }

}  // namespace

void syncRadarData(const msg::Rows<msg::RadarEntry>& all, WarningType type) {
    for (const auto& warning : all)
        if (hasMarch(warning)) (*warnings)[{warning.scount_base_message().march_id(), type}] = warning;
}

void updateRadarData(const msg::Rows<msg::RadarEntry>& all, WarningType type) {
    for (const auto& warning : all)
        if (hasMarch(warning)) AudioProxy::playEffect(AudioConfig::alert);
    syncRadarData(all, type);
}

void removeRadarData(const msg::Ids& marchIds, WarningType type) {
    for (int64_t id : marchIds) warnings->erase({id, type});
}

const std::map<Key, msg::RadarEntry>& getRadarlist() { return *warnings; }

Alarm danger(int marchType) {
    switch (marchType) {
        case rules::MARCH_ATTACK:
        case rules::MARCH_RALLY_OCCUPY:
        case rules::MARCH_SCOUT:
        case rules::MARCH_OCCUPY:
            return RED;
        case rules::MARCH_REINFORCE:
            return BLUE;
        case rules::MARCH_RESOURCE_HELP:
            return GREEN;
        default:
            return NO_ALARM;
    }
}

Alarm getAlarm() {
    // The warnings stay stored without a radar; only the alarm is suppressed.
    if (!BuildingDataHelper::getMaxBuildLv(rules::BUILDING_ID_RADAR)) return NO_ALARM;
    Alarm worst = NO_ALARM;
    // Relies on `Alarm` being declared in order of danger: a reinforcement (BLUE) and a scout
    // (RED) together give RED.
    for (const auto& [key, warning] : *warnings) worst = std::max(worst, danger(warning.scount_base_message().march_type()));
    return worst;
}

}  // namespace RadarDataHelper
