// Every channel on which the server tells something unasked: its notify id with the message that comes.
#pragma once

namespace msg {

class AllianceManagerNotifyMessageResp;
class AllianceNotifyMessageResp;
class CommonNotify;
class CommonResp;
class NotifyKingdomInfoResp;
class NotifyMessageResp;
class RewardNotifyResp;
class TeleportNotifyResp;
class UserNotifyMessageResp;

template <class Message>
struct Notify {
    int id;
};

// clang-format off
namespace REQUEST_NOTIFY_ID {
inline constexpr Notify<NotifyMessageResp> COMMON_ID{35};                         // world map, marches and battles in sight
inline constexpr Notify<UserNotifyMessageResp> USER_ID{48};                       // news for one player
inline constexpr Notify<CommonNotify> COMMON_BEAN_ID{65};                         // numbers that changed: new mail, finished quests
inline constexpr Notify<AllianceNotifyMessageResp> ALLIANCE_ID{67};               // news for the members of an alliance
inline constexpr Notify<AllianceManagerNotifyMessageResp> ALLIANCE_MANAGE{83};    // applications, for members who may answer them
inline constexpr Notify<NotifyKingdomInfoResp> KINGDOM_ID{111};                   // announcements of the kingdom
inline constexpr Notify<RewardNotifyResp> REWARD_LIST{116};                       // rewards and goods that were paid for
inline constexpr Notify<CommonResp> LOGIN_CONFILCT{117};                          // the same player logged in elsewhere
inline constexpr Notify<TeleportNotifyResp> TELEPORT_NOTIFY{167};                 // the player's city moved to another server
}  // namespace REQUEST_NOTIFY_ID
// clang-format on

}  // namespace msg
