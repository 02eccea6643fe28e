// The player's alliance. Fields without a function here are read and written in the record itself.
#pragma once

#include <cstdint>
#include <string>

namespace msg {
class AllianceInfo;
}

namespace AllianceDataHelper {

void init();  // requests the alliance's data from the server
void setAllianceData(const msg::AllianceInfo& alliance);
msg::AllianceInfo& getAllianceData();

bool haveJoinedAlliance();
bool joinedInSameAlliance(int64_t allianceId);
int64_t getAllianceId();
void setAllianceId(int64_t id);
void setNames(const std::string& name, const std::string& tag);  // changes the alliance's record and the player's
std::string getAllianceName();                                   // "no alliance", translated, if there is none
std::string getAllianceFullName();                               // "(TAG)Name"
int getAlliColor();
int getUserAlliLevel();  // the player's rank
void setUserAlliLevel(int rank);

void updateFounds(int64_t by);
void updateMemberNum(int by);

void clear();  // drops all data of the alliance; call it when the player has left

}  // namespace AllianceDataHelper
