// The ways into an alliance: asking to join one, and answering those that invite. The membership itself comes with a push.
#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "game/Request/RequestHelper.h"

namespace msg {
class AllianceInvite;
class QueryAllianceResp;
}

namespace JoinAlliHelper {

// Refusals of what makes the player a member: the usual words speak of somebody else.
extern const RequestHelper::Wording ofHimself;

// `waits`: for an officer's answer; otherwise the player is a member now.
void ApplyAlliance(std::function<void(bool waits)> done, int64_t allianceId, bool silent = false,
                   std::function<void(int result)> refused = {});
bool hasApplied(int64_t allianceId);
void hearOfApplications(const msg::QueryAllianceResp& found);  // those to which he has applied come first

// Whether a player or an alliance is of the kingdom in which the player's city stands. If not, he is told so.
bool isEffectiveServer(int64_t id);

}  // namespace JoinAlliHelper

namespace InviteAlliHelper {

void QueryInvite(std::function<void(const std::vector<msg::AllianceInvite>&)> done, std::function<void(int result)> failed);
void answerInvite(std::function<void()> done, int64_t allianceId, bool accept, std::function<void(int result)> failed);

}  // namespace InviteAlliHelper
