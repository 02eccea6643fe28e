// Pushes to the members of an alliance: help, rallies by and against it, gifts, comments, and changes of the alliance itself.
// Applications have a channel of their own, for members who may answer them.
#include "game/Core/AudioProxy.h"
#include "game/Core/CCTranslater.h"
#include "game/Core/RewardTip.h"
#include "game/Core/ScheduleController.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/AllianceHelpHelper.h"
#include "game/Data/Hooks.h"
#include "game/Data/NotifyModifyNum.h"
#include "game/Data/RallyDataHelper.h"
#include "game/Data/UserAllianceData.h"
#include "game/Data/UserData.h"
#include "game/Request/Notify/AllianceRallyTip.h"
#include "game/Request/Notify/Channels.h"
#include "game/Request/Notify/ReinforceTip.h"
#include "game/Request/Pushes.h"
#include "proto/alliance_push.pb.h"

using namespace CALLBACK_TYPE;
using msg::AllianceNotifyMessageResp;
using msg::RallyMember, msg::RallyRecord;

namespace RequestNotifyManager {

namespace {

Rallies& rallies() { return RallyDataHelper::rallies(); }
Rallies& defendRallies() { return RallyDataHelper::defendRallies(); }

// Applies each entry, then calls the subscribers. Does nothing if the list is empty.
template <class Kind, class List, class F>
void take(Kind kind, const List& list, F apply) {
    if (list.empty()) return;
    // All entries are applied before anyone is told, so a subscriber that reads the stores sees
    // the whole list, not a part of it.
    for (const auto& entry : list) apply(entry);
    Pushes::tell(kind, list);
}

void onRalliesPush(const AllianceNotifyMessageResp& news) {
    auto cancelled = [](int64_t id) {
        // The toast looks up the rally by its id to get the names, so it must come before the
        // removal. Afterwards it would find nothing and stay silent.
        AllianceRallyTip::cancelRally(id);
        rallies().remove(id);
    };
    auto changed = [](const RallyRecord& rally) {
        rallies().sync(rally);
        AllianceRallyTip::setRally(rally);
    };
    auto defendChanged = [](const RallyRecord& rally) { defendRallies().sync(rally); };
    // Only a new rally against the alliance calls ReinforceTip; a modified one is just stored.
    auto defendNew = [](const RallyRecord& rally) {
        defendRallies().sync(rally);
        ReinforceTip::newAlliReinforce(rally);
    };
    // Rally ids are compared with player ids in isRallyer(), so a leader's next rally has the id
    // of the cancelled one. Cancelling first keeps a new rally that comes in the same push.
    take(ALLI_CANCEL_RALLY, news.cancel_rallies(), cancelled);
    take(ALLI_CANCEL_DEFENDRALLY, news.cancel_defends(), [](int64_t id) { defendRallies().remove(id); });
    take(ALLI_RALLY_INFO, news.rallies(), changed);
    take(ALLI_DEFENDRALLY_INFO, news.defend_rallies(), defendNew);
    take(ALLI_MODIFY_RALLY_INFO, news.modified_rallies(), changed);
    take(ALLI_MODIFY_DEFENDRALLY_INFO, news.modified_defend_rallies(), defendChanged);
}

void hearMembers(const AllianceNotifyMessageResp& news) {
    auto put = [](Rallies& store, const RallyMember& member) {
        // A member without march data changes no store. The last argument is true for the store of
        // defendRallies(), which is recognised by its address.
        if (member.has_march_info()) store.putMarch(member.rally_id(), member.march_info(), &store == &defendRallies());
    };
    auto joined = [put](const RallyMember& member) {
        AllianceRallyTip::newRallyMem(member);
        put(rallies(), member);
    };
    auto changed = [put](const RallyMember& member) {
        AllianceRallyTip::modifyRallyMem(member);
        put(rallies(), member);
    };
    auto defends = [put](const RallyMember& member) { put(defendRallies(), member); };
    auto left = [](const RallyMember& member) {
        AllianceRallyTip::recallRallyMem(member);
        rallies().removeMarch(member.rally_id(), member.march_info());
    };
    // Removes all marches of this player from the rally, while `left` removes just the one march
    // it was given.
    auto defendsNoMore = [](const RallyMember& member) {
        defendRallies().removeMarchesOf(member.rally_id(), member.march_info().player_info().player_id());
    };
    take(ALLI_ADD_RALLY, news.new_rally_member(), joined);
    take(MODIFY_RALLY_MEMBER, news.modify_rally_member(), changed);
    take(ALLI_ADD_DEFEND_RALLY, news.new_defend_member(), defends);
    take(MODIFY_DEFEND_RALLY_MEMBER, news.modify_defend_member(), defends);
    // Departures follow arrivals, so a march that joins and leaves within one push ends up
    // removed.
    take(RECALL_RALLY, news.cancel_rally_member(), left);
    take(RECALL_DEFEND_RALLY, news.recall_defend_member(), defendsNoMore);
}

void newLeader(int64_t id, const std::string& name) {
    auto& alliance = AllianceDataHelper::getAllianceData();
    alliance.set_leader_id(id);
    alliance.set_leader_name(name);
    bool player = id == UserData::getUserId();
    // Only the player's own promotion is handled here; if somebody else becomes leader, the
    // player's stored level stays as it is.
    if (player) AllianceDataHelper::setUserAlliLevel(UserAllianceData::RANK_LEADER);
    RewardTip(rules::Notice::newLeader, AllianceDataHelper::getAllianceFullName(), player ? GetLanByKey("您") : name);
    if (player) Hooks::removeAlliPanel();
}

void hearAllianceItself(const AllianceNotifyMessageResp& news) {
    auto& alliance = AllianceDataHelper::getAllianceData();
    // Zero or an empty string means that the field has not changed, here and in the checks below.
    if (news.leader_id()) newLeader(news.leader_id(), news.leader_name());
    const std::string &name = news.new_alliance_name(), &tag = news.new_alliance_abbr();
    // setNames takes both names, so the one that is missing is filled in from the current data: a
    // push with only the tag "ABC" passes the old name and "ABC".
    if (!name.empty() || !tag.empty())
        AllianceDataHelper::setNames(name.empty() ? alliance.name() : name, tag.empty() ? alliance.abbr() : tag);
    if (!news.new_alliance_language().empty()) alliance.set_language(news.new_alliance_language());
    if (news.new_alliance_color()) alliance.set_color(news.new_alliance_color());
}

// Runs once per push: three entries in gift_types give one updateGiftNum(3) and one scheduled
// sound, not three.
void newGifts(int num) {
    NotifyModifyNum::updateGiftNum(num);
    auto sound = [](double, double, int) { AudioProxy::playEffect(AudioConfig::allianceGift); };
    ScheduleController::schedule(1, 2, 1, sound);
}

}  // namespace

void onAlliancePush(const AllianceNotifyMessageResp& news) {
    // Help data is stored before the subscribers hear of it. Unlike take(), these calls also go
    // out with empty lists.
    AllianceHelpHelper::updateHelpInfo(news.help_info());
    AllianceHelpHelper::updateHelpResult(news.help_results());
    Pushes::tell(ALLI_OTHER_HELP_OTHER, news.help_info());
    Pushes::tell(ALLI_HELP_NUM, news.help_info());
    Pushes::tell(ALLI_OTHER_HELP_SELF, news.help_results());

    // Rallies come before members, because newRallyMem() looks up the leader's name: a rally that
    // arrives in the same push must already be stored.
    onRalliesPush(news);
    hearMembers(news);
    if (news.gift_types_size()) {
        newGifts(news.gift_types_size());
        Pushes::tell(ALLI_GIFT, news.gift_types());
    }
    // Comes after the new requests above, so a request that is both listed and finished in one
    // push is cancelled in the end.
    if (news.finished_helps_size()) {
        AllianceHelpHelper::cancelAlliHelp(news.finished_helps());
        Pushes::tell(CANCEL_ALLI_HELP, news.finished_helps());
    }
    hearAllianceItself(news);
    // Finished rallies share the kind of cancelled ones but bring no toast. They go last, so that
    // hearMembers() can still find them; subscribers may thus be called twice for one push.
    take(ALLI_CANCEL_RALLY, news.finished_rallies(), [](int64_t id) { rallies().remove(id); });
    if (news.new_comments_size()) {
        NotifyModifyNum::updateCommentNumByPush(news.new_comments());
        Pushes::tell(ALLI_NEW_COMMENT, news.new_comments());
    }
}

void onApplicationsPush(const msg::AllianceManagerNotifyMessageResp& news) {
    if (news.result() != 0) return;
    for (const auto& applicant : news.applies_users()) {
        RewardTip(rules::Notice::applicationReceived, applicant.name());
        NotifyModifyNum::updateApplyNum(1);
        Pushes::tell(ALLI_MANAGE_NUM);
    }
    if (!news.lose_applies_size()) return;
    // The count moves by the difference: with two new applicants and three lost ones, it changes
    // by 1 + 1 - 3 = -1.
    NotifyModifyNum::updateApplyNum(-news.lose_applies_size());
    Pushes::tell(LOSE_APPLIES, news.lose_applies());
}

}  // namespace RequestNotifyManager
