// The channels of the server's pushes: the notify id, and the type of the message.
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
inline constexpr Notify<NotifyMessageResp> COMMON_ID{35};                         // changes on the world map, for its viewers
inline constexpr Notify<UserNotifyMessageResp> USER_ID{48};                       // changes for one player
inline constexpr Notify<CommonNotify> COMMON_BEAN_ID{65};                         // small changes, such as new mail
inline constexpr Notify<AllianceNotifyMessageResp> ALLIANCE_ID{67};               // changes for all members of an alliance
inline constexpr Notify<AllianceManagerNotifyMessageResp> ALLIANCE_MANAGE{83};    // applications, for members who may answer them
inline constexpr Notify<NotifyKingdomInfoResp> KINGDOM_ID{111};                   // changes in a kingdom, such as a new king
inline constexpr Notify<RewardNotifyResp> REWARD_LIST{116};                       // delivered goods, such as a bought pack
inline constexpr Notify<CommonResp> LOGIN_CONFILCT{117};                          // the player has logged in elsewhere
inline constexpr Notify<TeleportNotifyResp> TELEPORT_NOTIFY{167};                 // the player has moved to another kingdom
}  // namespace REQUEST_NOTIFY_ID
// clang-format on

}  // namespace msg
