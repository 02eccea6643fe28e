// Joining an alliance: by an application, or by accepting an invitation. The alliance's data arrives by a push.
#pragma once

#include <cstdint>
#include <vector>

#include "game/Core/Expiring.h"
#include "game/Request/RequestHelper.h"

namespace msg {
class AllianceInvite;
class QueryAllianceResp;
}

namespace JoinAlliHelper {

// Error texts for requests by which the player joins or founds an alliance; the usual texts are about another player.
extern const RequestHelper::Wording ofHimself;

// `done` gets true if an officer has to decide; otherwise the player is now a member.
void ApplyAlliance(ExpiringCallback<bool> done, int64_t allianceId, bool silent = false, ExpiringCallback<int> refused = {});
bool hasApplied(int64_t allianceId);
// Saves to which alliances the player has applied: `found` lists these first.
void saveApplications(const msg::QueryAllianceResp& found);

// Whether a player or an alliance belongs to the kingdom of the player's city. If not, shows a notice.
bool isEffectiveServer(int64_t id);

}  // namespace JoinAlliHelper

namespace InviteAlliHelper {

void QueryInvite(ExpiringCallback<const std::vector<msg::AllianceInvite>&> done, ExpiringCallback<int> failed);
void answerInvite(ExpiringCallback<> done, int64_t allianceId, bool accept, ExpiringCallback<int> failed);

}  // namespace InviteAlliHelper
