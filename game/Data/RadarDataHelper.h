// The radar's warnings: marches of others to the player's city or the alliance's headquarters (`defend`), and to the player's
// troops on the map (`conflict`).
#pragma once

#include <cstdint>
#include <map>
#include <utility>

#include "proto/Rows.h"
#include "proto/radar.pb.h"

enum class WarningType { defend = 1, conflict };

namespace RadarDataHelper {

void syncRadarData(const msg::Rows<msg::RadarEntry>& warnings, WarningType type);    // from a sync
void updateRadarData(const msg::Rows<msg::RadarEntry>& warnings, WarningType type);  // from a push; also sounds the alarm
void removeRadarData(const msg::Ids& marchIds, WarningType type);

using Key = std::pair<int64_t, WarningType>;  // the march's id, and the kind of warning
const std::map<Key, msg::RadarEntry>& getRadarlist();

// The colour of the warning lights depends on the most dangerous march. Without a radar, they are off.
enum Alarm { NO_ALARM, GREEN, BLUE, RED };
Alarm danger(int marchType);
Alarm getAlarm();

}  // namespace RadarDataHelper
