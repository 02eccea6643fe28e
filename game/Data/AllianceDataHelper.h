// The alliance that the player belongs to. Its plain fields are read and written in the record itself.
#pragma once

#include <cstdint>
#include <string>

namespace msg {
class AllianceInfo;
}

namespace AllianceDataHelper {

void init();  // asks the server for the player's alliance
void setAllianceData(const msg::AllianceInfo& alliance);
msg::AllianceInfo& getAllianceData();

bool haveJoinedAlliance();
bool joinedInSameAlliance(int64_t allianceId);
int64_t getAllianceId();
void setAllianceId(int64_t id);
void setNames(const std::string& name, const std::string& tag);  // in the player's membership too
std::string getAllianceName();                                   // or that there is none
std::string getAllianceFullName();                               // "(TAG)Name"
int getAlliColor();
int getUserAlliLevel();  // the player's rank
void setUserAlliLevel(int rank);

void updateFounds(int64_t by);
void updateMemberNum(int by);

void clear();  // the player has left or lost it

}  // namespace AllianceDataHelper
