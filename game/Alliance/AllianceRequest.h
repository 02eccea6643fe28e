// The requests about alliances and their members. They update the client's data before they call `done`, which a screen wraps in
// `whileOpen`. After an error, a message says why, and `failed` is called if it is set.
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "game/Core/Expiring.h"

namespace msg {
class AllianceInfo;
class ApplyInfo;
class ChangeAllianceConfigReq;
class CreateAllianceReq;
class PlayerInfo;
class QueryAllianceStatusResp;
}

class Pushes;
struct ItemCost;

namespace AllianceRequest {

using Done = ExpiringCallback<>;
template <class T>
using Gives = ExpiringCallback<const T&>;
using Players = std::vector<msg::PlayerInfo>;
using Applications = std::vector<msg::ApplyInfo>;
using Failed = ExpiringCallback<int>;

// --- queries. Those named `renew...` update what a page already shows, and report no errors.
void QueryAlliInfo(Gives<msg::AllianceInfo> done, int64_t allianceId, Failed failed);  // saves the alliance if it is the player's
void renewAlliInfo();                                                                  // the player's own alliance
void renewAlliInfo(Gives<msg::AllianceInfo> done, int64_t allianceId);
void queryUserInfo(Gives<msg::PlayerInfo> done, int64_t userId, Failed failed);
void renewUserInfo(Gives<msg::PlayerInfo> done, int64_t userId);
void requestAllianceMembers(Gives<Players> done, int64_t allianceId, Failed failed);  // sorted by `sortMembers`
void renewAllianceMembers(Gives<Players> done, int64_t allianceId);
void queryAlliStatus(Gives<msg::QueryAllianceStatusResp> done, int64_t allianceId, Failed failed);

// Calls `ask` when an earlier answer may be out of date: after the server has refused a request with a spinner, and after a
// notice by mail, such as of a new member or rank.
void whenStale(Pushes& pushes, std::function<void()> ask);

void sortMembers(Players& members);  // by falling rank, then by name; removes players without a rank

// --- founding and leading
void create(Done done, msg::CreateAllianceReq identity, Failed failed);
void changeIdentity(Done done, msg::ChangeAllianceConfigReq identity, const ItemCost& item, Failed failed);
void changeDescription(Done done, const std::string& description);
void changeAnnouncement(const std::string& announcement);
void SetAlliOpen(Done done, bool open);
void transfer(const msg::PlayerInfo& receiver);  // this and the next two also close the alliance window
void dismiss();
void leave();

// --- members
void QueryApplyAlliance(Gives<Applications> done, Failed failed);
void renewApplications(Gives<Applications> done);
void answerApply(Done done, const msg::ApplyInfo& applicant, bool accept);
void InviteMember(Done done, int64_t accepterId);
void adjustLevel(Gives<int> done, const msg::PlayerInfo& member, int rank);  // `done` gets the new rank; 0: has left
void fireMember(Done done, int64_t memberId);
void impeachAlliLeader(Done done);

// Helps with one job, whose owner is `name`, or with several; `name` is then empty.
void allianceHelpMember(std::vector<int64_t> helpIds, const std::string& name = {});

}  // namespace AllianceRequest

std::string getLvNameByLv(int rank);  // empty for an unknown rank
