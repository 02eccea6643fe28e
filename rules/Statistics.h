// The statistics of players and alliances: the sections of a profile, and the rankings.
#pragma once

#include "rules/Table.h"

namespace rules {

struct Statistic {
    std::string property;  // its name in messages
    TextKey label;
    void read(Row& row) { row("property", property)("label", label); }
};

// The `type` of a ranking.
enum Ranked : int { RANKED_PLAYERS = 1, RANKED_ALLIANCES };
inline const Table<Statistic> personalRankings{"Configure/config_gp/Leaderboard", "personal"};
inline const Table<Statistic> allianceRankings{"Configure/config_gp/Leaderboard", "alliance"};
inline const Table<Statistic>& rankingsOf(int type) { return type == RANKED_ALLIANCES ? allianceRankings : personalRankings; }

constexpr int UNRANKED = -1;                                      // no rank; the first rank is 0
constexpr const char* WONDER_OCCUPY_TIME = "WONDER_OCCUPY_TIME";  // the only statistic in seconds

struct ProfileSection {
    TextKey statusTitle;
    bool development = false, profile = false;  // shown in the player's own profile, and in that of others
    void read(Row& row) { row("statusTitle", statusTitle)("development", development)("profile", profile); }
};
// `profileDataList` is keyed by the name of the table with the section's rows.
inline const NamedTable<ProfileSection> profileDataList{"Configure/config_gp/Profile", "profileDataList"};
inline const NamedTable<ProfileSection> allianceProfiledataList{"Configure/config_gp/AllianceProfile", "allianceProfiledataList"};

inline const Table<Statistic> profileStatistics[] = {
    {"Configure/config_gp/Profile", "combatStatus"},    {"Configure/config_gp/Profile", "development"},
    {"Configure/config_gp/Profile", "commanderStatus"}, {"Configure/config_gp/Profile", "resourceStatus"},
    {"Configure/config_gp/Profile", "otherStatus"},     {"Configure/config_gp/Profile", "rank"}};

struct CityBuffRow {
    int buffTab = 0;
    void read(Row& row) { row("buffTab", buffTab); }
};
inline const Table<CityBuffRow> cityBuffer{"Configure/config_gp/Profile", "cityBuffer"};

}  // namespace rules
