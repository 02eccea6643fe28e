// What the inhabitants do of their own accord, one deed after the other, so that the host meets every side of the game.
#include <algorithm>

#include "proto/alliance_help.pb.h"
#include "proto/kingdom.pb.h"
#include "rules/Buildings.h"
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
#include "server/march/Legs.h"

namespace server {

namespace {

using namespace rules;

constexpr Amount PARTY{LIGHT_TANK, 200};

// So many times the host's units at home, of the lowest tanks with which that fits into one march.
Amount forceAgainst(const Player& host, const Player& sender, double times) {
    double power = 0;
    for (const auto& troop : host.game().user_info().troops())
        power += double(troop.troop_num()) * troopConfig.at(troop.troop_type()).power;
    for (const auto& trap : host.game().user_info().traps())
        power += double(trap.trap_num()) * trapConfig.at(trap.trap_type()).power;
    auto most = int64_t(getMaxSendTroopNum(maxLevel(sender, BUILDING_ID_STRONG_HOLD), 0, 0));
    Amount force;
    for (const auto& [id, kind] : troopConfig) {
        if (kind.troopType != troopConfig.at(LIGHT_TANK).troopType) continue;
        force = {id, std::clamp<int64_t>(int64_t(power * times / kind.power), 1, most)};
        if (force.num < most) break;
    }
    return force;
}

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

void settleNearby(const Neighbours& neighbours) {
    constexpr int SIGHT = 8;
    auto rivals = neighbours.rivals();
    Place city = cityOf(neighbours.host());
    neighbours.send(*rivals.back(), {MARCH_OCCUPY, freeLandNear(neighbours.world, {city.d, city.x + 2, city.y + 2}), PARTY});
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

// Such a city could not make good its army or fetch back its commander. It meets no rally and only the weak attack, and that
// only when it has repaired what the last one damaged.
bool isYoung(const Player& host) {
    constexpr int GROWN_LEVEL = 10;
    return maxLevel(host, BUILDING_ID_STRONG_HOLD) < GROWN_LEVEL;
}

// Far too weak and far too strong by turns, so that each side takes a commander.
void attack(const Neighbours& neighbours) {
    bool young = isYoung(neighbours.host()), strong = !young && neighbours.record().attacks() % 2;
    auto waits = [](const auto& wounded) { return wounded.number() > 0; };
    if (young && std::ranges::any_of(neighbours.host().game().heal_unit_list(), waits)) return;
    auto rivals = neighbours.rivals();
    const Player& rival = strong ? *rivals.front() : *rivals.back();
    Amount force = forceAgainst(neighbours.host(), rival, strong ? 5 : .2);
    if (neighbours.send(rival, {MARCH_ATTACK, cityOf(neighbours.host()), force, true}))
        neighbours.edit().set_attacks(neighbours.record().attacks() + 1);
}

void rallyAgainstRival(const Neighbours& neighbours) {
    auto allies = neighbours.allies();
    if (!allies.empty())
        neighbours.send(*allies.front(), {MARCH_ENCAMP_RALLY, cityOf(*neighbours.rivals().back()), {LIGHT_TANK, 2000}});
}

void rallyAgainstHost(const Neighbours& neighbours) {
    if (isYoung(neighbours.host())) return;
    const Player& rival = *neighbours.rivals().front();
    neighbours.send(rival, {MARCH_ENCAMP_RALLY, cityOf(neighbours.host()), forceAgainst(neighbours.host(), rival, .5)});
}

void rule(const Neighbours& neighbours, int64_t king) {
    World& world = neighbours.world;
    const Player& host = neighbours.host();
    std::vector<int> titles;
    for (const auto& [id, title] : playerTitle)
        if (title.isKingsToGive()) titles.push_back(id);
    msg::SetKingdomTitleReq title;
    title.set_user_id(idOf(host));
    title.set_title_id(titles[size_t(world.chance() * double(titles.size()))]);
    if (!host.game().user_info().kingdom_title_id()) act(world, king, msg::REQUEST_KINGDOM_SET_TITLE, title);
    msg::SendWonderGiftReq gift;
    gift.set_user_id(idOf(host));
    if (act(world, king, msg::REQUEST_GIFT_WONDER_FEAT_HERO, gift).result() != done) return;  // once a truce, and so the tax
    msg::ImposeAllianceTaxReq tax;
    tax.set_alliance_id(allianceOf(host));
    act(world, king, msg::REQUEST_IMPOSE_ALLIANCE_TAX, tax);
}

void reachForTheThrone(const Neighbours& neighbours) {
    Headquarters headquarters = headquartersOf(neighbours.world, neighbours.kingdom);
    if (neighbours.includes(headquarters.kingId)) return rule(neighbours, headquarters.kingId);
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
    if (!neighbours.rivals().empty()) round[size_t(turn) % std::size(round)](neighbours);
}

}  // namespace server
