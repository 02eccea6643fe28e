/*
 * Hands each part of a sync message to the module that owns that data; nothing is stored here.
 * Both entry points share `fill`, and `load` then also passes on the chat token and runs two
 * further `UserData` steps. Some modules replace their data, while the radar and rally lists only
 * gain or overwrite entries, so in a resync old marches disappear because the `Synced` data was
 * dropped beforehand.
 */
#include "game/Data/GameData.h"

#include "game/Buffer/ShopBuffHelper.h"
#include "game/Core/State.h"
#include "game/Data/AllianceHelpHelper.h"
#include "game/Data/AltarData.h"
#include "game/Data/BuildingDataHelper.h"
#include "game/Data/BuildingResDataHelper.h"
#include "game/Data/ChatTokenData.h"
#include "game/Data/CommaderData.h"
#include "game/Data/EquipMaterialGemHelper.h"
#include "game/Data/HospitalDataHelper.h"
#include "game/Data/ItemData.h"
#include "game/Data/NewbieGuide.h"
#include "game/Data/NotifyModifyNum.h"
#include "game/Data/RadarDataHelper.h"
#include "game/Data/RallyDataHelper.h"
#include "game/Data/TaskData.h"
#include "game/Data/TroopTrapData.h"
#include "game/Data/UserAllianceData.h"
#include "game/Data/UserData.h"
#include "game/Data/UserDevice.h"
#include "proto/sync.pb.h"

namespace {

void fill(const msg::SyncDateResp& resp) {
    const auto& info = resp.user_info();
    UserData::setUserInfoData(info);
    // Without a saved step in the message, the tutorial stays where it is. The whole message is
    // passed because the step also depends on its buildings, items, troops and quests.
    if (info.has_fresh_state()) UserData::syncNewbieId(resp);
    TroopTrapData::syncTroopInfoData(info.troops());
    TroopTrapData::syncTrapInfoData(info.traps());
    for (const auto& building : resp.buildings()) BuildingDataHelper::setBuildingData(building);
    ItemData::syncItemInfoData(resp.items());
    if (resp.has_hero_syns()) CommaderData::syncHeroData(resp.hero_syns());
    HospitalDataHelper::syncHealUnitList(resp.heal_unit_list());
    EquipMaterialGemHelper::syncMaterials(resp.material());
    EquipMaterialGemHelper::syncGems(resp.gem());
    EquipMaterialGemHelper::syncEquipment(resp.equipment());

    RadarDataHelper::syncRadarData(resp.troop_info().defends(), WarningType::defend);
    RadarDataHelper::syncRadarData(resp.troop_info().conflicts(), WarningType::conflict);
    ShopBuffHelper::syncBuyBufferData(resp.shop_buffers());
    if (resp.has_memorial_buffer()) AltarData::syncAltarData(resp.memorial_buffer());
    TaskData::syncRespQuestInfo(resp.quest_info());

    const auto& alliance = resp.alliance_data();
    AllianceHelpHelper::syncTotalHelpInfo(alliance.helps());
    // Each stored rally recounts the war badge, which is why that badge is not set with the others
    // below.
    for (const auto& rally : alliance.rallies()) RallyDataHelper::rallies().sync(rally);
    for (const auto& rally : alliance.defend_rallies()) RallyDataHelper::defendRallies().sync(rally);
    if (alliance.has_comment_num_info()) UserAllianceData::setReadCommentId(alliance.comment_num_info().read_comment_id());
    // An absent sub-message reads as its defaults in protobuf, so the badge is set in any case,
    // while the read id above is kept.
    NotifyModifyNum::setCommentNum(alliance.comment_num_info().unread_comment_num());
    NotifyModifyNum::setGiftNum(alliance.gift_num());
    NotifyModifyNum::setApplyNum(alliance.apply_num());
    NotifyModifyNum::setInviteNum(resp.invite_num());
    NotifyModifyNum::setPrisionNum(resp.prisonbean_size());
    if (resp.has_user_comment_num_info()) UserData::syncUnReadMessageNum(resp.user_comment_num_info());

    BuildingResDataHelper::correctResDataForLogin();
}

}  // namespace

void GameData::load(const msg::SyncDateResp& resp) {
    fill(resp);
    ChatTokenData::syncChatRoomToken(resp.chat_token_result());
    UserData::initPush();
    UserData::getProduct();
}

void GameData::resync(const msg::SyncDateResp& resp) {
    // Must come before `fill`, or it would drop what `fill` has just stored.
    State::resync();
    fill(resp);
}
