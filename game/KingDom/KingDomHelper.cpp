/*
 * Keeps a record per kingdom with the state of its headquarters and its title holders, and answers
 * the questions of the screens from memory. A record is created by the answer to
 * `requestKingDomInfo`; pushes and the king's own requests change only a record that exists. An
 * answer and a push both go through `merge` and then `followOwnTitle`, in this order, because the
 * second reads what the first wrote. Lookups return pointers into the records, so callers should
 * look up again after a change instead of keeping them.
 */
#include "game/KingDom/KingDomHelper.h"

#include <algorithm>
#include <map>

#include "game/Core/CommonDialog.h"
#include "game/Core/Numbers.h"
#include "game/Core/RewardTip.h"
#include "game/Core/State.h"
#include "game/Core/System.h"
#include "game/Data/AllianceDataHelper.h"
#include "game/Data/LoadFunction.h"
#include "game/Data/UserAllianceData.h"
#include "game/Data/UserData.h"
#include "game/March/MarchTroopManager.h"
#include "game/Request/Pushes.h"
#include "game/Request/RequestHelper.h"
#include "proto/kingdom.pb.h"
#include "proto/requests/Kingdom.h"
#include "rules/Titles.h"

namespace KingDomHelper {

namespace {

struct Kingdom {
    msg::WonderInfo wonder;
    std::map<int, msg::KingdomTitleInfo> officers;  // by title id
};
Loaded<std::map<int, Kingdom>> kingdoms;

int ownArea() { return UserData::getUserPosition().d(); }

// Uses `find`, since `operator[]` would create an empty record and make an unknown kingdom look
// known.
Kingdom* known(int area) {
    auto found = kingdoms->find(area);
    return found == kingdoms->end() ? nullptr : &found->second;
}

// Updates who holds these titles. A title has at most one holder, and a player at most one title.
void merge(Kingdom& kingdom, const msg::Rows<msg::KingdomTitleInfo>& titles) {
    for (const auto& title : titles) {
        if (!title.title_id()) continue;
        int64_t holder = title.player_info().player_id();
        // Removes both the former holder of this title and the former title of this holder. If
        // title 5 passes from A to B, who had 7, the entries 5 and 7 both go, and 5 is stored
        // again with B.
        std::erase_if(kingdom.officers, [&](auto& entry) {
            return entry.first == title.title_id() || entry.second.player_info().player_id() == holder;
        });
        // A holder of 0 means that the title was taken away, so the removal above is all there is
        // to do.
        if (holder) kingdom.officers[title.title_id()] = title;
    }
}

// Updates the player's own title from those of their kingdom. If none is theirs, keeps one of another kind.
void followOwnTitle(int area) {
    // Does nothing for other kingdoms. In the player's own, a title of 0 is written only over a
    // kingdom title, so that losing one clears it but a title of another kind stays.
    int title = getTitleIdByPlayerId(area, UserData::getUserId());
    const auto* held = rules::playerTitle.find(UserData::getKingdomTitleId());
    if (area == ownArea() && (title || (held && held->titleType == rules::PlayerTitle::KINGDOM)))
        UserData::setKingdomTitleId(title);
}

// Replaces the record. A new truce starts with all gifts and taxes, even if the record still counts those used before.
void replace(msg::WonderInfo& known, const msg::WonderInfo& newest) {
    // Must be computed before the assignment, which overwrites the old start time. A second
    // message about the same truce has the same start, and so keeps the counts it brings.
    bool isNewTruce = KingDomState(newest.state()) == KingDomState::TRUCE && newest.start_time() != known.start_time();
    known = newest;
    if (!isNewTruce) return;
    known.clear_gift_users();
    known.clear_tax_count();
}

void applyPush(const msg::NotifyKingdomInfoResp& news) {
    Kingdom* kingdom = known(news.server_id());
    if (!kingdom) return;
    // The old holders go before `merge` adds those of this push; the other way round the new ones
    // would be lost.
    if (news.reset_title()) kingdom->officers.clear();
    if (news.has_wonder_announcement()) kingdom->wonder.set_announcement(news.wonder_announcement());
    // Read before `replace` overwrites the king, so that a change can be noticed at the end.
    int64_t oldKing = kingdom->wonder.king_info().player_id();
    if (news.wonder_info().has_king_info()) replace(kingdom->wonder, news.wonder_info());
    merge(*kingdom, news.title());
    // Runs after the king and the officers are up to date, because the player's title is derived
    // from both.
    followOwnTitle(news.server_id());
    if (int64_t king = kingdom->wonder.king_info().player_id(); king != oldKing)
        MarchTroopManager::updateColorForKing(oldKing, king);
}

void imposeTax(const msg::Rows<msg::TaxEntry>& entries) {
    int64_t cash = 0;
    bool taxed = false;
    for (const auto& entry : entries) {
        cash += entry.cash();
        taxed = entry.be_taxed();
    }
    // The sum keeps its sign here. Entries of -300 and -200 lower the player's cash by 500, and
    // the text below names 500.
    UserData::increaseCash(double(cash));
    // What the player has paid arrives as a negative amount, and is shown as a positive one.
    std::string text = taxed ? GetLanByKey("被征收%s资金", numberAddThousandSeparator(double(-cash)))
                             : GetLanByKey("征收%s资金", numberAddThousandSeparator(double(cash)));
    RewardTipDialog::add(GetLanByKey("提示"), text, "item_10500.png");
}

struct Listening : Pushes {
    Listening() {
        on(CALLBACK_TYPE::KINGDOM, applyPush);
        on(CALLBACK_TYPE::TAXES, imposeTax);
    }
};
Loaded<Listening> listening;

// Pushes about a kingdom without a record are dropped, so the player's own kingdom is requested at
// the start.
void start(const msg::SyncDateResp&) {
    *listening;
    requestKingDomInfo(ownArea());
}
const LoadFunction load{LoadFunction::KINGDOM, start, true};

// Finds the first officer who fits and whose term still runs. Expired officers stay in the record
// and are only skipped here, so lookups of titles and players should go through this function.
const msg::KingdomTitleInfo* inOffice(int area, const std::function<bool(const msg::KingdomTitleInfo&)>& fits) {
    if (Kingdom* kingdom = known(area))
        for (auto& [titleId, officer] : kingdom->officers)
            if (fits(officer) && getEndOfTerm(officer) > System::getEpochTime()) return &officer;
    return nullptr;
}

// Falls back to the empty default message, so callers can read counts without testing for a
// record.
const msg::WonderInfo& ownWonder() { return known(ownArea()) ? known(ownArea())->wonder : msg::WonderInfo::default_instance(); }

// With a limit of 10 and 3 spent, a king has 7 left; anyone else has 0.
int leftToKing(rules::Constant most, int spent) { return isYourselfKing(ownArea()) ? rules::constant(most) - spent : 0; }

// Looks the record up when called, since it may have been replaced or removed while a request was
// under way.
void changeOwnWonder(const std::function<void(msg::WonderInfo&)>& change) {
    if (Kingdom* kingdom = known(ownArea())) change(kingdom->wonder);
}

}  // namespace

void requestKingDomInfo(int area, Done done) {
    msg::GetKingdomInfoReq req;
    req.set_kingdom_id(area);
    auto book = [area, done = std::move(done)](const msg::GetKingdomInfoResp& resp) {
        // An answer without a king stores nothing and leaves an older record as it was. `done`
        // runs in both cases.
        if (resp.wonder_info().has_king_info()) {
            // The whole record is replaced, officers included. Unlike a push, this skips
            // `replace`, so the counts of gifts and taxes are taken as sent.
            merge((*kingdoms)[area] = {resp.wonder_info(), {}}, resp.titles());
            followOwnTitle(area);
        }
        done();
    };
    RequestHelper::sendInBackground(msg::REQUEST_KINGDOM_ID, req, {.onData = book});
}

void removeKingDomInfo(int area) { kingdoms->erase(area); }

// --- the headquarters

const msg::WonderInfo* getChiefInfo(int area) { return known(area) ? &known(area)->wonder : nullptr; }

void updateChiefInfo(int area, const msg::PlayerInfo& king) {
    Kingdom* kingdom = known(area);
    // The data may belong to a player who is no longer king, or never was, and must not end up in
    // the king's record.
    if (!kingdom || kingdom->wonder.king_info().player_id() != king.player_id()) return;
    auto& info = *kingdom->wonder.mutable_king_info();
    info.set_icon_id(king.icon_id());
    if (!king.name().empty()) info.set_name(king.name());
    // Only a rename of the recorded alliance is taken over. If the king's alliance has another id,
    // the record keeps its name and tag.
    if (king.alliance_info().id() != info.alliance_id() || king.alliance_info().name().empty()) return;
    info.set_alliance_name(king.alliance_info().name());
    info.set_alliance_abbr(king.alliance_info().abbr());
}

Phase getLeftTime(int area) {
    const msg::WonderInfo* wonder = getChiefInfo(area);
    if (!wonder) return {KingDomState::TRUCE};
    auto state = KingDomState(wonder->state());
    bool hasKing = wonder->king_info().player_id();
    // Only a truce and a war with a king have a countdown; other states give the default, which is
    // IDLE.
    if (state != KingDomState::TRUCE && !(state == KingDomState::WAR && hasKing)) return {};
    // With a start at 1000, a length of 600 and the time at 1150, 450 seconds are left and the
    // share is 0.75.
    double length = rules::lengthOf(state, hasKing), left = double(wonder->start_time()) + length - System::getEpochTime();
    // The state in the record may lag behind the clock, so a phase whose time has run out counts
    // as IDLE before any news arrives.
    return left < 0 ? Phase{} : Phase{state, left, left / length};
}

bool isEffectiveServer(int area) { return area == ownArea(); }

bool isYourAllianceKing(int area) {
    const msg::WonderInfo* wonder = getChiefInfo(area);
    return wonder && AllianceDataHelper::joinedInSameAlliance(wonder->king_info().alliance_id());
}

bool isYourselfKing(int area) {
    // Goes by the player's present rank in the alliance and not by the king's id in the record.
    return isYourAllianceKing(area) && AllianceDataHelper::getUserAlliLevel() == UserAllianceData::RANK_LEADER;
}

// --- titles

const msg::KingdomTitleInfo* getOfficerByTitleId(int area, int titleId) {
    return inOffice(area, [titleId](auto& officer) { return officer.title_id() == titleId; });
}

const msg::KingdomTitleInfo* getOfficerByPlayerId(int area, int64_t playerId) {
    return inOffice(area, [playerId](auto& officer) { return officer.player_info().player_id() == playerId; });
}

int getTitleIdByPlayerId(int area, int64_t playerId) {
    // The king is tested first and comes from the headquarters' data, so this title has no term
    // that could run out.
    if (const auto* wonder = getChiefInfo(area); wonder && wonder->king_info().player_id() == playerId) return rules::KING_TITLE;
    const auto* officer = getOfficerByPlayerId(area, playerId);
    return officer ? officer->title_id() : 0;
}

double getEndOfTerm(const msg::KingdomTitleInfo& officer) {
    // A start at 1000 and a lasting time of 3600 seconds give 4600, in the same epoch seconds that
    // `inOffice` compares with.
    return double(officer.start_time() + rules::constant(rules::Constant::titleLasting));
}

std::vector<int> getPlayerTitlesConfig() {
    std::vector<int> titles;
    for (auto& [id, title] : rules::playerTitle)
        if (title.isKingsToGive()) titles.push_back(id);
    return titles;
}

// --- what a king can do

void requestAssign(int titleId, int64_t userId, Done done) {
    // Leaves the record alone. The new holder enters it through `merge`, with a push or the next
    // full answer.
    msg::SetKingdomTitleReq req;
    req.set_title_id(titleId);
    req.set_user_id(userId);
    RequestHelper::sendRequest(msg::REQUEST_KINGDOM_SET_TITLE, req, {.onView = done});
}

void requestSendGift(int64_t userId) {
    // The first refusal that applies ends the request, so the player sees a single reason.
    if (refuseIf(!isYourselfKing(ownArea()), "您已经不是国王,无法发放功勋礼包") ||
        refuseIf(std::ranges::count(ownWonder().gift_users(), userId), "您已经向该玩家发放过功勋礼包") ||
        refuseIf(!getIsTruce(ownArea()), "司令部未进入保护状态,暂时不能发放礼包"))
        return;
    msg::SendWonderGiftReq req;
    req.set_user_id(userId);
    auto book = [userId](auto&) {
        changeOwnWonder([userId](auto& wonder) {  // a push may have added the player already
            if (!std::ranges::count(wonder.gift_users(), userId)) wonder.add_gift_users(userId);
        });
        RewardTip(rules::Notice::meritPackSent);
    };
    RequestHelper::sendRequest(msg::REQUEST_GIFT_WONDER_FEAT_HERO, req, {.onData = book});
}

void requestTax(int64_t allianceId) {
    if (refuseIf(!isYourselfKing(ownArea()), "您已经不是国王,无法向联盟征税") ||
        refuseIf(getLeftTaxTimes() <= 0, "您已经没有多余的征税次数") ||
        refuseIf(!getIsTruce(ownArea()), "司令部未进入保护状态,暂时不能征税"))
        return;
    msg::ImposeAllianceTaxReq req;
    req.set_alliance_id(allianceId);
    // The count is fixed before sending. If 2 were used, it is 3; should a push set 3 before the
    // answer, the maximum keeps 3, where adding one would give 4.
    auto book = [count = ownWonder().tax_count() + 1](auto&) {  // a push may have counted it already
        changeOwnWonder([count](auto& wonder) { wonder.set_tax_count(std::max(count, wonder.tax_count())); });
    };
    RequestHelper::sendRequest(msg::REQUEST_IMPOSE_ALLIANCE_TAX, req, {.onData = book});
}

void requestAnnouncement(const std::string& text) {
    if (refuseIf(!getIsTruce(ownArea()), "司令部未进入保护状态,暂时不能编辑")) return;
    msg::ChangeWonderAnnouncementReq req;
    req.set_announcement(text);
    // The record takes the new text only with the answer, so a failed request leaves the old one.
    auto book = [text](auto&) { changeOwnWonder([&](auto& wonder) { wonder.set_announcement(text); }); };
    RequestHelper::sendRequest(msg::REQUEST_CHANGE_WONDER_ANNOUNCEMENT, req, {.onData = book}, RequestHelper::ONLY_SPINNER);
}

int getLeftGifts() { return leftToKing(rules::Constant::hqChestCount, ownWonder().gift_users_size()); }
int getLeftTaxTimes() { return leftToKing(rules::Constant::hqTaxCount, ownWonder().tax_count()); }

}  // namespace KingDomHelper
