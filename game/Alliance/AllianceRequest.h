// What is asked of the server about alliances and their members. Each function books what the answer means for the player and
// then calls back; a screen wraps its callback in `whileOpen`. A refusal shows its reason, and calls `failed`, if
// anything.
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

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

using Done = std::function<void()>;
template <class T>
using Gives = std::function<void(const T&)>;
using Players = std::vector<msg::PlayerInfo>;
using Applications = std::vector<msg::ApplyInfo>;
using Failed = std::function<void(int result)>;

// --- looking up
void QueryAlliInfo(Gives<msg::AllianceInfo> done, int64_t allianceId, Failed failed);  // the player's own is also kept
void renewAlliInfo();                                                                  // of the player's own, silently
void renewAlliInfo(Gives<msg::AllianceInfo> done, int64_t allianceId);                 // of one that is shown already
void queryUserInfo(Gives<msg::PlayerInfo> done, int64_t userId, Failed failed);
void renewUserInfo(Gives<msg::PlayerInfo> done, int64_t userId);                      // of whom something is shown already
void requestAllianceMembers(Gives<Players> done, int64_t allianceId, Failed failed);  // in the order of `sortMembers`
void renewAllianceMembers(Gives<Players> done, int64_t allianceId);                   // of whom a list is shown already
void queryAlliStatus(Gives<msg::QueryAllianceStatusResp> done, int64_t allianceId, Failed failed);

// `ask` runs whenever what was answered may be so no longer: when the server has refused something, and when a notice has come.
// The player gets one whenever his alliance gains or loses a member, his rank changes, or an alliance refuses him.
void whenStale(Pushes& pushes, std::function<void()> ask);

void sortMembers(Players& members);  // by falling rank, then by name; who has no rank is left out

// --- founding and leading
void create(Done done, msg::CreateAllianceReq identity, Failed failed);
void changeIdentity(Done done, msg::ChangeAllianceConfigReq identity, const ItemCost& item, Failed failed);
void changeDescription(Done done, const std::string& description);
void changeAnnouncement(const std::string& announcement);
void SetAlliOpen(Done done, bool open);
void transfer(const msg::PlayerInfo& receiver);  // these three close the alliance window
void dismiss();
void leave();

// --- members
void QueryApplyAlliance(Gives<Applications> done, Failed failed);
void renewApplications(Gives<Applications> done);  // of whom a list is shown already
void answerApply(Done done, const msg::ApplyInfo& applicant, bool accept);
void InviteMember(Done done, int64_t accepterId);
void adjustLevel(Gives<int> done, const msg::PlayerInfo& member, int rank);  // gives his rank: 0 if he has left by himself
void fireMember(Done done, int64_t memberId);
void impeachAlliLeader(Done done);

// One request with the name of who asked, or any number without.
void allianceHelpMember(std::vector<int64_t> helpIds, const std::string& name = {});

}  // namespace AllianceRequest

std::string getLvNameByLv(int rank);  // empty for none
