/*
 * Keeps the headquarters of each kingdom, with the alliance that holds it, the king, the titles
 * and the phase, and tells players about changes. Taking the headquarters begins a war, the record
 * timer turns a war into a truce and a truce into an idle kingdom with an empty throne, and a
 * change of leader in the holding alliance moves the crown. Where both are needed, beginPhase runs
 * before crown, since crown sends out the phase that the record then shows. vacate only collects
 * its news; sending it is left to the callers.
 */
#include "server/Kingdom.h"

#include <algorithm>

#include "proto/Notifies.h"
#include "proto/push.pb.h"
#include "proto/requests/Kingdom.h"
#include "server/Alliance.h"
#include "server/Deeds.h"
#include "server/Economy.h"
#include "server/Items.h"
#include "server/Mail.h"
#include "server/Map.h"
#include "server/Players.h"
#include "server/Rewards.h"
#include "server/Statistics.h"
#include "state/map.pb.h"

namespace server {

using rules::KingDomState;

namespace {

constexpr int PRESIDENTS_PACK = 640;  // item id

// Reading creates no record: a kingdom without one looks like an idle one with default values.
const state::Kingdom& recordOf(const World& world, int area) {
    const auto kingdom = world.find<state::Kingdom>(area);
    return kingdom ? *kingdom : state::Kingdom::default_instance();
}

KingDomState phaseOf(const state::Kingdom& kingdom) {
    // Tested first, because a truce can stand without an alliance once the holder has no leader
    // left.
    if (kingdom.truce()) return KingDomState::TRUCE;
    return kingdom.alliance_id() ? KingDomState::WAR : KingDomState::IDLE;
}

int64_t leaderIdOf(const World& world, int64_t allianceId) {
    const Player* leader = leaderOf(world, allianceId);
    return leader ? idOf(*leader) : 0;
}

msg::PlayerInfo infoOf(const World& world, int64_t userId) {
    msg::PlayerInfo info;
    if (const Player* player = world.findPlayer(userId)) info = playerInfo(world, *player);
    else info.set_player_id(0);
    info.clear_alliance_info();
    return info;
}

msg::KingdomTitleInfo infoOf(const World& world, const state::Kingdom::Title& title) {
    msg::KingdomTitleInfo info;
    info.set_title_id(title.title_id());
    info.set_start_time(title.start_time());
    *info.mutable_player_info() = infoOf(world, title.user_id());
    return info;
}

msg::WonderInfo wonderInfo(const World& world, int area) {
    const state::Kingdom& kingdom = recordOf(world, area);
    msg::WonderInfo info;
    *info.mutable_king_info() = infoOf(world, kingdom.king_id());
    // Only two phases are sent: an idle kingdom goes out as WAR too.
    info.set_state(int(kingdom.truce() ? KingDomState::TRUCE : KingDomState::WAR));
    info.set_start_time(kingdom.start_time());
    info.set_announcement(kingdom.announcement());
    *info.mutable_gift_users() = kingdom.gift_users();
    info.set_tax_count(kingdom.tax_count());
    return info;
}

// Changes a player's title, after adding what the city has produced: titles change the production.
void setTitleOf(World& world, int64_t userId, int titleId) {
    Player* player = world.editPlayer(userId);
    // Lets callers pass an id without a player, as crown does with 0 for an empty throne.
    if (!player) return;
    produce(*player, world.now());
    player->mutable_game()->mutable_user_info()->set_kingdom_title_id(titleId);
}

// Ends the titles that `ends` selects, and adds each to `news` as one without a holder.
template <class Which>
void vacate(World& world, int area, msg::NotifyKingdomInfoResp& news, const Which& ends) {
    auto& titles = *world.edit<state::Kingdom>(area).mutable_titles();
    for (auto title = titles.begin(); title != titles.end();) {
        if (!ends(*title)) {
            ++title;
            continue;
        }
        setTitleOf(world, title->user_id(), 0);
        // Cleared before the news is made, so the title goes out without a holder. The erase then
        // gives the next title to look at.
        title->set_user_id(0);
        *news.add_title() = infoOf(world, *title);
        title = titles.erase(title);
    }
}

// Makes a player king, or leaves the throne empty if `userId` is 0, and notifies the kingdom.
void crown(World& world, int area, int64_t userId, msg::NotifyKingdomInfoResp news = {}) {
    auto& kingdom = world.edit<state::Kingdom>(area);
    // For a king who stays, only the news is sent, as after a won war. Otherwise a title the new
    // king already holds must end before the king's title is set, since vacate puts his title to
    // 0.
    if (kingdom.king_id() != userId) {
        setTitleOf(world, kingdom.king_id(), 0);
        vacate(world, area, news, [userId](auto& title) { return title.user_id() == userId; });
        kingdom.set_king_id(userId);
        setTitleOf(world, userId, rules::KING_TITLE);
        if (userId) tellDeed(world, *world.editPlayer(userId), {Deed::becameKing});
    }
    *news.mutable_wonder_info() = wonderInfo(world, area);
    tellKingdom(world, area, news);
}

// Begins a phase. The king's gifts and taxes are counted from 0 again.
void beginPhase(World& world, int area, bool truce, int64_t allianceId) {
    auto& kingdom = world.edit<state::Kingdom>(area);
    // Must come first: it needs the alliance and the start of the phase that is ending, and both
    // are overwritten below.
    countHolding(world, kingdom.alliance_id(), int64_t(world.now()) - kingdom.start_time());
    if (kingdom.alliance_id() != allianceId) kingdom.clear_announcement();
    kingdom.set_alliance_id(allianceId);
    kingdom.set_truce(truce);
    kingdom.set_start_time(int64_t(world.now()));
    kingdom.clear_gift_users();
    kingdom.clear_tax_count();
}

void winWar(World& world, int area) {
    const state::Kingdom& kingdom = recordOf(world, area);
    beginPhase(world, area, true, kingdom.alliance_id());
    crown(world, area, kingdom.king_id());
    OnTruce::tell(world, area);
    if (Player* king = world.editPlayer(kingdom.king_id())) {
        giveAndNotify(world, *king, {{PRESIDENTS_PACK, 1}});
        sendMail(world, kingdom.king_id(), MailKind::president);
    }
}

double endOfPhase(const state::Kingdom& kingdom) {
    int length = rules::lengthOf(phaseOf(kingdom), kingdom.king_id());
    // A length of 0 means that the phase has no end, which callers see as an end of 0.
    return length ? double(kingdom.start_time() + length) : 0;
}
double endOf(const state::Kingdom::Title& title) {
    return double(title.start_time() + rules::constant(rules::Constant::titleLasting));
}

double due(const state::Kingdom& kingdom) {
    double next = endOfPhase(kingdom);
    // The earliest end wins, and 0 means that nothing is due. Without an end of phase and with
    // titles ending at 500 and 300, next goes from 0 to 500 to 300.
    for (auto& title : kingdom.titles()) next = next ? std::min(next, endOf(title)) : endOf(title);
    return next;
}

// The timer may have struck for a title or for the phase, so expired titles go first and the phase
// is then checked for itself.
void settle(World& world, int64_t id) {
    int area = int(id);
    msg::NotifyKingdomInfoResp news;
    vacate(world, area, news, [&](auto& title) { return endOf(title) <= world.now(); });
    if (news.title_size()) tellKingdom(world, area, news);

    const state::Kingdom& kingdom = recordOf(world, area);
    if (double end = endOfPhase(kingdom); !end || end > world.now()) return;
    if (!kingdom.truce()) return winWar(world, area);
    beginPhase(world, area, false, 0);
    crown(world, area, 0);
}
const RecordTimer phases{due, settle};

// Judges by the alliance and kingdom before the change, so a leader who has left the alliance is
// noticed too. Rank changes that leave the king as leader have no effect. With no leader left, a
// truce without an alliance begins and the throne is emptied.
const OnChange followLeader{[](World& world, const Player* before, Player& player) {
    if (!before) return;
    int area = kingdomOf(*before);
    const state::Kingdom& kingdom = recordOf(world, area);
    if (!kingdom.alliance_id() || allianceOf(*before) != kingdom.alliance_id()) return;
    if (rankOf(*before) == rankOf(player)) return;
    int64_t leader = leaderIdOf(world, kingdom.alliance_id());
    if (leader == kingdom.king_id()) return;
    if (!leader) beginPhase(world, area, true, 0);
    crown(world, area, leader);
    if (!leader) OnTruce::tell(world, area);
}};

// Sends the new name or tag of a title's holder, but not of the king: clients request that themselves.
const OnChange renameHolder{[](World& world, const Player* before, Player& player) {
    auto tagOf = [](const Player& holder) { return holder.game().user_info().user_alliance_info().abbr(); };
    if (!before || (nameOf(*before) == nameOf(player) && tagOf(*before) == tagOf(player))) return;
    msg::NotifyKingdomInfoResp news;
    for (auto& title : recordOf(world, kingdomOf(player)).titles())
        if (title.user_id() == idOf(player)) *news.add_title() = infoOf(world, title);
    if (news.title_size()) tellKingdom(world, kingdomOf(player), news);
}};

// The moved player loses the title in any case. It is ended in the kingdom of the old position,
// because that is where it was given.
const OnMove leaveTitle{[](World& world, Player& old, Player& moved) {
    const auto& user = old.game().user_info();
    moved.mutable_game()->mutable_user_info()->clear_kingdom_title_id();
    if (!user.kingdom_title_id()) return;
    msg::NotifyKingdomInfoResp news;
    vacate(world, user.position().d(), news, [&](auto& title) { return title.user_id() == user.id(); });
    tellKingdom(world, user.position().d(), news);
}};

}  // namespace

Headquarters headquartersOf(const World& world, int area) {
    const state::Kingdom& kingdom = recordOf(world, area);
    return {phaseOf(kingdom), kingdom.alliance_id(), kingdom.king_id()};
}

void takeHeadquarters(World& world, int area, const Player& conqueror) {
    int64_t allianceId = allianceOf(conqueror);
    msg::NotifyKingdomInfoResp news, each;
    news.set_reset_title(true);
    // What `each` collects is thrown away: reset_title alone tells the clients that the titles are
    // over.
    vacate(world, area, each, [](auto&) { return true; });
    beginPhase(world, area, false, allianceId);
    crown(world, area, leaderIdOf(world, allianceId), news);
    sendMail(world, idOf(conqueror), MailKind::headquartersTaken);
}

void giveTitle(World& world, int area, int titleId, int64_t userId) {
    msg::NotifyKingdomInfoResp news;
    // A title has one holder and a player one title, so both old ties end first. If A has title 5
    // and B has 7, giving 5 to B reports 5 and 7 as free and then 5 with B. Done later, this would
    // take the new title away again.
    vacate(world, area, news, [&](auto& title) { return title.title_id() == titleId || title.user_id() == userId; });
    auto& title = *world.edit<state::Kingdom>(area).add_titles();
    title.set_title_id(titleId);
    title.set_user_id(userId);
    title.set_start_time(int64_t(world.now()));
    setTitleOf(world, userId, titleId);
    tellDeed(world, *world.editPlayer(userId), {Deed::titled, titleId});
    *news.add_title() = infoOf(world, title);
    tellKingdom(world, area, news);
}

void describe(const World& world, int area, msg::GetKingdomInfoResp& resp) {
    *resp.mutable_wonder_info() = wonderInfo(world, area);
    for (auto& title : recordOf(world, area).titles()) *resp.add_titles() = infoOf(world, title);
}

void tellKingdom(World& world, int area, msg::NotifyKingdomInfoResp news) {
    news.set_server_id(area);
    // Also reaches players of other kingdoms who are watching the part of the map with these
    // headquarters.
    for (auto& [userId, player] : world.all())
        if (kingdomOf(player) == area || watches(userId, rules::MapUnit::of(rules::getKingDomPosition(area))))
            world.push(userId, msg::REQUEST_NOTIFY_ID::KINGDOM_ID.id, news);
}

}  // namespace server
