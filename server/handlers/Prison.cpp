// Requests to list, release and execute prisoners, for bounties, and for the monument's list.
#include "server/Prison.h"

#include "proto/requests/Hero.h"
#include "proto/requests/Prison.h"
#include "rules/Buildings.h"
#include "rules/Commander.h"
#include "rules/Prison.h"
#include "server/Commander.h"
#include "server/Handler.h"
#include "server/Players.h"
#include "server/Stocks.h"
#include "state/prison.pb.h"

namespace server::prison {

namespace {

// Lists the prisoners of any player.
int list(World& world, Player&, const msg::getPrisonListRequest& req, msg::getPrisonListResponse& resp) {
    const Player* captor = world.findPlayer(req.user_id());
    if (!captor) return noSuchPlayer;
    *resp.mutable_prison_hero() = prisonersOf(*captor);
    return done;
}

// Gives null both for an unknown owner and for a prisoner whose status is not PRISON_HOME.
// `release` and `behead` therefore answer noSuchPrisoner in either case.
const msg::PrisonHero* inTheCity(Player& captor, int64_t ownerId) {
    const auto* prisoner = findPrisoner(captor, ownerId);
    return prisoner && prisoner->status() == rules::PRISON_HOME ? prisoner : nullptr;
}

int release(World& world, Player& player, const msg::ReleaseHeroRequest& req, msg::CommonResponse&) {
    if (!inTheCity(player, req.dest_user_id())) return noSuchPrisoner;
    setFree(world, player, req.dest_user_id());
    return done;
}

int behead(World& world, Player& player, const msg::BeheadHeroRequest& req, msg::CommonResponse&) {
    const auto* prisoner = inTheCity(player, req.dest_user_id());
    if (!prisoner) return noSuchPrisoner;
    // Both cities must be big enough, so the lower level counts: if EXECUTION_CITY_LEVEL were 10,
    // a prisoner of level 12 and a stronghold of level 9 would give 9, and be refused.
    if (std::min(prisoner->city_level(), maxLevel(player, rules::BUILDING_ID_STRONG_HOLD)) < rules::EXECUTION_CITY_LEVEL)
        return cityTooSmall;
    if (world.now() < double(prisoner->to_execute_time())) return tooEarly;
    execute(world, player, req.dest_user_id());
    return done;
}

// Here the player is the prisoner's owner, not the captor. The commander's `dest_player_id` leads
// to the captor, whose data holds the prisoner's record; without such a record there is nothing to
// put a bounty on.
int addBounty(World& world, Player& player, const msg::AddHeroReleaseRewardMoneyRequest& req, msg::CommonResponse&) {
    auto& hero = commanderOf(player);
    Player* captor = hero.hero_state() == rules::HERO_CAUGHT ? world.editPlayer(hero.dest_player_id()) : nullptr;
    auto* prisoner = captor ? findPrisoner(*captor, idOf(player)) : nullptr;
    if (!prisoner) return commanderCannot;
    // Must come before the payment, as a negative amount would turn the cost below into a gain.
    if (req.add_money() <= 0) return badRequest;
    if (!changeResources(player, {.cash = -double(req.add_money())})) return tooLittleCash;
    // Bounties add up, and the total is kept twice: with the owner's commander and in the captor's
    // record. After 500 and then 200, both say 700.
    hero.set_money(hero.money() + req.add_money());
    prisoner->set_bounty(hero.money());
    return done;
}

int history(World&, Player& player, const msg::CommonRequest&, msg::getMemorialInfo& resp) {
    *resp.mutable_memorial_bean() = player.GetExtension(state::prison).executed();
    return done;
}

const Handler answers[] = {
    {msg::REQUEST_PRISON_GET_LIST, list},       {msg::REQUEST_PRISON_RELEASE, release},
    {msg::REQUEST_COMMANDER_EXCUTE, behead},    {msg::REQUEST_COMMADER_BOUNTY, addBounty},
    {msg::REQUEST_ALTAR_EXECUTE_LIST, history},
};

}  // namespace

}  // namespace server::prison
