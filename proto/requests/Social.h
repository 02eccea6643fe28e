#pragma once

#include "proto/Request.h"
#include "proto/common.pb.h"
#include "proto/requests/social.pb.h"

namespace msg {

// Bind a social account to the game account.
inline constexpr Request<BindSocialRelationShipsReq, CommonResponse> REQUEST_BIND_SOCIAL_RELATIONSHIPS{150};
// List the player's apprentices, who have chosen the player as their referrer.
inline constexpr Request<GetApprenticesReq, CommonSocialUserInfoResp> REQUEST_GET_APPRENTICES{151};
// Claim the referrer's reward for the growth of an apprentice.
inline constexpr Request<GetMasterRewardReq, GetSocialRewardResp> REQUEST_GET_MASTER_REWARD{152};
// Claim the apprentice's reward for their own growth.
inline constexpr Request<GetApprenticeRewardReq, GetSocialRewardResp> REQUEST_GET_APPRENTICE_REWARD{153};
// Remove opened or expired free gifts.
inline constexpr Request<ClearSocialGiftReq, ClearSocialGiftResp> REQUEST_CLEAR_SOCIAL_GIFT{154};
// List the received free gifts.
inline constexpr Request<GetSocialGiftReq, GetSocialGiftResp> REQUEST_GET_SOCIAL_GIFT{156};
// Fetch which friends on the platform play the game.
inline constexpr Request<FilterSocialUserInfoReq, CommonSocialUserInfoResp> REQUEST_FILTER_SOCIAL_USER_INFO{157};
// Open a received free gift.
inline constexpr Request<OpenSocialGiftReq, OpenSocialGiftResp> REQUEST_OPEN_SOCIAL_GIFT{158};
// Choose a referrer, once and for all.
inline constexpr Request<SelectMasterReq, CommonResponse> REQUEST_SELECT_MASTER{159};
// Send a free gift to a friend, who can get one a day from each player.
inline constexpr Request<SendSocialGiftReq, SendSocialGiftResp> REQUEST_SEND_SOCIAL_GIFT{160};
// Report that the player has invited friends on the platform. The first time brings gold.
inline constexpr Request<InviteSocialAccountReq, CommonResponse> REQUEST_INVITE_SOCIAL_ACCOUNT{161};
// Claim the reward for a certain number of friends.
inline constexpr Request<GetSocialInviteGrowthRewardReq, CommonResponse> REQUEST_GET_SOCIAL_INVITE_GROWTH_REWARD{162};
// Report a new highest number of friends, which unlocks rewards.
inline constexpr Request<unloadSocialFriendAmountReq, CommonResponse> REQUEST_UNLOAD_SOCIAL_FRIEND_AMOUNT{164};
// Fetch the public data of any player, or the player's own with the gifts sent and opened today.
inline constexpr Request<getSocialUserInfoReq, CommonSocialUserInfoResp> REQUEST_GET_SOCIAL_USER_INFO{165};
// Fetch the addresses of players' pictures in the social network.
inline constexpr Request<GetPhotoUrlReq, GetPhotoUrlResp> REQUEST_GET_PHOTO_URL{166};

}  // namespace msg
