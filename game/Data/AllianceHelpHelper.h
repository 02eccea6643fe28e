// Requests of alliance members for help with a running job: the player's own, and those of others that he can still help with.
// Help with one of his own shortens the job.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "proto/Rows.h"

namespace msg {
class HelpInfo;
class HelpResult;
}

namespace AllianceHelpHelper {

void syncTotalHelpInfo(const msg::Rows<msg::HelpInfo>& requests);  // a sync, or a new alliance
void updateHelpInfo(const msg::Rows<msg::HelpInfo>& requests);     // news: new ones are worth a toast
void updateHelpResult(const msg::Rows<msg::HelpResult>& results);
void cancelAlliHelp(const msg::Ids& helpIds);  // over, or given up
void clear();                                  // the player has left the alliance

// --- the player's own; types are those of rules::HelpType
const std::vector<msg::HelpInfo>& getHelpInfo();
void addHelpInfo(const msg::HelpInfo& request);
void removeHelpInfoByType(int type);  // the job has ended
bool getIsHelp(int type);             // has been asked for

// --- those of others
const std::vector<msg::HelpInfo>& getOtherHelpInfo();
bool removeOtherHelpInfo(int64_t helpId);  // the player has helped; false when that work has ended already
int64_t getDayLoyalty();                   // what helping has earned him; a new day begins with 0

// What the job is called in a toast.
std::string getJobText(const msg::HelpInfo& request);

}  // namespace AllianceHelpHelper
