// What happens when a leg ends. Its target is checked as it is then, not as it was when the march set out.
#include <algorithm>

#include "proto/push.pb.h"
#include "rules/Commander.h"
#include "rules/MapTables.h"
#include "server/Alliance.h"
#include "server/Buffs.h"
#include "server/Deeds.h"
#include "server/Kingdom.h"
#include "server/Map.h"
#include "server/Rewards.h"
#include "server/Stocks.h"
#include "server/march/Fight.h"
#include "server/march/Garrison.h"
#include "server/march/Rally.h"
#include "server/march/Reports.h"

namespace server {

using namespace rules;

namespace {

constexpr int GOLD = 0;  // as a resource code

// Sends all the given legs home and mails each sender the same kind of message. The name in it is
// that of the target recorded on the leg, and foundInstead names whoever holds the place now, if
// the caller passes it.
void turnBack(World& world, const std::vector<Leg>& legs, int mail, const std::string& foundInstead = "") {
    for (const Leg& leg : legs) {
        goHome(world, leg);
        sendMail(world, leg.user_id(), mail, MailParameters{leg.target_player_info().name(), foundInstead}.at(leg.dest()));
    }
}

// Both players must exist, as they are used without a check. Callers therefore make sure first
// that somebody holds the place.
bool isFriend(const World& world, const Leg& leg, int64_t userId) {
    return leg.user_id() == userId || areAllies(*world.findPlayer(leg.user_id()), *world.findPlayer(userId));
}

// Gold has its own field in a Reward, so it is split off from the other resources. deliver uses
// this for the receiver and comeHome for the sender.
void unload(World& world, Player& player, const Leg& leg) {
    Reward cargo;
    for (auto [resource, num] : getCargo(leg)) {
        if (resource == GOLD) cargo.gold += num;
        else cargo.resources[resource] += double(num);
    }
    give(world, player, cargo);
}

// Puts everything the leg carries back into the city and then ends the march. The leg is still
// read after endMarch, so it must not be a reference into the player's list of marches; the
// arrivals timer passes a copy.
void comeHome(World& world, const Leg& leg) {
    Player& player = upToDate(world, leg.user_id());
    for (auto [kind, num] : getTroops(leg)) addTroops(player, kind, num);
    // A MARCH_RELEASE leg brings the commander home even if hasCommander is false for it.
    if (hasCommander(leg) || leg.march_type() == MARCH_RELEASE)
        player.mutable_game()->mutable_hero_syns()->set_hero_state(HERO_IN_HOME);
    unload(world, player, leg);
    const auto& materials = leg.material_info();
    // Ids and amounts are parallel lists, so whoever adds to one must add to the other, as
    // finishGathering does.
    for (int i = 0; i < materials.ids_size(); ++i) addMaterial(player, materials.ids(i), materials.num(i));
    endMarch(world, leg, Ending::arrived);

    // The rest concerns gatherers. Other marches, and occupiers who return with nothing, are done
    // here.
    if (leg.march_type() != MARCH_OCCUPY || getCargo(leg).empty()) return;
    for (auto [resource, num] : getCargo(leg)) tellDeed(world, player, {Deed::gathered, resource, num});
    reportGathering(world, leg);
}

// Takes the leg by value because it empties the cargo before the way home.
void deliver(World& world, Leg leg) {
    TileContent content = contentAt(world, leg.dest());
    bool isThere = content.kind == TileContent::city && content.userId == leg.target_user_id();
    // The order matters: isFriend needs an existing player, and content.userId is certain to name
    // one only if the city is there. On failure the cargo stays on the leg, so comeHome returns it
    // to the sender.
    if (!isThere || !isFriend(world, leg, content.userId)) {
        goHome(world, leg);
        return reportTransport(world, leg, MailKind::transportFailed);
    }
    unload(world, upToDate(world, content.userId), leg);
    tellResources(world, content.userId, getCargo(leg));
    for (auto [resource, num] : getCargo(leg))
        tellDeed(world, upToDate(world, leg.user_id()), {Deed::transported, resource, num});
    reportTransport(world, leg, MailKind::transportDelivered);
    reportTransport(world, leg, MailKind::transportReceived);
    // The reports above read the cargo, so it is cleared after them. If it stayed on the leg,
    // comeHome would give the sender the same goods that the receiver has just got.
    leg.clear_resource_info();
    goHome(world, leg);
}

// --- tiles

const ResourceTile& rowOf(const msg::MapResource& tile) { return *resourceTile(tile.type(), tile.level(), tile.category()); }

// Begins to gather on a tile. The speed and the largest amount stay the same until the end.
void beginGathering(World& world, const Leg& leg, Leg camp, msg::MapResource tile) {
    enum { ANY_RESOURCE, GOLD_ALONE };  // the resources that a gathering buff applies to
    const Player& player = *world.findPlayer(leg.user_id());
    BuffPool buffs = buffsOf(player);
    double faster = buffs.pair(BuffDescIdConfig::resGather, ANY_RESOURCE);
    // Gold benefits from both buffs, which add up: 0.2 for any resource and 0.1 for gold make the
    // speed 1.3 times the tile's own.
    if (tile.type() == GOLD) faster += buffs.pair(BuffDescIdConfig::resGather, GOLD_ALONE);

    auto& gathering = *camp.mutable_collect_info();
    gathering.set_resource_type(tile.type());
    // The limit is what the tile still has or what the troops can carry, whichever is less. A load
    // of 1000 at needLoad 5 is enough for 200, but a tile with 150 left gives 150.
    gathering.set_max_gather_num(std::min(tile.capacity(), loadOf(player, leg) / rowOf(tile).needLoad));
    gathering.set_gather_speed(rowOf(tile).gatherSpeed * (1 + faster));
    gathering.set_gather_time(camp.start_time());
    tile.set_owner_id(leg.user_id());
    // The march must go on as a camp before the tile is recorded, because the tile stores the id
    // of the leg that goOn returns. occupy finds the defender through this id, and freeTiles frees
    // the tile if no such march exists.
    tile.set_march_id(goOn(world, leg, camp).march_id());
    changeResource(world, tile);
}

// Adds a possible find of material to the leg and sends it home.
void finishGathering(World& world, Leg leg) {
    TileContent content = contentAt(world, leg.src());
    const ResourceTile& row = rowOf(content.tile);
    // The chance of a find is weight_1 out of both weights: with 3 and 1 it is one in four. Rows
    // without materials are skipped before a random number is drawn.
    if (!row.material_1.empty() && world.random() * (row.weight_0 + row.weight_1) < row.weight_1) {
        // All entries of the list are equally likely, so a material listed twice comes up twice as
        // often.
        leg.mutable_material_info()->add_ids(row.material_1.at(size_t(world.random() * double(row.material_1.size()))));
        leg.mutable_material_info()->add_num(1);
    }
    goHome(world, leg);
}

// Gathers or camps on a free tile. A rescue goes home instead, and so does a gatherer who finds nothing left.
void settleOn(World& world, const Leg& leg) {
    if (leg.rescue()) return goHome(world, leg);
    // The tile is looked up afresh because this also runs as the follow-up of a fight in
    // fightForPlace, not just straight from occupy.
    TileContent content = contentAt(world, leg.dest());
    // checkOccupy sets collect_info when the target is a resource tile. Finding land now means
    // that the resource has been used up since the march set out.
    if (content.kind == TileContent::land && leg.has_collect_info()) {
        goHome(world, leg);
        return reportNothingLeft(world, leg);
    }
    // The camp begins where the march ended: its src is the tile, which is where contentAt looks
    // for camps. It has no destination or target of its own, so those of the march are cleared.
    Leg camp = nextLeg(world, leg, content.kind == TileContent::resource ? MARCH_ENCAMP_RESOURCE : MARCH_ENCAMP_MAP, leg.dest());
    camp.clear_dest();
    camp.clear_target_user_id();
    camp.clear_target_player_info();
    if (content.kind == TileContent::resource) beginGathering(world, leg, camp, content.tile);
    else goOn(world, leg, camp);
}

// Takes a free tile, or fights for it if the target player holds it. Otherwise turns back, such as when the target player has
// left a tile without resources.
void occupy(World& world, const Leg& leg) {
    TileContent content = contentAt(world, leg.dest());
    std::string holder = content.userId ? nameOf(*world.findPlayer(content.userId)) : "";
    // Cities, rebels, lakes and the headquarters can't be occupied, even if the tile was free when
    // the march set out.
    if (content.kind != TileContent::land && content.kind != TileContent::resource && content.kind != TileContent::camp)
        return turnBack(world, {leg}, MailKind::battleFailed, holder);
    // The mail names the holder when it is the player's own tile, and leaves the name out for an
    // ally's.
    if (content.userId && isFriend(world, leg, content.userId))
        return turnBack(world, {leg}, MailKind::tileHeldByAlly, content.userId == leg.user_id() ? holder : "");
    // A held tile must be held by the player the march was sent against. A free resource tile is
    // welcome in any case, but free land just when no target was named: a march against a camp
    // that has left turns back.
    bool isMeant =
        content.userId ? content.userId == leg.target_user_id() : content.kind == TileContent::resource || !leg.target_user_id();
    if (!isMeant) return turnBack(world, {leg}, MailKind::battleFailed, holder);
    // The defender is the one march that the tile or camp names. It must exist, since value()
    // throws otherwise.
    if (content.userId) return fightForPlace(world, {leg}, {findLeg(world, content.marchId).value()}, settleOn);
    settleOn(world, leg);
    // Uses the content from before settleOn, which has changed the tile by now.
    bool camps = content.kind == TileContent::land && !leg.has_collect_info();
    if (camps) sendMail(world, leg.user_id(), MailKind::tileOccupied, MailParameters{}.at(leg.dest()));
}

// --- attacks

void conquer(World& world, const Leg& leg) {
    // Runs for each leg that gets in. In a rally the first leg takes the headquarters for the
    // alliance; the following ones find it already theirs and are just stationed there.
    const Player& conqueror = *world.findPlayer(leg.user_id());
    int area = leg.dest().d();
    if (headquartersOf(world, area).allianceId != allianceOf(conqueror)) {
        takeHeadquarters(world, area, conqueror);
        headquartersChanged(world, area);
    }
    station(world, leg);
}

void attackHeadquarters(World& world, const std::vector<Leg>& legs) {
    const Leg& leader = legs.front();
    Headquarters headquarters = headquartersOf(world, leader.dest().d());
    int64_t allianceId = allianceOf(*world.findPlayer(leader.user_id()));
    // aim stored the holder of the headquarters on the leg at departure. An alliance there means
    // that they were held at that time, which decides between the two mails about a truce.
    bool wasContested = leader.target_player_info().alliance_id();
    // Must come before the comparison of alliances below: a player without an alliance has id 0,
    // which would match headquarters that nobody holds.
    if (!allianceId) return turnBack(world, legs, MailKind::headquartersNeedsAlliance);
    if (headquarters.phase == KingDomState::TRUCE)
        return turnBack(world, legs, wasContested ? MailKind::headquartersContestOver : MailKind::headquartersProtected);
    if (headquarters.allianceId == allianceId) return turnBack(world, legs, MailKind::headquartersOurs);

    std::vector<Leg> garrison = Garrison::ofHeadquarters(world, leader.dest().d()).stationed;
    // With defenders present, conquer is handed to the fight as its follow-up. An empty
    // headquarters is taken without one.
    if (!garrison.empty()) return fightForPlace(world, legs, garrison, conquer);
    for (const Leg& leg : legs) conquer(world, leg);
}

void attack(World& world, const Leg& leader) {
    bool rallied = leadsRally(leader);
    // A rally fights with all its legs, and a single attack with its own. They are gathered before
    // finishRally, so the list does not depend on what that leaves behind.
    std::vector<Leg> legs = rallied ? rallyLegs(world, leader.user_id()) : std::vector{leader};
    if (rallied) finishRally(world, leader);
    if (isToHeadquarters(leader)) return attackHeadquarters(world, legs);

    TileContent content = contentAt(world, leader.dest());
    // A city that has moved away, or another player's city in its place, is not attacked. This
    // check also guarantees that the player looked up in the next ones exists.
    if (content.kind != TileContent::city || content.userId != leader.target_user_id())
        return turnBack(world, legs, MailKind::battleFailed);
    if (isFriend(world, leader, content.userId)) return turnBack(world, legs, MailKind::targetAllied);
    if (hasShield(upToDate(world, content.userId)))
        return turnBack(world, legs, rallied ? MailKind::rallyTargetInTruce : MailKind::targetInTruce);
    fightForCity(world, legs, content.userId);
}

void attackRebel(World& world, const Leg& leg) {
    TileContent content = contentAt(world, leg.dest());
    if (content.kind == TileContent::rebel) fightRebel(world, leg, content.rebelId);
    else turnBack(world, {leg}, MailKind::rebelGone);
}

void arrive(World& world, const Leg& leg) {
    // Legs on the way home can keep the type of their march, as comeHome shows by testing for
    // MARCH_OCCUPY. They must be caught before the switch, or they would act on their target
    // again.
    if (leg.is_back()) return comeHome(world, leg);
    switch (leg.march_type()) {
        case MARCH_OCCUPY:
            return occupy(world, leg);
        case MARCH_RESOURCE_HELP:
            return deliver(world, leg);
        case MARCH_SCOUT:
            goHome(world, leg);
            return reportScouting(world, leg);
        case MARCH_REINFORCE:
            return station(world, leg);
        case MARCH_MONSTER_ATTACK:
            return attackRebel(world, leg);
        case MARCH_RALLY:
            return arriveAtRally(world, leg);
        case MARCH_ENCAMP_RESOURCE:
            return finishGathering(world, leg);
        case MARCH_ENCAMP_RALLY:
            return setOff(world, leg);
        // Attacks by single players and by rallies both end up here; attack tells them apart with
        // leadsRally.
        default:
            return attack(world, leg);
    }
}

// Returns the leg that ends next. Troops that wait or march in another player's rally are left out: they follow its leader.
const Leg* nextToEnd(const Player& player) {
    const Leg* next = nullptr;
    for (const Leg& leg : player.game().troop_info().march_info()) {
        // A MARCH_RALLY leg is still on its way to the leader, so it ends at its own time although
        // it belongs to a rally.
        bool follows = isInRally(leg) && !leadsRally(leg) && leg.march_type() != MARCH_RALLY;
        // Legs without an end time are passed over. Of two that end together, the one earlier in
        // the list goes first.
        if (!follows && getEndTime(leg) && (!next || getEndTime(leg) < getEndTime(*next))) next = &leg;
    }
    return next;
}

// The first function gives the time when the player's next leg ends, or 0 if none will; the second
// handles that leg. Both use nextToEnd, so they agree on which leg is meant.
const Timer arrivals{[](const Player& player) {
                         const Leg* leg = nextToEnd(player);
                         return leg ? double(*getEndTime(*leg)) : 0;
                     },
                     [](World& world, Player& player) {
                         // This is a copy, because handling the arrival changes the list that
                         // nextToEnd points into.
                         Leg leg = *nextToEnd(player);
                         // A leg due at 100 is handled normally at 100.4, but at 102 an outward
                         // leg gives up its target and goes home or leaves its rally. Thus a
                         // target that keeps failing can't hold up the player's other marches. A
                         // leg that is already returning has no other way out and is tried again.
                         bool hasFailed = world.now() > double(*getEndTime(leg)) + 1;  // only retries come this late
                         if (!hasFailed || leg.is_back()) arrive(world, leg);
                         else isInRally(leg) ? leaveRally(world, leg) : goHome(world, leg);
                     }};

}  // namespace

}  // namespace server
