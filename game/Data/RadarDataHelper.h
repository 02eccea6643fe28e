// The radar's warnings: marches on their way to the player, and those that clash with his troops on the map. A march can be both.
#pragma once

#include <cstdint>
#include <map>
#include <utility>

#include "proto/Rows.h"
#include "proto/radar.pb.h"

enum class WarningType { defend = 1, conflict };

namespace RadarDataHelper {

void syncRadarData(const msg::Rows<msg::RadarEntry>& warnings, WarningType type);    // what a sync tells
void updateRadarData(const msg::Rows<msg::RadarEntry>& warnings, WarningType type);  // news: each sounds the alarm
void removeRadarData(const msg::Ids& marchIds, WarningType type);

using Key = std::pair<int64_t, WarningType>;  // the march, and what it is for the player
const std::map<Key, msg::RadarEntry>& getRadarlist();

// The colour of the alarm, by the most dangerous march. Without a radar the player is not warned.
enum Alarm { NO_ALARM, GREEN, BLUE, RED };
Alarm danger(int marchType);
Alarm getAlarm();

}  // namespace RadarDataHelper
