#pragma once

#include "proto/Request.h"

namespace msg {

// Bind a social account to the game account.
inline constexpr Request<class BindSocialRelationShipsReq, class CommonResponse> REQUEST_BIND_SOCIAL_RELATIONSHIPS{150};
// List the players who chose the player as referrer.
inline constexpr Request<class GetApprenticesReq, class CommonSocialUserInfoResp> REQUEST_GET_APPRENTICES{151};
// Claim the reward for an apprentice's level.
inline constexpr Request<class GetMasterRewardReq, class GetSocialRewardResp> REQUEST_GET_MASTER_REWARD{152};
// Claim the own referral reward.
inline constexpr Request<class GetApprenticeRewardReq, class GetSocialRewardResp> REQUEST_GET_APPRENTICE_REWARD{153};
// Remove opened or expired free gifts.
inline constexpr Request<class ClearSocialGiftReq, class ClearSocialGiftResp> REQUEST_CLEAR_SOCIAL_GIFT{154};
// List the received free gifts.
inline constexpr Request<class GetSocialGiftReq, class GetSocialGiftResp> REQUEST_GET_SOCIAL_GIFT{156};
// Which platform friends play the game.
inline constexpr Request<class FilterSocialUserInfoReq, class CommonSocialUserInfoResp> REQUEST_FILTER_SOCIAL_USER_INFO{157};
// Open a received free gift.
inline constexpr Request<class OpenSocialGiftReq, class OpenSocialGiftResp> REQUEST_OPEN_SOCIAL_GIFT{158};
// Choose the referrer.
inline constexpr Request<class SelectMasterReq, class CommonResponse> REQUEST_SELECT_MASTER{159};
// Send a free gift to a friend.
inline constexpr Request<class SendSocialGiftReq, class SendSocialGiftResp> REQUEST_SEND_SOCIAL_GIFT{160};
// Report the first invitation of platform friends.
inline constexpr Request<class InviteSocialAccountReq, class CommonResponse> REQUEST_INVITE_SOCIAL_ACCOUNT{161};
// Claim a friend-count milestone reward.
inline constexpr Request<class GetSocialInviteGrowthRewardReq, class CommonResponse> REQUEST_GET_SOCIAL_INVITE_GROWTH_REWARD{162};
// Report a new highest friend count.
inline constexpr Request<class unloadSocialFriendAmountReq, class CommonResponse> REQUEST_UNLOAD_SOCIAL_FRIEND_AMOUNT{164};
// Social record of one player.
inline constexpr Request<class getSocialUserInfoReq, class CommonSocialUserInfoResp> REQUEST_GET_SOCIAL_USER_INFO{165};
// Portrait addresses of players.
inline constexpr Request<class GetPhotoUrlReq, class GetPhotoUrlResp> REQUEST_GET_PHOTO_URL{166};

}  // namespace msg
