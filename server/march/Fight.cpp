/*
 * Turns marches into two sides, lets them fight and carries the result into the world. The public
 * fight functions build a Battle from copies of the legs, and decide fills it with losses, damaged
 * units, a captive and experience. tellBattle then books this for both sides, and only afterwards
 * are loot taken and the marches sent home or stationed. The Battle is the shared state of these
 * steps, so their order matters: booking needs the losses, and the final report needs what the
 * later steps have added. Fights against rebels take the same path, with a defender that belongs
 * to no player.
 */
#include "server/march/Fight.h"

#include <algorithm>
#include <set>

#include "proto/push.pb.h"
#include "rules/Commander.h"
#include "rules/Constants.h"
#include "rules/MapTables.h"
#include "rules/Numbers.h"
#include "rules/Troops.h"
#include "server/Battle.h"
#include "server/Buffs.h"
#include "server/Deeds.h"
#include "server/Economy.h"
#include "server/Items.h"
#include "server/Map.h"
#include "server/Rewards.h"
#include "server/Stocks.h"
#include "server/march/Garrison.h"
#include "server/march/News.h"
#include "server/march/Rally.h"
#include "server/march/Reports.h"

namespace server {

using namespace rules;

namespace {

// --- the armies, and their strength

Side sideOf(const std::vector<Leg>& legs) {
    Side side;
    for (const Leg& leg : legs) side.armies.push_back({leg.user_id(), leg, hasCommander(leg), getTroops(leg)});
    return side;
}

// A city's defenders are its own troops and traps, the rally that waits there, and its reinforcements.
Side sideOfCity(const World& world, const Player& owner) {
    // Rally legs that are already under way are dropped, because they can't defend the city; those
    // that still wait there remain.
    std::vector<Leg> guests = rallyLegs(world, idOf(owner));
    std::erase_if(guests, [](const Leg& leg) { return leg.march_type() != MARCH_ENCAMP_RALLY; });
    for (Leg& leg : Garrison::ofCity(world, owner).stationed) guests.push_back(std::move(leg));
    Side side = sideOf(guests);
    // An army without a leg stands for the city itself. bonusOf, applyLosses, book and retreat
    // tell it from the marches by this.
    Army city{idOf(owner), {}, owner.game().hero_syns().hero_state() == HERO_IN_HOME};
    for (const auto& troop : owner.game().user_info().troops()) city.troops.push_back({troop.troop_type(), troop.troop_num()});
    for (const auto& trap : owner.game().user_info().traps()) city.traps.push_back({trap.trap_type(), trap.trap_num()});
    // The city must come first: decide and plunder take armies.front() for it, and would otherwise
    // fill the hospitals for, or rob, a guest.
    side.armies.insert(side.armies.begin(), std::move(city));
    return side;
}

// Shares that enlist adds to the buffs of the unit's type; 0.1 stands for ten percent of the base
// value.
struct Bonus {
    double attack = 0, defense = 0;
};

// Appends one entry per kind of unit with its buffed values, so an army's troops and traps can go
// into the same list one after the other.
void enlist(std::vector<Fighters>& fighters, const Table<UnitKind>& table, const std::vector<Amount>& units,
            const BuffSums& buffs, Bonus bonus = {}) {
    for (auto [id, num] : units) {
        const UnitKind& kind = table.at(id);
        // The shares are added up before they are multiplied: a base of 100 with a buff of 0.2 and
        // a bonus of 0.1 gives 130, not 132.
        auto value = [&](int base, int property, double more) {
            return base * (1 + buffs.ability(kind.troopType, property) + more);
        };
        fighters.push_back({kind.troopType, num, value(kind.attack, ProtoBufType::attack, bonus.attack),
                            value(kind.defense, ProtoBufType::defense, bonus.defense),
                            value(kind.health, ProtoBufType::health, 0)});
    }
}

// Returns an army's special bonus. For rallies and reinforcements, the buffs of their side's leader decide, for others their own.
Bonus bonusOf(const Army& army, const BuffSums& own, const BuffSums& leaders) {
    // The city fights behind its own walls, so its owner's buffs decide here, not those of a
    // leader.
    if (!army.leg) return {.defense = own.one(BuffDescIdConfig::city)};
    switch (army.leg->march_type()) {
        case MARCH_RALLY_OCCUPY:
            return {.attack = leaders.one(BuffDescIdConfig::rallyAttack)};
        case MARCH_ENCAMP_REINFORCE:
            return {.defense = leaders.one(BuffDescIdConfig::reinforceDefense)};
        case MARCH_MONSTER_ATTACK:
            return {.attack = own.one(BuffDescIdConfig::npcDamage)};
        default:
            return {};
    }
}

// Reads the unit numbers as they are now, so it has to run before applyLosses reduces them. Each
// army fights with the buffs of its own player; the leader's buffs enter through bonusOf alone.
std::vector<Fighters> fightersOf(World& world, const Side& side) {
    std::vector<Fighters> fighters;
    BuffPool leaders = buffsOf(upToDate(world, side.leader()));
    for (const Army& army : side.armies) {
        BuffPool pool = buffsOf(upToDate(world, army.userId));
        const BuffSums& buffs = pool.forMarch(army.withCommander);
        Bonus bonus = bonusOf(army, buffs, leaders);
        enlist(fighters, troopConfig, army.troops, buffs, bonus);
        enlist(fighters, trapConfig, army.traps, buffs, bonus);
    }
    return fighters;
}

// --- losses, prisoners and experience

std::vector<Amount> takeLosses(std::vector<Amount>& units, const SideResult& outcome) {
    // Shrinks the units in place and returns what was taken off: of 10 units with 3 lost, 7 stay
    // and 3 are returned. Kinds without a loss don't appear in the result, and kinds with nobody
    // left vanish from the units.
    std::vector<Amount> lost;
    for (Amount& unit : units)
        if (int64_t num = outcome.getLost(unit.num)) {
            unit.num -= num;
            lost.push_back({unit.id, num});
        }
    std::erase_if(units, [](const Amount& unit) { return unit.num <= 0; });
    return lost;
}

void applyLosses(Side& side, const SideResult& outcome) {
    side.outcome = outcome;
    // The weights first hold plain unit counts, taken before losses. Divided by their sum they
    // become shares of the side: armies of 300 and 100 units get 0.75 and 0.25. credit and its
    // kill counts depend on them.
    double all = 0;
    for (Army& army : side.armies) all += army.weight = double(countUnits(army.troops) + countUnits(army.traps));
    for (Army& army : side.armies) {
        // A side without units would otherwise divide by zero.
        army.weight = all > 0 ? army.weight / all : 0;
        army.killed = takeLosses(army.troops, outcome);
        army.destroyed = takeLosses(army.traps, outcome);
        // This changes the battle's copy of the leg. The survivors reach the world when book
        // passes the leg to keepLeg, and plunder computes the load from them.
        if (army.leg) setTroops(*army.leg->mutable_troop_info(), army.troops);
    }
}

// Units already waiting for healing take up space: with 500 places, a buff of 100 and 450 units on
// the list, 150 are free. The result can be negative if the list is longer than the space, which
// keepAsDamaged tolerates.
int64_t freeRepairRoom(const Player& player) {
    std::vector<int> levels;
    for (const auto& building : player.game().buildings())
        if (building.config_id() == BUILDING_ID_HOSPITAL) levels.push_back(building.level());
    int64_t room = MathFloor(getEffect(BUILDING_ID_HOSPITAL, levels) + buffsOf(player).one(BuffDescIdConfig::healSpace));
    for (const auto& unit : player.game().heal_unit_list()) room -= unit.number();
    // Without a hospital there is no room, even if a buff would grant some.
    return levels.empty() ? 0 : room;
}

// Turns killed units of a city into damaged ones, as far as its hospitals have space. The highest types go first.
void keepAsDamaged(Army& city, int64_t room) {
    // With room for 100, killed units of 60 of type 4 and 70 of type 2 become 60 and 40 damaged
    // ones, and 30 of type 2 stay killed. Afterwards no unit is in both lists, so the two can be
    // added up without counting one twice. Traps are not considered.
    std::ranges::sort(city.killed, std::greater(), &Amount::id);
    for (Amount& unit : city.killed)
        if (int64_t num = std::min(unit.num, room); num > 0) {
            unit.num -= num;
            room -= num;
            city.wounded.push_back({unit.id, num});
        }
    std::erase_if(city.killed, [](const Amount& unit) { return unit.num == 0; });
}

// Takes the commander of the losing side's leader prisoner. This needs a complete defeat, a winner
// who is a player, and a usable prison; other commanders of the losing side get away.
void capture(const World& world, Battle& battle) {
    Side& losers = battle.attackers.outcome.won() ? battle.defenders : battle.attackers;
    const Player* captor = world.findPlayer(battle.winners().leader());
    if (losers.outcome.result != COMPLETE_DEFEAT || !captor || !usableLevel(*captor, BUILDING_ID_PRISON)) return;
    for (Army& army : losers.armies) {
        if (!army.withCommander || army.userId != losers.leader()) continue;
        battle.captive = army.userId;
        // The shield in question is the captor's, not the captive's.
        battle.endsTruce = hasShield(*captor);
        // The march goes on without its commander. withCommander stays set, which is why
        // giveExperience has to compare with the captive as well.
        if (army.leg) army.leg->mutable_troop_info()->clear_hero_id();
    }
}

// Adds up the experience for the enemy's losses, where damaged units count like killed ones. Needs
// the finished lists and the captive, so it comes last in decide. For example, 10 units worth 2
// and 5 traps worth 4 give 40.
void giveExperience(const World& world, const Battle& battle, Side& side, const Side& enemies) {
    double exp = 0;
    for (const Army& enemy : enemies.armies) {
        for (const auto* units : {&enemy.killed, &enemy.wounded})
            for (auto [id, num] : *units) exp += double(num) * troopConfig.at(id).troopExp;
        for (auto [id, num] : enemy.destroyed) exp += double(num) * trapConfig.at(id).troopExp;
    }
    if (battle.captive && side.outcome.won()) exp *= 1 + constantShare(Constant::heroCapturedExpBonus);
    // The sum isn't divided among the armies: each one with a free commander gets it in full,
    // raised by its player's own buff. With 40 and a buff of 0.1 that is 44.
    for (Army& army : side.armies)
        if (army.withCommander && army.userId != battle.captive)
            army.exp = MathFloor(exp * (1 + buffsOf(*world.findPlayer(army.userId)).one(BuffDescIdConfig::expBuff)));
}

// Expects the defenders' strength from the caller, since that of rebels comes from a table and not
// from a player's buffs. The steps build on each other: losses, then hospitals, then the captive,
// then experience. The results stay in the battle until tellBattle books them.
void decide(World& world, Battle& battle, const std::vector<Fighters>& defenders) {
    BattleOutcome outcome = fight(fightersOf(world, battle.attackers), defenders);
    applyLosses(battle.attackers, outcome.attacker);
    applyLosses(battle.defenders, outcome.defender);
    if (battle.inStrongHold())
        keepAsDamaged(battle.defenders.armies.front(), freeRepairRoom(*world.findPlayer(battle.defenders.leader())));
    capture(world, battle);
    giveExperience(world, battle, battle.attackers, battle.defenders);
    giveExperience(world, battle, battle.defenders, battle.attackers);
}

// --- applying and reporting the result

void addWounded(Player& player, const Amount& wounded) {
    // A kind that is already on the list grows instead of getting a second entry. A new entry
    // starts with number 0, so the same addition serves both cases.
    auto& list = *player.mutable_game()->mutable_heal_unit_list();
    auto found = std::ranges::find(list, wounded.id, &msg::HealUnit::id);
    auto& unit = found == list.end() ? *list.Add() : *found;
    unit.set_id(wounded.id);
    unit.set_number(unit.number() + wounded.num);
}

// The city's troops are kept with the player and not in a leg, so the losses are subtracted there.
// Damaged units also leave the troops, but move to the healing list; as keepAsDamaged took them
// out of the killed, they are subtracted once.
void bookCity(const World& world, Player& player, const Army& city, bool won) {
    for (auto [kind, num] : city.killed) addTroops(player, kind, -num);
    for (auto [kind, num] : city.destroyed) addTraps(player, kind, -num);
    for (const Amount& unit : city.wounded) {
        addTroops(player, unit.id, -unit.num);
        addWounded(player, unit);
    }
    player.mutable_game()->mutable_user_info()->set_last_defend_time(int64_t(world.now()));
    player.mutable_game()->mutable_user_info()->set_last_defend_victory(won);
}

msg::UserNotifyMessageResp resultOf(const Army& army, const SideResult& outcome) {
    msg::UserNotifyMessageResp news;
    auto& result = *news.add_battle_results();
    result.set_result(outcome.result);
    result.set_add_exp(army.exp);
    // The result names either the march or the stronghold, so that a player with several armies in
    // the battle can tell the messages apart.
    if (army.leg) result.set_march_id(army.leg->march_id());
    else result.set_in_strong_hold(true);
    for (auto [kind, num] : army.killed) {
        auto& lost = *result.add_lose_troops();
        lost.set_troop_type(kind);
        lost.set_troop_num(num);
    }
    for (auto [kind, num] : army.destroyed) {
        auto& lost = *result.add_lose_traps();
        lost.set_trap_type(kind);
        lost.set_trap_num(num);
    }
    for (auto [kind, num] : army.wounded) {
        auto& wounded = *result.add_new_wounded_troops();
        wounded.set_id(kind);
        wounded.set_number(num);
    }
    return news;
}

// Credits an army with its share of the enemy's killed and damaged troops.
void credit(World& world, Player& player, const Army& army, const Side& enemies) {
    auto& user = *player.mutable_game()->mutable_user_info();
    // Shares are rounded down for each kind separately: 50 killed at a weight of 0.25 count as 12.
    // The shares of a side can therefore add up to less than the total, and a share of 0 is not
    // reported.
    auto count = [&](Deed::Kind deed, const std::vector<Amount>& units) {
        for (auto [kind, num] : units)
            if (int64_t share = MathFloor(double(num) * army.weight)) {
                user.set_kill(user.kill() + share);
                tellDeed(world, player, {deed, kind, share});
            }
    };
    for (const Army& enemy : enemies.armies) {
        count(Deed::killed, enemy.killed);
        count(Deed::wounded, enemy.wounded);
    }
}

// Writes one side's results into the world and tells its players. Called once per side with the
// roles swapped.
void book(World& world, const Side& side, const Side& enemies) {
    // A player can have several armies on a side, such as the city and a waiting rally, but wins
    // the battle once.
    std::set<int64_t> winners;
    for (const Army& army : side.armies) {
        // Rebels have no user id, so there is nobody to book for.
        if (!army.userId) continue;
        Player& player = upToDate(world, army.userId);
        if (army.leg) keepLeg(world, *army.leg);
        else bookCity(world, player, army, side.outcome.won());
        if (army.leg && isCamp(army.leg->march_type())) tellChange(world, *army.leg);
        if (army.exp) gainExp(player, army.exp);
        // Comes after the losses and the experience, so that the stored power is computed from the
        // new state.
        player.mutable_game()->mutable_user_info()->set_power(powerOf(player));
        tellPlayer(world, army.userId, resultOf(army, side.outcome));

        for (auto [kind, num] : army.killed) tellDeed(world, player, {Deed::lostTroops, kind, num});
        // Against an enemy without a player, such as rebels, neither kills nor a won battle are
        // counted. Own losses were already told above.
        if (!enemies.leader()) continue;
        credit(world, player, army, enemies);
        if (side.outcome.won() && winners.insert(army.userId).second) tellDeed(world, player, {Deed::wonBattle});
    }
}

// Relies on the first attacker having a leg, which battleOf ensures by building the attackers from
// legs.
void tellBattle(World& world, const Battle& battle) {
    msg::NotifyMessageResp news;
    auto& report = *news.add_battle_reports();
    report.set_attacker_id(battle.attackers.leader());
    report.set_defender_id(battle.defenders.leader());
    report.set_march_id(battle.attackers.armies.front().leg->march_id());
    report.set_march_type(battle.marchType);
    report.set_battle_time(int64_t(world.now()));
    report.set_attacker_victory(battle.attackers.outcome.won());
    report.set_d(battle.place.d);
    report.set_x(battle.place.x);
    report.set_y(battle.place.y);
    tellWatchers(world, battle.place.d, news);
    book(world, battle.attackers, battle.defenders);
    book(world, battle.defenders, battle.attackers);
    // Listeners are called after both sides are booked, so they find the losses already applied.
    OnBattle::tell(world, battle);
}

// --- after the battle

// Sends the armies of a side home. A rally that was still waiting is disbanded.
void retreat(World& world, const Side& side) {
    for (const Army& army : side.armies) {
        // The city and rebels have no leg and stay where they are. For the others the battle holds
        // copies, so the world is asked whether the march still exists.
        if (!army.leg || !findLeg(world, army.leg->march_id())) continue;
        if (army.leg->march_type() == MARCH_ENCAMP_RALLY) leaveRally(world, *army.leg);
        else goHome(world, *army.leg);
    }
}

// Takes what the owner's storehouse doesn't protect, as far as the attackers can carry it. Has to
// run after the losses, because the survivors do the carrying, and before the attackers retreat,
// because the loot is put into the legs they go home with.
void plunder(World& world, Battle& battle) {
    Army& city = battle.defenders.armies.front();
    Player& victim = upToDate(world, city.userId);
    Protection safe = getProtect(maxLevel(victim, BUILDING_ID_STORE_HOUSE), buffsOf(victim).protection());
    auto load = [&](const Army& army) { return loadOf(*world.findPlayer(army.userId), *army.leg); };
    int64_t allLoad = 0;
    for (const Army& army : battle.attackers.armies) allLoad += load(army);
    // Nobody can carry anything; this also keeps the division below from having a zero divisor.
    if (allLoad <= 0) return;
    // The same amount is protected for each of the four resources, while cash has a limit of its
    // own.
    Resources loot = getLoot(stockOf(victim.game().user_info()),
                             {safe.resources, safe.resources, safe.resources, safe.resources, safe.cash}, allLoad);

    for (Army& army : battle.attackers.armies) {
        // Loot is split by load: with loads of 300 and 100, the armies get three quarters and one
        // quarter of it.
        army.spoils = wholeShare(loot, double(load(army)) / double(allLoad));
        // The city's spoils are the negative sum of what the armies really received, not of the
        // loot, so the victim loses exactly what the attackers gain.
        city.spoils += army.spoils * -1;
        auto& cargo = *army.leg->mutable_resource_info();
        cargo.set_tax(LOOT_TAX);
        for (auto [resource, num] : amountsOf(army.spoils)) {
            cargo.add_resource_type(resource);
            cargo.add_resource_num(num);
            tellDeed(world, upToDate(world, army.userId), {Deed::plundered, resource, num});
        }
    }
    changeResources(victim, city.spoils);
    tellResources(world, city.userId, amountsOf(city.spoils));
}

// Draws for each item separately, so a win can bring several items or none. An item with a quarter
// of CERTAIN as its weight drops when the random number is below 0.25. The weights must be at
// least as many as the rewards.
std::vector<Amount> rewardsFor(World& world, const Rebel& rebel) {
    const RebelReward& row = npcRewardConfig.at(rebel.npcDrop);
    std::vector<Amount> items;
    for (size_t i = 0; i < row.reward.size(); ++i)
        if (world.random() * RebelReward::CERTAIN < row.weight.at(i)) items.push_back({row.reward[i], 1});
    return items;
}

// Place and march type are those of the first attacker, so the list must not be empty.
Battle battleOf(const std::vector<Leg>& attackers, Side defenders) {
    return {attackers.front().dest(), attackers.front().march_type(), sideOf(attackers), std::move(defenders)};
}

}  // namespace

void tellResources(World& world, int64_t userId, const std::vector<Amount>& change) {
    msg::UserNotifyMessageResp news;
    for (auto [resource, num] : change) {
        auto& received = *news.add_receive_resources();
        received.set_item(resource);
        received.set_item_num(num);
    }
    // An empty list sends no message, so callers needn't check whether anything changed.
    if (!change.empty()) tellPlayer(world, userId, news);
}

void fightForCity(World& world, const std::vector<Leg>& attackers, int64_t ownerId) {
    Battle battle = battleOf(attackers, sideOfCity(world, upToDate(world, ownerId)));
    decide(world, battle, fightersOf(world, battle.defenders));
    tellBattle(world, battle);
    if (battle.attackers.outcome.won()) {
        plunder(world, battle);
        // The guests are sent off before a possible relocation, while the city is still at the
        // place they defended.
        retreat(world, battle.defenders);
        if (battle.place.isForbidden()) {
            relocateCity(world, upToDate(world, ownerId));
            // Read again after the move, because the report needs the new position.
            battle.banishedTo = cityOf(*world.findPlayer(ownerId));
        }
    }
    retreat(world, battle.attackers);
    // The report comes last, when spoils and a banishment have been entered in the battle.
    reportBattle(world, battle);
}

void fightForPlace(World& world, const std::vector<Leg>& attackers, std::vector<Leg> holders, void (*stay)(World&, const Leg&)) {
    // Legs with a commander move to the front, and the order is kept otherwise: A without, B and C
    // with one become B, C, A. The first place is the one sideOfCity gives to the owner.
    std::ranges::stable_partition(holders, hasCommander);
    Battle battle = battleOf(attackers, sideOf(holders));
    decide(world, battle, fightersOf(world, battle.defenders));
    tellBattle(world, battle);
    retreat(world, battle.losers());
    if (battle.attackers.outcome.won())
        for (const Army& army : battle.attackers.armies) stay(world, *army.leg);
    reportBattle(world, battle);
}

// Compares strengths without taking or booking losses. Forces of 300 against 200 give 1.5, so
// values above 1 favor the attacker.
double forceAgainstCity(World& world, const Leg& attacker, int64_t ownerId) {
    auto attackers = fightersOf(world, sideOf({attacker}));
    auto defenders = fightersOf(world, sideOfCity(world, upToDate(world, ownerId)));
    return getForce(attackers, defenders) / getForce(defenders, attackers);
}

void fightRebel(World& world, const Leg& attacker, int rebelId) {
    const Rebel& rebel = information.at(rebelId);
    BuffSums buffs;
    // Rebels have no player whose buffs could be looked up, so theirs come from their table row,
    // where either of the two may be empty.
    for (const BuffValue& buff : {rebel.Buff_1, rebel.Buff_2})
        if (!buff.empty()) buffs.add(BuffDescIdConfig::troopAndTrapAbility, buff);
    std::vector<Fighters> rebels;
    enlist(rebels, troopConfig, rebel.troops, buffs);

    // The defender gets a copy of the troops in the table and no user id. Losses touch just this
    // copy, so the next fight starts with full numbers again.
    Battle battle = battleOf({attacker}, Side{{Army{.troops = rebel.troops}}});
    decide(world, battle, rebels);
    tellBattle(world, battle);
    retreat(world, battle.attackers);
    std::vector<Amount> items;
    if (battle.attackers.outcome.won()) {
        Player& player = upToDate(world, attacker.user_id());
        giveAndNotify(world, player, items = rewardsFor(world, rebel));
        // The rebel leaves the map if it was beaten; after a defeat of the attacker it stays, and
        // the report goes out without items.
        removeRebel(world, battle.place);
        tellDeed(world, player, {Deed::beatRebel, rebelId, 1, rebel.level});
    }
    reportRebelBattle(world, battle, rebelId, items);
}

}  // namespace server
