// Requests of alliance members for help with a running job, which makes it shorter: the player's own, and those of others that
// the player can still help with.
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

void syncTotalHelpInfo(const msg::Rows<msg::HelpInfo>& requests);  // adds the requests of a sync or of a new alliance
void updateHelpInfo(const msg::Rows<msg::HelpInfo>& requests);  // adds the requests of a push, with toasts for new ones of others
void updateHelpResult(const msg::Rows<msg::HelpResult>& results);
void cancelAlliHelp(const msg::Ids& helpIds);  // removes ended requests, except the player's own whose job still runs
void clear();                                  // when the player has left the alliance

// --- the player's own requests; `type` is a rules::HelpType
const std::vector<msg::HelpInfo>& getHelpInfo();
void addHelpInfo(const msg::HelpInfo& request);
void removeHelpInfoByType(int type);  // when the job has ended
bool getIsHelp(int type);             // whether the player has asked for this help

// --- requests of other members
const std::vector<msg::HelpInfo>& getOtherHelpInfo();
bool removeOtherHelpInfo(int64_t helpId);  // call it after the player has helped; false if the request was gone
int64_t getDayLoyalty();                   // loyalty earned by helping today

// Returns the name of the job, for a toast.
std::string getJobText(const msg::HelpInfo& request);

}  // namespace AllianceHelpHelper
