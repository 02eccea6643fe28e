// The handlers of the push channels. They update the player's data, show toasts, play sounds, and call the subscribers.
#pragma once

#include "proto/Rows.h"

namespace msg {
class AllianceManagerNotifyMessageResp;
class AllianceNotifyMessageResp;
class BattleResult;
class CommonNotify;
class KingdomAnnouncement;
class NewAllianceInfo;
class NotifyKingdomInfoResp;
class NotifyMessageResp;
class RewardNotifyResp;
class TeleportNotifyResp;
class UserNotifyMessageResp;
}

namespace RequestNotifyManager {

void onUserPush(const msg::UserNotifyMessageResp& news);
void onMapPush(const msg::NotifyMessageResp& news);
void onAlliancePush(const msg::AllianceNotifyMessageResp& news);
void onApplicationsPush(const msg::AllianceManagerNotifyMessageResp& news);
void onKingdomPush(const msg::NotifyKingdomInfoResp& news);
void onBeansPush(const msg::CommonNotify& news);
void onRewardsPush(const msg::RewardNotifyResp& news);
void onTeleportPush(const msg::TeleportNotifyResp& news);

// Longer parts of these handlers.
void updateNewAllianceInfo(const msg::NewAllianceInfo& joined);
void syncBattleResults(const msg::Rows<msg::BattleResult>& battles);
void announce(const msg::KingdomAnnouncement& announcement);

}  // namespace RequestNotifyManager
