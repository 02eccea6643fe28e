// Every request of the game server: its number with the messages that go and come.
//
// The messages are only declared here; whoever sends or answers a request includes the header of its subject. A pair that does
// not belong together does not compile.
#pragma once

namespace msg {

class AcceptApplyReq;
class AcceptApplyResp;
class AcceptInviteReq;
class AcceptInviteResp;
class AcceptRepeatQuestRequest;
class AcceptRepeatQuestResponse;
class AddAllianceCommentReq;
class AddAllianceCommentResp;
class AddCommentReq;
class AddCommentResp;
class AddHeroEquipmentRequest;
class AddHeroEquipmentResponse;
class AddHeroReleaseRewardMoneyRequest;
class AddMarkReq;
class AddMarkResp;
class AddToBlackListReq;
class AddToBlackListResp;
class AdjustLevelReq;
class ApplyAllianceHelpReq;
class ApplyAllianceHelpResp;
class ApplyJoinReq;
class ApplyJoinResp;
class AssignSkillPointReq;
class AssignSkillPointResp;
class BeheadHeroRequest;
class BindSocialRelationShipsReq;
class BuyAllianceItemReq;
class BuyAllianceItemResp;
class BuyProductReq;
class BuyProductResp;
class BuyUseItemReq;
class BuyUseItemResp;
class CancelBuildingReq;
class CancelBuildingResp;
class CasinoBoxMessageReq;
class CasinoBoxMessageResp;
class CasinoBoxTypeReq;
class CasinoBoxTypeResp;
class CasinoMessageReq;
class CasinoMessageResp;
class CastingEquipmentReq;
class CastingEquipmentResp;
class ChangeAllianceAnnouncementReq;
class ChangeAllianceConfigReq;
class ChangeHeroIconReq;
class ChangeUserAnnouncementReq;
class ChangeUserIconReq;
class ChangeWonderAnnouncementReq;
class ClaimLoginRewardReq;
class ClaimLoginRewardResp;
class ClearAllianceGiftReq;
class ClearAllianceGiftResp;
class ClearSocialGiftReq;
class ClearSocialGiftResp;
class CommonReq;
class CommonRequest;
class CommonResp;
class CommonResponse;
class CommonSocialUserInfoResp;
class CreateAllianceReq;
class CreateAllianceResp;
class DeleteAllianceCommentReq;
class DeleteCommentReq;
class DeleteMailRequest;
class DeleteMailResponse;
class DelMarkReq;
class DelMarkResp;
class DismantlingEquipmentRequest;
class DismantlingEquipmentResponse;
class DismissTrapReq;
class DismissTroopReq;
class DispatchTroopReq;
class EmbedEquipmentGemRequest;
class EmbedEquipmentGemResponse;
class ExitAllianceReq;
class FilterSocialUserInfoReq;
class finishQuestRequest;
class finishQuestResponse;
class FinishRepeatQuestRequest;
class FinishRepeatQuestResponse;
class FireMemberReq;
class GemExchangeRequest;
class GemExchangeResponse;
class GetApprenticeRewardReq;
class GetApprenticesReq;
class GetBlackListInfoReq;
class GetBlackListInfoResp;
class GetCommentInfoReq;
class GetCommentInfoResp;
class GetEventHistoryReq;
class GetEventHistoryResp;
class GetEventListResp;
class GetEventReq;
class GetEventResp;
class GetFirstIapRewardReq;
class GetGoldFromBuildReq;
class GetGoldFromBuildResp;
class GetHeroSummaryReq;
class GetHeroSummaryResp;
class GetInvestInfoReq;
class GetInvestInfoResp;
class GetKingdomInfoReq;
class GetKingdomInfoResp;
class GetMailListRequest;
class GetMailListResponse;
class GetMarchSummaryInfoReq;
class GetMarchSummaryInfoResp;
class GetMarkListReq;
class GetMarkListResp;
class GetMasterRewardReq;
class getMemorialInfo;
class GetPhotoUrlReq;
class GetPhotoUrlResp;
class getPrisonListRequest;
class getPrisonListResponse;
class GetQuizStatusReq;
class GetQuizStatusResp;
class GetRepeatQuestInfoRequest;
class GetRepeatQuestInfoResponse;
class GetSocialGiftReq;
class GetSocialGiftResp;
class GetSocialInviteGrowthRewardReq;
class GetSocialRewardResp;
class getSocialUserInfoReq;
class GetStatisticIapRewardReq;
class GiftAllianceMemberReq;
class HelpAllianceReq;
class HospitalDestroyTroopRequest;
class HospitalHealRequest;
class HospitalHealResponse;
class ImposeAllianceTaxReq;
class ImposeAllianceTaxResp;
class InvestReq;
class InvestResp;
class InviteJoinReq;
class InviteJoinResp;
class InviteSocialAccountReq;
class MailMarkRequest;
class MailReadRequest;
class MailReadResponse;
class MapDetailReq;
class MapDetailResp;
class MarchTroopResp;
class MaterialRefiningRequest;
class MaterialRefiningResponse;
class NextQuestionReq;
class NextQuestionResp;
class OnLineRewardRequest;
class OnLineRewardResponse;
class OpenAllianceGiftReq;
class OpenAllianceGiftResp;
class OpenSocialGiftReq;
class OpenSocialGiftResp;
class QueryAllianceCatalogResp;
class QueryAllianceCommentReq;
class QueryAllianceCommentResp;
class QueryAllianceGiftResp;
class QueryAllianceReq;
class QueryAllianceResp;
class QueryAllianceShopResp;
class QueryAllianceStatusReq;
class QueryAllianceStatusResp;
class QueryApplyJoinReq;
class QueryApplyJoinResp;
class QueryInviteReq;
class QueryInviteResp;
class QueryLeaderBoardReq;
class QueryLeaderBoardResp;
class QueryLeaderBoardSummaryReq;
class QueryLeaderBoardSummaryResp;
class QueryNameValidReq;
class QueryReinforceCapacityReq;
class QueryReinforceCapacityResp;
class QueryReinforceReq;
class QueryReinforceResp;
class QueryUserInfoReq;
class QueryUserInfoResp;
class QueryUserStatusReq;
class QueryUserStatusResp;
class RecallTroopReq;
class RecruitHeroRequest;
class RecruitHeroResponse;
class ReleaseHeroRequest;
class ReliveHeroRequest;
class RemovalEquipmentGemRequest;
class RemovalEquipmentGemResponse;
class RemoveFromBlackListReq;
class RemoveFromBlackListResp;
class RemoveHeroEquipmentRequest;
class RemoveHeroEquipmentResponse;
class RenameCityReq;
class RenameCityResp;
class ResearchTechReq;
class ResearchTechResp;
class ResetSkillPointReq;
class ResetSkillPointResp;
class SelectMasterReq;
class SendMailRequest;
class SendMailResponse;
class SendReinforceHomeReq;
class SendSocialGiftReq;
class SendSocialGiftResp;
class SendWonderGiftReq;
class SetFreshMaskReq;
class SetFreshStateReq;
class SetKingdomTitleReq;
class SpeedUpBuildingReq;
class SpeedUpBuildingResp;
class SpeedUpMarchReq;
class SpeedUpMarchResp;
class StarAllianceItemReq;
class StartQuizReq;
class StartQuizResp;
class SyncDataReq;
class SyncDateResp;
class SyncTimeReq;
class SyncTimeResp;
class TeleportMessageReq;
class TeleportMessageResp;
class TrainingTrapReq;
class TrainingTrapResp;
class TrainingTroopReq;
class TrainingTroopResp;
class TransferAllianceReq;
class unloadSocialFriendAmountReq;
class UpdateMarkReq;
class UpdateMarkResp;
class UpgradeBuildingReq;
class UpgradeBuildingResp;
class UserActivateCodeReq;
class UserActivateCodeResp;

template <class Question, class Reply>
struct Request {
    using Req = Question;
    using Resp = Reply;
    int id;
};

// clang-format off
inline constexpr Request<SyncDataReq, SyncDateResp> REQUEST_SYNC_ID{4};                                               // full game-data sync after login, after a reconnection and on reload
inline constexpr Request<UpgradeBuildingReq, UpgradeBuildingResp> REQUEST_UPGRADE_BUILDING_ID{5};                     // build or upgrade a building
inline constexpr Request<SpeedUpBuildingReq, SpeedUpBuildingResp> REQUEST_SPEEDUP_BUILDING_ID{6};                     // speed up a timed job with items
inline constexpr Request<CancelBuildingReq, CancelBuildingResp> REQUEST_CANCEL_BUILDING_ID{7};                        // cancel a timed job (construction, repair, troop training, trap building, crafting)
inline constexpr Request<AssignSkillPointReq, AssignSkillPointResp> REQUEST_ASSIGN_SKILL_POINT_ID{8};                 // assign commander skill points
inline constexpr Request<ResetSkillPointReq, ResetSkillPointResp> REQUEST_RESET_SKILL_POINT_ID{9};                    // reset commander skill points
inline constexpr Request<TeleportMessageReq, TeleportMessageResp> REQUEST_TELEPORT_ID{10};                            // teleport the city, also into another kingdom
inline constexpr Request<TrainingTroopReq, TrainingTroopResp> REQUEST_TRAINING_TROOP_ID{11};                          // train troops
inline constexpr Request<ResearchTechReq, ResearchTechResp> REQUEST_RESEARCH_ACADEMY_ID{12};                          // research a technology
inline constexpr Request<TrainingTrapReq, TrainingTrapResp> REQUEST_TRAINING_TRAP_ID{13};                             // build traps
inline constexpr Request<RenameCityReq, RenameCityResp> REQUEST_CITY_RENAME{15};                                      // rename the city
inline constexpr Request<CreateAllianceReq, CreateAllianceResp> REQUEST_CREATE_ALLIANCE{16};                          // found an alliance
inline constexpr Request<InviteJoinReq, InviteJoinResp> REQUEST_INVITE_MEMBER_JOIN{17};                               // invite a player into the own alliance
inline constexpr Request<ApplyJoinReq, ApplyJoinResp> REQUEST_APPLY_JOIN_ALLI{18};                                    // apply to join an alliance (or join at once)
inline constexpr Request<QueryAllianceReq, QueryAllianceResp> REQUEST_QUERY_ALLIANCE{19};                             // query alliances
inline constexpr Request<MapDetailReq, MapDetailResp> REQUEST_MAP_DETAIL_ID{20};                                      // subscribe to and fetch the details of world-map areas
inline constexpr Request<AcceptInviteReq, AcceptInviteResp> REQUEST_MEMBER_ACCEPT_INVITE{21};                         // accept an alliance invitation
inline constexpr Request<AcceptApplyReq, AcceptApplyResp> REQUEST_MEMBER_ACCEPT_APPLY{22};                            // answer a join application
inline constexpr Request<QueryInviteReq, QueryInviteResp> REQUEST_QUERY_ALLI_INVITE{23};                              // fetch the received alliance invitations
inline constexpr Request<QueryApplyJoinReq, QueryApplyJoinResp> REQUEST_QUERY_APPLY_JOIN{24};                         // fetch the pending join applications
inline constexpr Request<DispatchTroopReq, MarchTroopResp> REQUEST_MATCH_ATTACK_ID{25};                               // dispatch a march
inline constexpr Request<RecallTroopReq, MarchTroopResp> REQUEST_MATCH_RECALL_ID{26};                                 // recall a march
inline constexpr Request<BuyUseItemReq, BuyUseItemResp> REQUEST_ITEM_BUY_AND_USE{27};                                 // buy and/or use an item
inline constexpr Request<QueryUserInfoReq, QueryUserInfoResp> REQUEST_QUERY_USERINFO{28};                             // fetch players' information
inline constexpr Request<QueryUserStatusReq, QueryUserStatusResp> REQUEST_QUERY_USER_STATUS{29};                      // fetch a player's status
inline constexpr Request<QueryAllianceStatusReq, QueryAllianceStatusResp> REQUEST_QUERY_ALLI_STATS{30};               // fetch alliance statistics
inline constexpr Request<AdjustLevelReq, CommonResp> REQUEST_ADJUST_LEVEL{31};                                        // change an alliance member's rank
inline constexpr Request<FireMemberReq, CommonResp> REQUEST_FIRE_MEMBER{32};                                          // expel an alliance member
inline constexpr Request<TransferAllianceReq, CommonResp> REQUEST_DISMISS_ALLI{33};                                   // dismiss the alliance (receiver 0) or hand it over to a member
inline constexpr Request<ChangeAllianceConfigReq, CommonResp> REQUEST_CHANGE_ALLI_INFO{34};                           // change alliance settings
inline constexpr Request<ExitAllianceReq, CommonResp> REQUEST_EXIT_ALLIANCE{36};                                      // leave the alliance
inline constexpr Request<CommonReq, QueryAllianceShopResp> REQUEST_QUERY_ALLIANCE_SHOP{37};                           // fetch the alliance shop
inline constexpr Request<CommonReq, QueryAllianceCatalogResp> REQUEST_QUERY_ALLIANCE_CATALOG{38};                     // fetch the alliance catalogue
inline constexpr Request<BuyAllianceItemReq, BuyAllianceItemResp> REQUEST_ALLI_MEMBER_BUY_ITEM{39};                   // member buys an item from the alliance shop
inline constexpr Request<StarAllianceItemReq, QueryAllianceCatalogResp> REQUEST_MARK_ITEM{40};                        // star an item of the alliance catalogue
inline constexpr Request<BuyAllianceItemReq, BuyAllianceItemResp> REQUEST_ALLI_LEADER_BUY_ITEM{41};                   // leader buys an item from the catalogue into the alliance shop
inline constexpr Request<ApplyAllianceHelpReq, ApplyAllianceHelpResp> REQUEST_APPLY_ALLIANCE_HELP{44};                // ask the alliance to help with a job
inline constexpr Request<HelpAllianceReq, CommonResp> REQUEST_ALLIANCE_HELP_MEMBER{45};                               // help alliance members' timed jobs
inline constexpr Request<QueryAllianceCommentReq, QueryAllianceCommentResp> REQUEST_QUERY_COMMENT{46};                // fetch an alliance message board
inline constexpr Request<AddAllianceCommentReq, AddAllianceCommentResp> REQUEST_ADD_COMMENT{47};                      // post on an alliance message board
inline constexpr Request<HospitalHealRequest, HospitalHealResponse> REQUEST_HEALING_TROOP_ID{49};                     // repair wounded units
inline constexpr Request<MaterialRefiningRequest, MaterialRefiningResponse> REQUEST_COMBINE_MATERIAL{53};             // refine materials
inline constexpr Request<GemExchangeRequest, GemExchangeResponse> REQUEST_COMBINE_GEM{54};                            // exchange (combine) medals
inline constexpr Request<CastingEquipmentReq, CastingEquipmentResp> REQUEST_CRAFT_EQUIPMENT{55};                      // craft equipment
inline constexpr Request<EmbedEquipmentGemRequest, EmbedEquipmentGemResponse> REQUEST_EMBED_GEM{56};                  // embed a medal into equipment
inline constexpr Request<RemovalEquipmentGemRequest, RemovalEquipmentGemResponse> REQUEST_REMOVE_GEM{57};             // remove a medal from equipment
inline constexpr Request<DismantlingEquipmentRequest, DismantlingEquipmentResponse> REQUEST_DISCOMPOSE_EQUIPMENT{58}; // dismantle equipment
inline constexpr Request<getPrisonListRequest, getPrisonListResponse> REQUEST_PRISON_GET_LIST{59};                    // fetch the prisoners
inline constexpr Request<BeheadHeroRequest, CommonResponse> REQUEST_COMMANDER_EXCUTE{60};                             // execute a captured commander
inline constexpr Request<ReleaseHeroRequest, CommonResponse> REQUEST_PRISON_RELEASE{61};                              // release a prisoner
inline constexpr Request<CommonRequest, getMemorialInfo> REQUEST_ALTAR_EXECUTE_LIST{62};                              // fetch the monument's list of executed commanders
inline constexpr Request<QueryReinforceReq, QueryReinforceResp> REQUEST_QUERY_REIINFORCE{64};                         // fetch reinforcements
inline constexpr Request<finishQuestRequest, finishQuestResponse> REQUEST_FINISH_GROW{66};                            // claim a finished growth quest
inline constexpr Request<GetRepeatQuestInfoRequest, GetRepeatQuestInfoResponse> REQUEST_GET_REPEAT_QUEST_INFO{68};    // fetch the repeatable (daily, alliance, VIP) quests
inline constexpr Request<SetKingdomTitleReq, CommonResp> REQUEST_KINGDOM_SET_TITLE{69};                               // grant a kingdom title
inline constexpr Request<QueryReinforceCapacityReq, QueryReinforceCapacityResp> REQUEST_QUERY_REINFORCE_MAXNUM{70};   // fetch the reinforcement capacity of a target
inline constexpr Request<SendReinforceHomeReq, CommonResp> REQUEST_REINFORCE_END_BACK{71};                            // send reinforcements home
inline constexpr Request<AcceptRepeatQuestRequest, AcceptRepeatQuestResponse> REQUEST_ACCEPT_REPEAT_QUEST{72};        // accept a repeatable quest
inline constexpr Request<FinishRepeatQuestRequest, FinishRepeatQuestResponse> REQUEST_FINISH_REPEAT_QUEST{73};        // finish a repeatable quest
inline constexpr Request<AddHeroEquipmentRequest, AddHeroEquipmentResponse> REQUEST_COMMADER_WEAR{74};                // put equipment on the commander
inline constexpr Request<RemoveHeroEquipmentRequest, RemoveHeroEquipmentResponse> REQUEST_COMMADER_TAKEOFF{75};       // take equipment off the commander
inline constexpr Request<AddHeroReleaseRewardMoneyRequest, CommonResponse> REQUEST_COMMADER_BOUNTY{76};               // add bounty money for a captured commander
inline constexpr Request<ReliveHeroRequest, CommonResponse> REQUEST_COMMADER_RELIVE{77};                              // revive a killed commander
inline constexpr Request<RecruitHeroRequest, RecruitHeroResponse> REQUEST_COMMADER_RECRUIT{79};                       // recruit a new commander
inline constexpr Request<DeleteAllianceCommentReq, CommonResp> REQUEST_DELETE_COMMENT{82};                            // delete a post of an alliance message board
inline constexpr Request<CommonReq, QueryAllianceGiftResp> REQUEST_QUERY_ALLI_GIFT{84};                               // fetch the alliance gifts
inline constexpr Request<OpenAllianceGiftReq, OpenAllianceGiftResp> REQUEST_OPEN_ALLI_GIFT{85};                       // open an alliance gift
inline constexpr Request<ClearAllianceGiftReq, ClearAllianceGiftResp> REQUEST_CLEAR_ALLI_GIFT{86};                    // clear the alliance gift list
inline constexpr Request<SendMailRequest, SendMailResponse> REQUEST_SEND_MAIL{87};                                    // send a mail
inline constexpr Request<DeleteMailRequest, DeleteMailResponse> REQUEST_DELETE_MAIL{88};                              // delete mails
inline constexpr Request<MailReadRequest, MailReadResponse> REQUEST_READ_MAIL{89};                                    // mark mails as read
inline constexpr Request<GetMailListRequest, GetMailListResponse> REQUEST_GET_MAIL_LIST{90};                          // fetch a page of the mail list
inline constexpr Request<SpeedUpMarchReq, SpeedUpMarchResp> REQUEST_MATCH_SPEEDUP_ID{91};                             // speed up a march with items
inline constexpr Request<SetFreshStateReq, CommonResp> REQUEST_SYNC_FRESHSTATE{93};                                   // store the tutorial step
inline constexpr Request<QueryLeaderBoardSummaryReq, QueryLeaderBoardSummaryResp> REQUEST_LEADER_BOARD_SUMMARY{94};   // fetch the leaderboard summary
inline constexpr Request<QueryLeaderBoardReq, QueryLeaderBoardResp> REQUEST_LEADER_BOARD{95};                         // fetch one leaderboard
inline constexpr Request<OnLineRewardRequest, OnLineRewardResponse> REQUEST_RANDOM_REWARD{96};                        // claim the online reward
inline constexpr Request<CasinoMessageReq, CasinoMessageResp> REQUEST_CASINO_ID{98};                                  // play the lottery wheel
inline constexpr Request<CasinoBoxMessageReq, CasinoBoxMessageResp> REQUEST_CASINO_BOX_ID{99};                        // open lottery chests
inline constexpr Request<CommonReq, GetEventListResp> REQUEST_EVENT_LIST{100};                                        // fetch the event list
inline constexpr Request<GetEventReq, GetEventResp> REQUEST_EVENT{101};                                               // fetch one event
inline constexpr Request<GetEventHistoryReq, GetEventHistoryResp> REQUEST_EVENT_HISTORY{102};                         // fetch an event's history
inline constexpr Request<CasinoBoxTypeReq, CasinoBoxTypeResp> REQUEST_CASINO_TYPE_ID{103};                            // fetch the lottery chest kinds
inline constexpr Request<AddToBlackListReq, AddToBlackListResp> REQUEST_BLOCKLIST_ADD{104};                           // add a player to the block list
inline constexpr Request<RemoveFromBlackListReq, RemoveFromBlackListResp> REQUEST_BLOCKLIST_REMOVE{105};              // remove a player from the block list
inline constexpr Request<AddMarkReq, AddMarkResp> REQUEST_ADD_MARK{106};                                              // add a bookmark
inline constexpr Request<DelMarkReq, DelMarkResp> REQUEST_DEL_MARK{107};                                              // delete a bookmark
inline constexpr Request<GetMarkListReq, GetMarkListResp> REQUEST_MARK_LIST{108};                                     // fetch the bookmarks
inline constexpr Request<UpdateMarkReq, UpdateMarkResp> REQUEST_EDIT_MARK{109};                                       // edit a bookmark
inline constexpr Request<GetKingdomInfoReq, GetKingdomInfoResp> REQUEST_KINGDOM_ID{110};                              // fetch the kingdom (headquarters) information
inline constexpr Request<BuyProductReq, BuyProductResp> REQUEST_GET_PRODUCT_LISTNO{112};                              // get an order number for a store product before payment
inline constexpr Request<SetFreshMaskReq, CommonResp> REQUEST_SYNC_FRESHMASK{113};                                    // store the tutorial mask
inline constexpr Request<DismissTroopReq, CommonResp> REQUEST_DISMISS_TROOP{114};                                     // dismiss troops
inline constexpr Request<DismissTrapReq, CommonResp> REQUEST_DISMISS_TRAP{115};                                       // dismiss traps
inline constexpr Request<HospitalDestroyTroopRequest, CommonResp> REQUEST_DISMISS_WOUND{119};                         // dismiss wounded units
inline constexpr Request<QueryNameValidReq, CommonResp> REQUEST_QUERY_NAME_VALID{120};                                // check that a name is valid and free
inline constexpr Request<GetBlackListInfoReq, GetBlackListInfoResp> REQUEST_BLOCKLIST_GET{121};                       // fetch the block list
inline constexpr Request<GetMarchSummaryInfoReq, GetMarchSummaryInfoResp> REQUEST_GET_MARCH_SUMMARY_INFO{122};        // fetch the summary of the player's marches
inline constexpr Request<MapDetailReq, CommonResp> REQUEST_UNREGISTER_MAP_DETAIL_MESSAGE{123};                        // unsubscribe from world-map areas
inline constexpr Request<ChangeUserAnnouncementReq, CommonResp> REQUEST_CHANGE_USER_ANNOUNCEMENT{124};                // change the player's profile announcement
inline constexpr Request<ChangeAllianceAnnouncementReq, CommonResp> REQUEST_CHANGE_ALLIANCE_ANNOUNCEMENT{125};        // change the alliance announcement
inline constexpr Request<GetHeroSummaryReq, GetHeroSummaryResp> REQUEST_COMMADER_CHECK{126};                          // fetch a commander's summary
inline constexpr Request<AddCommentReq, AddCommentResp> REQUEST_ADD_USER_COMMENTS{127};                               // post on a player's message board
inline constexpr Request<DeleteCommentReq, CommonResponse> REQUEST_DEL_USER_COMMENTS{128};                            // delete a post of a player's message board
inline constexpr Request<GetCommentInfoReq, GetCommentInfoResp> REQUEST_QUERY_USER_COMMENTS{129};                     // fetch a player's message board
inline constexpr Request<GiftAllianceMemberReq, CommonResp> REQUEST_ALLI_SEND_GIFT{130};                              // send a gift to an alliance member
inline constexpr Request<ChangeUserIconReq, CommonResponse> REQUEST_CHANGE_USERICON{131};                             // change the player's portrait
inline constexpr Request<ChangeHeroIconReq, CommonResponse> REQUEST_CHANGE_HEROICON{132};                             // change the commander's portrait
inline constexpr Request<SyncTimeReq, SyncTimeResp> REQUEST_SYNC_TIME{133};                                           // server time sync
inline constexpr Request<ClaimLoginRewardReq, ClaimLoginRewardResp> REQUEST_CLAIM_CONTINOUS_REWARD{134};              // claim the consecutive-login reward
inline constexpr Request<StartQuizReq, StartQuizResp> REQUEST_START_QUIZ{135};                                        // start the quiz
inline constexpr Request<NextQuestionReq, NextQuestionResp> REQUEST_NEXT_QUESTION{136};                               // answer a quiz question and get the next
inline constexpr Request<GetQuizStatusReq, GetQuizStatusResp> REQUEST_GET_QUIZ_STATUS{137};                           // fetch the quiz status
inline constexpr Request<CommonReq, CommonResp> CLAIM_MONTH_CARD_REWARD{138};                                         // claim the month card's daily reward
inline constexpr Request<CommonReq, CommonResp> REQUEST_IMPEACH_LEADER{139};                                          // impeach the alliance leader
inline constexpr Request<ImposeAllianceTaxReq, ImposeAllianceTaxResp> REQUEST_IMPOSE_ALLIANCE_TAX{140};               // king imposes a tax on an alliance
inline constexpr Request<SendWonderGiftReq, CommonResp> REQUEST_GIFT_WONDER_FEAT_HERO{141};                           // king sends a gift to a player
inline constexpr Request<ChangeWonderAnnouncementReq, CommonResp> REQUEST_CHANGE_WONDER_ANNOUNCEMENT{142};            // change the kingdom announcement
inline constexpr Request<GetFirstIapRewardReq, CommonResp> REQUEST_CLAIM_FIRSTPAY_REWARD{143};                        // claim the first-purchase reward
inline constexpr Request<GetStatisticIapRewardReq, CommonResp> REQUEST_CLAIM_ACCUMULATE_REWARD{144};                  // claim an accumulated-purchase reward
inline constexpr Request<InvestReq, InvestResp> REQUEST_INVEST{145};                                                  // invest
inline constexpr Request<GetInvestInfoReq, GetInvestInfoResp> REQUEST_INVEST_INFO{146};                               // fetch the investment status
inline constexpr Request<MailMarkRequest, CommonResp> REQUEST_MARK_MAIL{147};                                         // move mails to the collected tab
inline constexpr Request<UserActivateCodeReq, UserActivateCodeResp> REQUEST_CODE{148};                                // redeem a gift code
inline constexpr Request<GetGoldFromBuildReq, GetGoldFromBuildResp> REQUEST_GET_GOLD_FROM_BUILD{149};                 // collect the gold mine's gold
inline constexpr Request<BindSocialRelationShipsReq, CommonResponse> REQUEST_BIND_SOCIAL_RELATIONSHIPS{150};          // bind a social account to the game account
inline constexpr Request<GetApprenticesReq, CommonSocialUserInfoResp> REQUEST_GET_APPRENTICES{151};                   // list the players who chose the player as referrer
inline constexpr Request<GetMasterRewardReq, GetSocialRewardResp> REQUEST_GET_MASTER_REWARD{152};                     // claim the reward for an apprentice's level
inline constexpr Request<GetApprenticeRewardReq, GetSocialRewardResp> REQUEST_GET_APPRENTICE_REWARD{153};             // claim the own referral reward
inline constexpr Request<ClearSocialGiftReq, ClearSocialGiftResp> REQUEST_CLEAR_SOCIAL_GIFT{154};                     // remove opened or expired free gifts
inline constexpr Request<GetSocialGiftReq, GetSocialGiftResp> REQUEST_GET_SOCIAL_GIFT{156};                           // list the received free gifts
inline constexpr Request<FilterSocialUserInfoReq, CommonSocialUserInfoResp> REQUEST_FILTER_SOCIAL_USER_INFO{157};     // which platform friends play the game
inline constexpr Request<OpenSocialGiftReq, OpenSocialGiftResp> REQUEST_OPEN_SOCIAL_GIFT{158};                        // open a received free gift
inline constexpr Request<SelectMasterReq, CommonResponse> REQUEST_SELECT_MASTER{159};                                 // choose the referrer
inline constexpr Request<SendSocialGiftReq, SendSocialGiftResp> REQUEST_SEND_SOCIAL_GIFT{160};                        // send a free gift to a friend
inline constexpr Request<InviteSocialAccountReq, CommonResponse> REQUEST_INVITE_SOCIAL_ACCOUNT{161};                  // report the first invitation of platform friends
inline constexpr Request<GetSocialInviteGrowthRewardReq, CommonResponse> REQUEST_GET_SOCIAL_INVITE_GROWTH_REWARD{162};// claim a friend-count milestone reward
inline constexpr Request<unloadSocialFriendAmountReq, CommonResponse> REQUEST_UNLOAD_SOCIAL_FRIEND_AMOUNT{164};       // report a new highest friend count
inline constexpr Request<getSocialUserInfoReq, CommonSocialUserInfoResp> REQUEST_GET_SOCIAL_USER_INFO{165};           // social record of one player
inline constexpr Request<GetPhotoUrlReq, GetPhotoUrlResp> REQUEST_GET_PHOTO_URL{166};                                 // portrait addresses of players
// clang-format on

}  // namespace msg
