// The actions that bots begin by themselves, in turn. They show alliances, battles and the throne to the host, a human player.
#include <algorithm>
#include <cmath>

#include "proto/requests/AllianceHelp.h"
#include "proto/requests/Building.h"
#include "proto/requests/Kingdom.h"
#include "rules/Buildings.h"
#include "rules/Dates.h"
#include "rules/Guide.h"
#include "rules/Jobs.h"
#include "rules/Marches.h"
#include "rules/Titles.h"
#include "rules/Troops.h"
#include "server/Alliance.h"
#include "server/Kingdom.h"
#include "server/Map.h"
#include "server/Players.h"
#include "server/Stocks.h"
#include "server/bots/BotGroup.h"
#include "server/march/Fight.h"

namespace server {

namespace {

using namespace rules;

constexpr Amount PARTY{LIGHT_TANK, 200};

// Attacks the host with about `times` the force of the host's city, using the lowest type of tanks that fits into one march.
bool comeAgainstHost(const BotGroup& bots, const Player& rival, int kind, double times) {
    World& world = bots.world;
    bool withCommander = kind == MARCH_ATTACK;
    Leg march;
    march.set_user_id(idOf(rival));
    march.set_march_type(kind == MARCH_ENCAMP_RALLY ? MARCH_RALLY_OCCUPY : kind);
    if (withCommander) march.mutable_troop_info()->set_hero_id(rival.game().hero_syns().hero_id());

    double most = getMaxSendTroopNum(maxLevel(rival, BUILDING_ID_STRONG_HOLD), 0, 0);
    double needed = 0;
    Amount tanks;
    for (const auto& [id, row] : troopConfig) {
        if (row.troopType != troopConfig.at(LIGHT_TANK).troopType) continue;
        setTroops(*march.mutable_troop_info(), {{id, 1}});
        needed = std::sqrt(times / forceAgainstCity(world, march, idOf(bots.host())));
        tanks = {id, int64_t(std::min(needed, most))};
        if (needed <= most) break;
    }
    if (times > 1 && needed > most) return false;  // too weak to win
    return tanks.num && bots.send(rival, {kind, cityOf(bots.host()), tanks, withCommander});
}

void beAnAlly(const BotGroup& bots) {
    World& world = bots.world;
    auto allies = bots.allies();
    if (allies.empty()) {
        if (maxLevel(bots.host(), BUILDING_ID_STRONG_HOLD) < ALLIANCE_LEVEL) return;
        if (auto open = bots.founded(0); !open.empty()) inviteToAlliance(world, *open.front(), idOf(bots.host()));
        return;
    }
    const Player& ally = *allies.front();
    bots.restock(ally);
    msg::UpgradeBuildingReq work;
    work.set_pos_id(ally.game().buildings().rbegin()->pos_id());
    act(world, idOf(ally), msg::REQUEST_UPGRADE_BUILDING_ID, work);
    msg::ApplyAllianceHelpReq help;
    help.set_type(HelpType::BUILD);
    act(world, idOf(ally), msg::REQUEST_APPLY_ALLIANCE_HELP, help);
    bots.send(ally, {MARCH_RESOURCE_HELP, cityOf(bots.host())});
    bots.send(ally, {MARCH_REINFORCE, cityOf(bots.host()), PARTY});
}

// Whether the tutorial's first march is still to come. It goes to a tile near the city, which bots must not occupy before.
bool isBeforeFirstMarch(const Player& player) {
    constexpr int SENDS_IT = 1040;
    int step = player.game().user_info().fresh_state();
    return step != TUTORIAL_OVER && step <= SENDS_IT;
}

void settleNearby(const BotGroup& bots) {
    constexpr int SIGHT = 8;
    for (const auto& [id, player] : bots.world.all())
        if (bots.world.isConnected(id) && !bots.includes(id) && isBeforeFirstMarch(player)) return;
    auto rivals = bots.rivals();
    Place city = cityOf(bots.host());
    bots.send(*rivals.back(), {MARCH_OCCUPY, freeLandNear(bots.world, {city.d, city.x + 2, city.y + 2}), PARTY});
    for (int far = 1; far <= SIGHT; ++far)
        for (int dx = -far; dx <= far; ++dx)
            for (int dy = -far; dy <= far; ++dy) {
                Place place{city.d, city.x + dx, city.y + dy};
                if (TileContent content = contentAt(bots.world, place); content.kind == TileContent::resource && !content.userId)
                    return void(bots.send(*rivals[rivals.size() / 2], {MARCH_OCCUPY, place, PARTY}));
            }
}

void scout(const BotGroup& bots) { bots.send(*bots.rivals().back(), {MARCH_SCOUT, cityOf(bots.host())}); }

// Whether the host's city is small. It could not replace its army or get its commander back, so the bots send only weak attacks,
// and no rally.
bool isYoung(const Player& host) {
    constexpr int GROWN_LEVEL = 10;
    return maxLevel(host, BUILDING_ID_STRONG_HOLD) < GROWN_LEVEL;
}

// Whether many of the host's troops are damaged; in a young city, any. Until they are repaired, bots send no rallies and no weak
// attacks.
bool isRepairing(const Player& host) {
    int64_t damaged = 0, ready = 0;
    for (const auto& unit : host.game().heal_unit_list()) damaged += unit.number();
    for (const auto& troop : host.game().user_info().troops()) ready += troop.troop_num();
    return damaged > (isYoung(host) ? 0 : ready / 5);
}

state::Respite respiteOf(const BotGroup& bots) { return bots.host().GetExtension(state::respite); }
void grant(const BotGroup& bots, const state::Respite& respite) {
    *bots.world.editPlayer(idOf(bots.host()))->MutableExtension(state::respite) = respite;
}

// Most attacks on the host are far too weak, so that the host can capture a commander. At most once a week, one is far too strong
// and can capture the host's. A young city is spared this until about a week after it has grown up.
void attack(const BotGroup& bots) {
    constexpr int WEEK = 7 * DAY;
    bool young = isYoung(bots.host());
    auto rivals = bots.rivals();
    auto respite = respiteOf(bots);
    double now = bots.world.now();
    if (respite.has_from_defeat() && now >= respite.from_defeat() && !young &&
        comeAgainstHost(bots, *rivals.front(), MARCH_ATTACK, 5)) {
        respite.set_from_defeat(now + WEEK);
    } else if (now >= respite.from_attacks() && !isRepairing(bots.host()) &&
               comeAgainstHost(bots, *rivals.back(), MARCH_ATTACK, .2)) {
        respite.set_from_attacks(now + DAY);
        if (!respite.has_from_defeat()) respite.set_from_defeat(now);
    }
    if (young) respite.set_from_defeat(now + WEEK);
    grant(bots, respite);
}

void rallyAgainstRival(const BotGroup& bots) {
    auto allies = bots.allies();
    if (!allies.empty()) bots.send(*allies.front(), {MARCH_ENCAMP_RALLY, cityOf(*bots.rivals().back()), {LIGHT_TANK, 2000}});
}

void rallyAgainstHost(const BotGroup& bots) {
    auto respite = respiteOf(bots);
    double now = bots.world.now();
    if (isYoung(bots.host()) || isRepairing(bots.host()) || now < respite.from_rallies()) return;
    if (!comeAgainstHost(bots, *bots.rivals().front(), MARCH_ENCAMP_RALLY, .5)) return;
    respite.set_from_rallies(now + DAY);
    grant(bots, respite);
}

// As king, gives the host a gift and, if needed, a title, and taxes their alliance. Allies get no bad titles and pay no tax.
void rule(const BotGroup& bots, int64_t king) {
    World& world = bots.world;
    const Player& host = bots.host();
    bool isFriend = areAllies(*world.findPlayer(king), host);
    std::vector<int> titles;
    for (const auto& [id, title] : playerTitle)
        if (title.isKingsToGive() && (title.ifGood || !isFriend)) titles.push_back(id);
    msg::SetKingdomTitleReq title;
    title.set_user_id(idOf(host));
    title.set_title_id(titles[size_t(world.random() * double(titles.size()))]);
    const auto* held = playerTitle.find(host.game().user_info().kingdom_title_id());
    if (!held || (isFriend && !held->ifGood)) act(world, king, msg::REQUEST_KINGDOM_SET_TITLE, title);
    msg::SendWonderGiftReq gift;
    gift.set_user_id(idOf(host));
    if (act(world, king, msg::REQUEST_GIFT_WONDER_FEAT_HERO, gift).result() != done) return;  // one gift and tax per truce
    if (isFriend) return;
    msg::ImposeAllianceTaxReq tax;
    tax.set_alliance_id(allianceOf(host));
    act(world, king, msg::REQUEST_IMPOSE_ALLIANCE_TAX, tax);
}

void reachForTheThrone(const BotGroup& bots) {
    Headquarters headquarters = headquartersOf(bots.world, bots.kingdom);
    if (bots.includes(headquarters.kingId)) return rule(bots, headquarters.kingId);
    auto members = bots.founded(bots.record().conquests() % 2);
    auto isOnTheWay = [&](const Leg& leg) { return isToHeadquarters(leg) && bots.includes(leg.user_id()); };
    if (headquarters.phase != KingDomState::IDLE || members.empty()) return;
    if (!legsWhere(bots.world, isOnTheWay).empty()) return;  // the last attack is still on its way
    if (bots.send(*members.front(), {MARCH_ATTACK, getKingDomPosition(bots.kingdom), {LIGHT_TANK, 1000}}))
        bots.edit().set_conquests(bots.record().conquests() + 1);
}

}  // namespace

void doDeed(const BotGroup& bots, int turn) {
    constexpr void (*round[])(const BotGroup&) = {beAnAlly,         settleNearby,     scout, attack, rallyAgainstRival,
                                                  rallyAgainstHost, reachForTheThrone};
    if (!bots.rivals().empty()) round[size_t(turn) % std::size(round)](bots);
}

}  // namespace server
