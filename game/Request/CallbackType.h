// All kinds of pushes that a screen or a service can subscribe to, with the type of their data; see Pushes.h.
//
// Lists may be empty: many kinds, such as marches and map objects, come with every push of their channel.
#pragma once

#include <cstdint>

namespace google::protobuf {
template <class T>
class RepeatedField;
template <class T>
class RepeatedPtrField;
}  // namespace google::protobuf

namespace msg {
class AllianceComment;
class BattleReportInfo;
class BattleResult;
class ChatRoomTokenResult;
class CommonNotifyBean;
class CommonResp;
class ExecutedPlayerInfo;
class HelpInfo;
class HelpResult;
class HeroInfo;
class MapResource;
class MarchInfo;
class NotifyKingdomInfoResp;
class PlayerInfo;
class PrisonChange;
class PrisonHero;
class RadarEntry;
class RallyMember;
class RallyRecord;
class RebelInfo;
class RewardNotifyResp;
class SocialGiftInfo;
class SocialTobeMasterInfo;
class SocialUserInfo;
class TaxEntry;
class UserComment;
}  // namespace msg

template <class Data = void>
struct CallbackType {
    int id;
};

namespace CALLBACK_TYPE {

template <class Record>
using List = google::protobuf::RepeatedPtrField<Record>;
using Ids = google::protobuf::RepeatedField<int64_t>;

// clang-format off
// Alliance
inline constexpr CallbackType<List<msg::HelpInfo>> ALLI_HELP_NUM{1};                           // new or changed requests for help
inline constexpr CallbackType<List<msg::HelpResult>> ALLI_OTHER_HELP_SELF{2};                  // members have helped each other
inline constexpr CallbackType<List<msg::HelpInfo>> ALLI_OTHER_HELP_OTHER{3};                   // sent with ALLI_HELP_NUM, same data
inline constexpr CallbackType<Ids> CANCEL_ALLI_HELP{47};                                       // requests for help that have ended
inline constexpr CallbackType<Ids> LOSE_APPLIES{45};                                           // applicants to remove
inline constexpr CallbackType<> ALLI_MANAGE_NUM{49};                                           // a new application
inline constexpr CallbackType<> ALLI_INVITE{48};                                               // a new invitation
inline constexpr CallbackType<> ALLI_KICKED{65};                                               // the player was expelled
inline constexpr CallbackType<> ALLI_NEW{66};                                                  // the player has joined an alliance
inline constexpr CallbackType<List<msg::AllianceComment>> ALLI_NEW_COMMENT{46};
inline constexpr CallbackType<google::protobuf::RepeatedField<int32_t>> ALLI_GIFT{61};         // kinds of the new gifts

// Rallies of the alliance, and those against it
inline constexpr CallbackType<List<msg::RallyRecord>> ALLI_RALLY_INFO{50};
inline constexpr CallbackType<List<msg::RallyRecord>> ALLI_MODIFY_RALLY_INFO{43};
inline constexpr CallbackType<Ids> ALLI_CANCEL_RALLY{59};                                      // given up or finished
inline constexpr CallbackType<List<msg::RallyMember>> ALLI_ADD_RALLY{54};
inline constexpr CallbackType<List<msg::RallyMember>> MODIFY_RALLY_MEMBER{56};
inline constexpr CallbackType<List<msg::RallyMember>> RECALL_RALLY{42};
inline constexpr CallbackType<List<msg::RallyRecord>> ALLI_DEFENDRALLY_INFO{51};
inline constexpr CallbackType<List<msg::RallyRecord>> ALLI_MODIFY_DEFENDRALLY_INFO{44};
inline constexpr CallbackType<Ids> ALLI_CANCEL_DEFENDRALLY{60};
inline constexpr CallbackType<List<msg::RallyMember>> ALLI_ADD_DEFEND_RALLY{55};
inline constexpr CallbackType<List<msg::RallyMember>> MODIFY_DEFEND_RALLY_MEMBER{57};
inline constexpr CallbackType<List<msg::RallyMember>> RECALL_DEFEND_RALLY{58};

// World map
inline constexpr CallbackType<List<msg::PlayerInfo>> NEW_PLAYERS{7};
inline constexpr CallbackType<List<msg::PlayerInfo>> REMOVED_PLAYERS{8};
inline constexpr CallbackType<List<msg::PlayerInfo>> MODIFY_PLAYERS{9};
inline constexpr CallbackType<List<msg::MapResource>> NEW_RESES{10};
inline constexpr CallbackType<List<msg::MapResource>> REMOVED_RESES{11};
inline constexpr CallbackType<List<msg::MapResource>> CHANGED_RESES{12};
inline constexpr CallbackType<List<msg::RebelInfo>> NEW_REBELS{13};
inline constexpr CallbackType<List<msg::RebelInfo>> REMOVED_REBELS{14};

// Marches: those on the visible map, and the player's own
inline constexpr CallbackType<List<msg::MarchInfo>> MATCH{5};
inline constexpr CallbackType<List<msg::MarchInfo>> MODIFY_MATCH{104};
inline constexpr CallbackType<List<msg::MarchInfo>> LOSE_MATCH{105};
inline constexpr CallbackType<List<msg::BattleReportInfo>> BATTLE_REPORT{6};
inline constexpr CallbackType<List<msg::MarchInfo>> USER_MY_MARCH{101};
inline constexpr CallbackType<List<msg::MarchInfo>> USER_MODIFY_MARCH{70};
inline constexpr CallbackType<List<msg::MarchInfo>> USER_LOSE_MARCH{103};

// Radar: marches to the player's city, to the headquarters, and to the player's troops on the map
inline constexpr CallbackType<List<msg::RadarEntry>> USER_DEFENDS{102};
inline constexpr CallbackType<List<msg::RadarEntry>> MODIFY_RADAR_WARNING{99};
inline constexpr CallbackType<Ids> CANCEL_RADAR_WARNING{100};                                  // march ids
inline constexpr CallbackType<List<msg::RadarEntry>> CONFLICT_MARCHES_RADAR{98};
inline constexpr CallbackType<List<msg::RadarEntry>> MODIFY_CONFLICT_MARCHES_RADAR{96};
inline constexpr CallbackType<Ids> CANCEL_CONFLICT_MARCHES_RADAR{97};                          // march ids

// The player
inline constexpr CallbackType<msg::HeroInfo> HERO{63};
inline constexpr CallbackType<msg::ExecutedPlayerInfo> EXECUTED_HERO{69};                      // who executed the commander
inline constexpr CallbackType<List<msg::PrisonHero>> PRISONHERO{64};                           // new prisoners of the player
inline constexpr CallbackType<List<msg::PrisonChange>> CHANGE_PRISONHERO{67};                  // changed states of prisoners
inline constexpr CallbackType<List<msg::BattleResult>> RELEASE_CITY_PRISONHERO{68};            // battles that may have freed them
inline constexpr CallbackType<List<msg::TaxEntry>> TAXES{303};                                 // paid to the king, or received as king
inline constexpr CallbackType<> LOGIN_REWARD{304};                                             // new chests for logging in
inline constexpr CallbackType<List<msg::UserComment>> USER_NEW_COMMENT{666};
inline constexpr CallbackType<List<msg::CommonNotifyBean>> COMMON_BEAN{201};
inline constexpr CallbackType<msg::RewardNotifyResp> REWARD_BACK_LIST{300};
inline constexpr CallbackType<msg::CommonResp> LOGIN_OTHER_DEVICE{301};
inline constexpr CallbackType<msg::ChatRoomTokenResult> CHAT_TOKEN{302};
inline constexpr CallbackType<msg::NotifyKingdomInfoResp> KINGDOM{111};
inline constexpr CallbackType<List<msg::SocialGiftInfo>> PLATFORM_RECEIVER_GIFT{80};
inline constexpr CallbackType<List<msg::SocialTobeMasterInfo>> PLATFORM_IS_MASTER{81};
inline constexpr CallbackType<List<msg::SocialUserInfo>> PLATFORM_SOCIAL_USERINFO{82};

// From the client itself: a timed job, one of rules::BlockStateConfig, has begun, changed or ended.
inline constexpr CallbackType<int> TIMELIST_INFO{4};

// The server has refused a request with a spinner. Screens that show data of the server fetch it again.
inline constexpr CallbackType<> REFUSED{2000};
// clang-format on

}  // namespace CALLBACK_TYPE
