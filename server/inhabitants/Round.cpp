// What the inhabitants do of their own accord, one deed after the other, so that the host meets every side of the game.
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
#include "server/inhabitants/Neighbours.h"
#include "server/march/Fight.h"

namespace server {

namespace {

using namespace rules;

constexpr Amount PARTY{LIGHT_TANK, 200};

// Comes against the host's city with so many times its force, in the lowest tanks with which that fits into one march.
bool comeAgainstHost(const Neighbours& neighbours, const Player& rival, int kind, double times) {
    World& world = neighbours.world;
    bool withCommander = kind == MARCH_ATTACK;
    Leg march;
    march.set_user_id(idOf(rival));
    // For a rally the force is worked out as MARCH_RALLY_OCCUPY, while the march sent below keeps
    // the given kind.
    march.set_march_type(kind == MARCH_ENCAMP_RALLY ? MARCH_RALLY_OCCUPY : kind);
    if (withCommander) march.mutable_troop_info()->set_hero_id(rival.game().hero_syns().hero_id());

    double most = getMaxSendTroopNum(maxLevel(rival, BUILDING_ID_STRONG_HOLD), 0, 0);
    double needed = 0;
    Amount tanks;
    for (const auto& [id, row] : troopConfig) {
        if (row.troopType != troopConfig.at(LIGHT_TANK).troopType) continue;
        // One tank is measured, and force is taken to grow with the square of the number. If one
        // tank has 0.00002 of the host's force, five times that force needs the root of 5 /
        // 0.00002 = 250000, so 500 tanks.
        setTroops(*march.mutable_troop_info(), {{id, 1}});
        needed = std::sqrt(times / forceAgainstCity(world, march, idOf(neighbours.host())));
        tanks = {id, int64_t(std::min(needed, most))};
        // Stops at the first row that fits, so the rows must run from low to high tanks. If none
        // fits, the last row stays, cut down to the most that one march can hold.
        if (needed <= most) break;
    }
    // A march meant to win is dropped when it would be too small, while one meant to lose may go
    // smaller than wished. A number below 1 has become 0 tanks and is not sent.
    if (times > 1 && needed > most) return false;  // would be beaten after all
    return tanks.num && neighbours.send(rival, {kind, cityOf(neighbours.host()), tanks, withCommander});
}

// Without an ally the host is at most invited, by the first member of founded(0) and only from
// ALLIANCE_LEVEL on. With one, the first ally does everything: it starts an upgrade before asking
// for help, so that there is a job to help with, and then sends goods and tanks.
void beAnAlly(const Neighbours& neighbours) {
    World& world = neighbours.world;
    auto allies = neighbours.allies();
    if (allies.empty()) {
        if (maxLevel(neighbours.host(), BUILDING_ID_STRONG_HOLD) < ALLIANCE_LEVEL) return;
        if (auto open = neighbours.founded(0); !open.empty()) inviteToAlliance(world, *open.front(), idOf(neighbours.host()));
        return;
    }
    const Player& ally = *allies.front();
    neighbours.restock(ally);
    msg::UpgradeBuildingReq work;
    work.set_pos_id(ally.game().buildings().rbegin()->pos_id());
    act(world, idOf(ally), msg::REQUEST_UPGRADE_BUILDING_ID, work);
    msg::ApplyAllianceHelpReq help;
    help.set_type(HelpType::BUILD);
    act(world, idOf(ally), msg::REQUEST_APPLY_ALLIANCE_HELP, help);
    neighbours.send(ally, {MARCH_RESOURCE_HELP, cityOf(neighbours.host())});
    neighbours.send(ally, {MARCH_REINFORCE, cityOf(neighbours.host()), PARTY});
}

// The tutorial leads him to a tile near his city.
bool isBeforeHisFirstMarch(const Player& player) {
    constexpr int SENDS_IT = 1040;
    int step = player.game().user_info().fresh_state();
    return step != TUTORIAL_OVER && step <= SENDS_IT;
}

void settleNearby(const Neighbours& neighbours) {
    constexpr int SIGHT = 8;
    // One connected player who is still before that march is enough to hold back both marches,
    // whether he is the host or not.
    for (const auto& [id, player] : neighbours.world.all())
        if (neighbours.world.isConnected(id) && !neighbours.includes(id) && isBeforeHisFirstMarch(player)) return;
    auto rivals = neighbours.rivals();
    Place city = cityOf(neighbours.host());
    neighbours.send(*rivals.back(), {MARCH_OCCUPY, freeLandNear(neighbours.world, {city.d, city.x + 2, city.y + 2}), PARTY});
    // Searches squares of growing size round the city, 9 places for far = 1 and 25 for far = 2, so
    // the first free resource found lies in the smallest square that has one. The rival in the
    // middle of the list is sent there, and the search ends.
    for (int far = 1; far <= SIGHT; ++far)
        for (int dx = -far; dx <= far; ++dx)
            for (int dy = -far; dy <= far; ++dy) {
                Place place{city.d, city.x + dx, city.y + dy};
                if (Site site = siteAt(neighbours.world, place); site.kind == Site::resource && !site.userId)
                    return void(neighbours.send(*rivals[rivals.size() / 2], {MARCH_OCCUPY, place, PARTY}));
            }
}

void scout(const Neighbours& neighbours) {
    neighbours.send(*neighbours.rivals().back(), {MARCH_SCOUT, cityOf(neighbours.host())});
}

// Such a city could not make good its army or fetch back its commander: it meets no rally and only the weak attack.
bool isYoung(const Player& host) {
    constexpr int GROWN_LEVEL = 10;
    return maxLevel(host, BUILDING_ID_STRONG_HOLD) < GROWN_LEVEL;
}

// A good part of his army, or any of it in a young city: he has peace until that is done.
bool isRepairing(const Player& host) {
    int64_t damaged = 0, ready = 0;
    for (const auto& unit : host.game().heal_unit_list()) damaged += unit.number();
    for (const auto& troop : host.game().user_info().troops()) ready += troop.troop_num();
    // The division is in whole numbers: with 1000 ready troops a grown city is repairing from 201
    // damaged ones, with 4 ready from the first.
    return damaged > (isYoung(host) ? 0 : ready / 5);
}

// Returns a copy: changes to it last only once grant has stored it.
state::Respite respiteOf(const Neighbours& neighbours) { return neighbours.host().GetExtension(state::respite); }
void grant(const Neighbours& neighbours, const state::Respite& respite) {
    *neighbours.world.player(idOf(neighbours.host()))->MutableExtension(state::respite) = respite;
}

// Far too weak, and once a week far too strong, so that each side takes a commander. A city that has just grown up has that week
// before it.
void attack(const Neighbours& neighbours) {
    constexpr int WEEK = 7 * DAY;
    bool young = isYoung(neighbours.host());
    auto rivals = neighbours.rivals();
    auto respite = respiteOf(neighbours);
    double now = neighbours.world.now();
    // The strong attack needs from_defeat, which a weak attack sets to its own moment if it is
    // absent, so a city without it meets the weak one first. comeAgainstHost stands last in the
    // condition because it sends the march; if it fails, the weak attack still has its chance on
    // this turn.
    if (respite.has_from_defeat() && now >= respite.from_defeat() && !young &&
        comeAgainstHost(neighbours, *rivals.front(), MARCH_ATTACK, 5)) {
        respite.set_from_defeat(now + WEEK);
    } else if (now >= respite.from_attacks() && !isRepairing(neighbours.host()) &&
               comeAgainstHost(neighbours, *rivals.back(), MARCH_ATTACK, .2)) {
        respite.set_from_attacks(now + DAY);
        if (!respite.has_from_defeat()) respite.set_from_defeat(now);
    }
    // Pushed on at each attack turn while the city is young, also over the value set just above.
    // If the last such turn was on day 3, the strong attack can come from day 10.
    if (young) respite.set_from_defeat(now + WEEK);
    grant(neighbours, respite);
}

void rallyAgainstRival(const Neighbours& neighbours) {
    auto allies = neighbours.allies();
    if (!allies.empty())
        neighbours.send(*allies.front(), {MARCH_ENCAMP_RALLY, cityOf(*neighbours.rivals().back()), {LIGHT_TANK, 2000}});
}

void rallyAgainstHost(const Neighbours& neighbours) {
    auto respite = respiteOf(neighbours);
    double now = neighbours.world.now();
    if (isYoung(neighbours.host()) || isRepairing(neighbours.host()) || now < respite.from_rallies()) return;
    if (!comeAgainstHost(neighbours, *neighbours.rivals().front(), MARCH_ENCAMP_RALLY, .5)) return;
    // Only a rally that was really sent starts the day of rest; a failed one is tried again when
    // this deed next has its turn.
    respite.set_from_rallies(now + DAY);
    grant(neighbours, respite);
}

// No king mocks or taxes his own alliance.
void rule(const Neighbours& neighbours, int64_t king) {
    World& world = neighbours.world;
    const Player& host = neighbours.host();
    bool isFriend = areAllies(*world.look(king), host);
    std::vector<int> titles;
    // A friend can draw only good titles, others any that the king may give. The list must not be
    // empty, as one is picked by index: with 4 titles a chance of 0.6 gives index 2.
    for (const auto& [id, title] : playerTitle)
        if (title.isKingsToGive() && (title.ifGood || !isFriend)) titles.push_back(id);
    msg::SetKingdomTitleReq title;
    title.set_user_id(idOf(host));
    title.set_title_id(titles[size_t(world.chance() * double(titles.size()))]);
    const auto* held = playerTitle.find(host.game().user_info().kingdom_title_id());
    // A title once held is left alone, except that a friend's bad one is replaced.
    if (!held || (isFriend && !held->ifGood)) act(world, king, msg::REQUEST_KINGDOM_SET_TITLE, title);
    msg::SendWonderGiftReq gift;
    gift.set_user_id(idOf(host));
    if (act(world, king, msg::REQUEST_GIFT_WONDER_FEAT_HERO, gift).result() != done) return;  // once a truce, and so the tax
    if (isFriend) return;
    msg::ImposeAllianceTaxReq tax;
    tax.set_alliance_id(allianceOf(host));
    act(world, king, msg::REQUEST_IMPOSE_ALLIANCE_TAX, tax);
}

void reachForTheThrone(const Neighbours& neighbours) {
    Headquarters headquarters = headquartersOf(neighbours.world, neighbours.kingdom);
    if (neighbours.includes(headquarters.kingId)) return rule(neighbours, headquarters.kingId);
    // The attempts alternate between two founded alliances: a count of 0 or 2 takes founded(0), 1
    // or 3 takes founded(1). The count rises only when the march was sent, so a failed attempt
    // stays with the same alliance.
    auto members = neighbours.founded(neighbours.record().conquests() % 2);
    auto isOnTheWay = [&](const Leg& leg) { return isToHeadquarters(leg) && neighbours.includes(leg.user_id()); };
    if (headquarters.phase != KingDomState::IDLE || members.empty()) return;
    if (!legsWhere(neighbours.world, isOnTheWay).empty()) return;  // the way takes longer than a round
    if (neighbours.send(*members.front(), {MARCH_ATTACK, getKingDomPosition(neighbours.kingdom), {LIGHT_TANK, 1000}}))
        neighbours.edit().set_conquests(neighbours.record().conquests() + 1);
}

}  // namespace

void doDeed(const Neighbours& neighbours, int turn) {
    constexpr void (*round[])(const Neighbours&) = {beAnAlly,         settleNearby,     scout, attack, rallyAgainstRival,
                                                    rallyAgainstHost, reachForTheThrone};
    // Turns wrap round the seven deeds, so turn 9 is index 2, the scout. Nothing is done without
    // rivals, as several deeds take the first or last of them unchecked.
    if (!neighbours.rivals().empty()) round[size_t(turn) % std::size(round)](neighbours);
}

}  // namespace server
