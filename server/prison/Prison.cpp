// Captured commanders: where they are held, and how their captivity ends.
#include "server/Prison.h"

#include <algorithm>
#include <istream>

#include "proto/push.pb.h"
#include "rules/Buildings.h"
#include "rules/Commander.h"
#include "rules/Constants.h"
#include "rules/Marches.h"
#include "rules/Prison.h"
#include "server/Battle.h"
#include "server/Buffs.h"
#include "server/Commander.h"
#include "server/Control.h"
#include "server/Deeds.h"
#include "server/Economy.h"
#include "server/Mail.h"
#include "server/Players.h"
#include "server/Stocks.h"
#include "server/march/Fight.h"
#include "server/march/Legs.h"
#include "state/prison.pb.h"

namespace server {

namespace {

using rules::BuffDescIdConfig;

// The list that can be changed; prisonersOf is for reading. openCell removes entries, so no
// reference to a record may be used after its prisoner has left.
msg::Rows<msg::PrisonHero>& cellsOf(Player& captor) { return *captor.MutableExtension(state::prison)->mutable_prisoner(); }

// Returns ids instead of references, so that callers can loop over the result while setFree or
// openCell removes records from the list.
std::vector<int64_t> ownersWhere(const Player& captor, const std::function<bool(const msg::PrisonHero&)>& which) {
    std::vector<int64_t> owners;
    for (const auto& prisoner : prisonersOf(captor))
        if (which(prisoner)) owners.push_back(prisoner.player_id());
    return owners;
}

std::vector<int64_t> ownersWith(const Player& captor, const Leg& escort) {
    return ownersWhere(captor, [&](auto& prisoner) { return prisoner.march_id() == escort.march_id(); });
}

// Sends the commander's whole current state along with the news, so it has to come after all
// changes to the commander.
void tellOwner(World& world, Player& owner, msg::UserNotifyMessageResp news = {}) {
    *news.mutable_hero_info() = commanderOf(owner);
    tellPlayer(world, idOf(owner), news);
}

// --- where prisoners are held

rules::PrisonStatus statusWith(const Leg* escort) {
    // No escort means that the prisoner is in the city. A leg on its way back gives PRISON_GOBACK
    // only if its march type escorts prisoners; with other types the prisoner counts as home
    // already. A leg that is still out is told apart by whether it camps on a resource.
    if (!escort) return rules::PRISON_HOME;
    if (escort->is_back()) return rules::escortsPrisoner(escort->march_type()) ? rules::PRISON_GOBACK : rules::PRISON_HOME;
    return escort->march_type() == rules::MARCH_ENCAMP_RESOURCE ? rules::PRISON_RESOURCE : rules::PRISON_ENCAMP;
}

// Records where a prisoner is held. Rescuers must go to the captor's city even while the escort is on its way there.
void keep(World& world, Player& captor, msg::PrisonHero& prisoner, const Leg* escort) {
    prisoner.set_status(statusWith(escort));
    prisoner.set_march_id(escort ? escort->march_id() : 0);
    // While the escort is still out, the place stays as it was, for instance the place of battle
    // that capture has entered.
    if (!escort || escort->is_back()) *prisoner.mutable_world_postion() = cityOf(captor).point();
    Player& owner = upToDate(world, prisoner.player_id());
    // The commander carries a copy of the prisoner's status and place for the owner's client. Both
    // are set here together so that they stay equal to the record.
    commanderOf(owner).set_hero_captured_state(prisoner.status());
    *commanderOf(owner).mutable_capture_postion() = prisoner.world_postion();
    tellOwner(world, owner);
}

// Whether the prisoner is in the captor's city, or on the way there.
bool isForTheCity(const msg::PrisonHero& prisoner) {
    return prisoner.status() == rules::PRISON_HOME || prisoner.status() == rules::PRISON_GOBACK;
}

const OnLeg follow{[](World& world, const Leg& ended, const Leg* next) {
    // Prisoners are found by the id of the leg that has ended. keep then stores the id of the next
    // leg, by which they are found again when that one ends. Without a next leg they are recorded
    // as held in the city.
    for (int64_t ownerId : ownersWith(*world.findPlayer(ended.user_id()), ended)) {
        Player& captor = upToDate(world, ended.user_id());
        auto& prisoner = *findPrisoner(captor, ownerId);
        keep(world, captor, prisoner, next);
        if (!next) continue;  // the captor's client notices the arrival by itself
        msg::UserNotifyMessageResp news;
        auto& change = *news.add_prison_changes();
        change.set_capture_user_id(ownerId);
        change.set_march_id(prisoner.march_id());
        change.set_status(prisoner.status());
        tellPlayer(world, idOf(captor), news);
    }
}};

const OnChange moveWithTheCity{[](World& world, const Player* before, Player& captor) {
    // Runs on changes of the player, so it does nothing unless the city has moved. Prisoners still
    // with an escort are left to `follow`, which enters the city's place of that time when the
    // last leg ends.
    if (!before || cityOf(*before) == cityOf(captor)) return;
    for (int64_t ownerId : ownersWhere(captor, [](auto& prisoner) { return prisoner.status() == rules::PRISON_HOME; }))
        keep(world, captor, *findPrisoner(captor, ownerId), nullptr);
}};

// --- the capture

// Sets when the captor may first execute the prisoner, and when the prisoner is released. The commander of a small city is never
// executed.
void sentence(const World& world, const Player& captor, const Player& owner, msg::PrisonHero& prisoner) {
    // Reads the levels of commander and city from the record, so capture has to fill them in
    // first.
    const auto& times = rules::getPrisonTime(prisoner.hero_level());
    double sooner = rules::getEffect(rules::BUILDING_ID_PRISON, maxLevel(captor, rules::BUILDING_ID_PRISON)) +
                    buffsOf(captor).one(BuffDescIdConfig::reducePrisonerExecuteWaitingTime);
    // The captor's prison and buff shorten the wait for the execution, down to 0 at the least. The
    // owner's buff shortens the stay, but to no less than 1, so that the release is later than the
    // capture.
    auto wait = int64_t(std::max(0., times.executeWaitingTime - sooner));
    auto stay = int64_t(std::max(1., times.releaseTime - buffsOf(owner).one(BuffDescIdConfig::reduceCommanderCapturedTime)));
    // If execution is possible, the stay begins after the wait: from 1000, with a wait of 100 and
    // a stay of 500, execution is open from 1100 and release comes at 1600. Otherwise both times
    // are 1500, which leaves no time between them for an execution.
    bool mayDie = prisoner.city_level() >= rules::EXECUTION_CITY_LEVEL;
    prisoner.set_start_time(int64_t(world.now()));
    prisoner.set_to_execute_time(prisoner.start_time() + (mayDie ? wait : stay));
    prisoner.set_to_release_time(prisoner.to_execute_time() + (mayDie ? stay : 0));
}

// Fills in just the fields that may change during captivity; followOwner uses it for comparing as
// well as for updating. A commander whose id is not set is entered with id 1.
void identify(msg::PrisonHero& prisoner, const Player& owner) {
    const auto& hero = owner.game().hero_syns();
    prisoner.set_user_name(nameOf(owner));
    prisoner.set_alliance_abbr(owner.game().user_info().user_alliance_info().abbr());
    prisoner.set_hero_id(std::max(1, hero.hero_id()));
    prisoner.set_hero_name(hero.hero_name());
}

// Updates the prisoner's record when a name in it changes.
const OnChange followOwner{[](World& world, const Player* before, Player& owner) {
    const auto& hero = commanderOf(owner);
    if (!before || hero.hero_state() != rules::HERO_CAUGHT) return;
    // Compares two records that hold nothing but the fields from identify, so a field added there
    // is watched without a change here. If nothing differs, the captor is not touched.
    msg::PrisonHero former, present;
    identify(former, *before);
    identify(present, owner);
    if (former.SerializeAsString() == present.SerializeAsString()) return;
    Player* captor = world.editPlayer(hero.dest_player_id());
    if (auto* prisoner = captor ? findPrisoner(*captor, idOf(owner)) : nullptr) identify(*prisoner, owner);
}};

void capture(World& world, Player& captor, Player& owner, Place at, const Leg* escort) {
    auto& hero = commanderOf(owner);
    auto& prisoner = *cellsOf(captor).Add();
    prisoner.set_player_id(idOf(owner));
    identify(prisoner, owner);
    prisoner.set_city_level(maxLevel(owner, rules::BUILDING_ID_STRONG_HOLD));
    prisoner.set_hero_level(hero.level());
    *prisoner.mutable_world_postion() = at.point();
    sentence(world, captor, owner, prisoner);
    // A copy of the number of prisoners, which has to be set again whenever the list changes;
    // openCell does so on removal.
    captor.mutable_game()->set_prisonbean_size(prisonersOf(captor).size());
    // Whoever takes a prisoner loses the shield.
    removeShield(captor);

    hero.set_hero_state(rules::HERO_CAUGHT);
    hero.clear_hero_singele_equipment();
    hero.set_dest_player_id(idOf(captor));
    hero.set_capturedtime(prisoner.start_time());
    hero.set_to_execute_time(prisoner.to_execute_time());
    hero.set_to_release_time(prisoner.to_release_time());
    // Comes after the commander's state and times are set, because keep sends the commander to the
    // owner. It also completes the record with status and leg before the captor is sent a copy
    // below.
    keep(world, captor, prisoner, escort);

    msg::UserNotifyMessageResp news;
    *news.add_prison_hero() = prisoner;
    tellPlayer(world, idOf(captor), news);
    tellDeed(world, captor, {Deed::captured, 0, 1, hero.level()});
    tellDeed(world, owner, {Deed::wasCaptured});
}

const OnBattle fought{[](World& world, const Battle& battle) {
    // The first army of the winning side gets both the credit for freeing prisoners and the new
    // captive.
    const Army& winner = battle.winners().armies.front();
    for (const Army& beaten : battle.losers().armies) {
        const Player* captor = world.findPlayer(beaten.userId);
        // The losing side may include armies without a player, which hold nobody.
        if (!captor) continue;
        // An army beaten in the field loses the prisoners its own leg escorts. One beaten without
        // a leg was defending the city, and loses those held there and those on the way there.
        auto held = beaten.leg ? ownersWith(*captor, *beaten.leg) : ownersWhere(*captor, isForTheCity);
        for (int64_t ownerId : held) setFree(world, upToDate(world, beaten.userId), ownerId, winner.userId);
    }
    // The winner's leg becomes the escort. A winner who fought without a leg was at home, so the
    // prisoner is put into the city at once.
    if (battle.captive)
        capture(world, upToDate(world, winner.userId), upToDate(world, battle.captive), battle.place,
                winner.leg ? &*winner.leg : nullptr);
}};

// server capture CAPTOR OWNER: the owner's commander is held in the captor's city, as after a battle
const Command captureCommand{"capture", [](World& world, std::istream& words) -> std::string {
                                 int64_t captorId = 0, ownerId = 0;
                                 // An id that is missing or cannot be read becomes 0, and is then
                                 // looked up like any other.
                                 words >> captorId >> ownerId;
                                 if (!world.findPlayer(captorId) || !world.findPlayer(ownerId)) return "no such players";
                                 // capture overwrites the commander's state whatever it was, so a
                                 // commander who is on a march or caught already has to be turned
                                 // away here.
                                 if (world.findPlayer(ownerId)->game().hero_syns().hero_state() != rules::HERO_IN_HOME)
                                     return "the commander is not at home";
                                 Player& captor = upToDate(world, captorId);
                                 capture(world, captor, upToDate(world, ownerId), cityOf(captor), nullptr);
                                 return {};
                             }};

// --- release and execution

msg::PrisonHero openCell(Player& captor, int64_t ownerId) {
    auto& cells = cellsOf(captor);
    auto found = std::ranges::find(cells, ownerId, &msg::PrisonHero::player_id);
    // Thrown before anything has changed. setFree and execute both begin with openCell, so for a
    // commander who is not held they leave captor and owner as they were.
    if (found == cells.end()) throw std::logic_error("nobody holds the commander of " + std::to_string(ownerId));
    // Copied because erasing destroys the record, while callers still need its place, level and
    // names.
    msg::PrisonHero prisoner = *found;
    cells.erase(found);
    captor.mutable_game()->set_prisonbean_size(cells.size());
    return prisoner;
}

// Ends the captivity of a commander, and returns the bounty.
int64_t endCaptivity(msg::HeroInfo& hero, rules::HeroState state) {
    // The bounty is kept on the commander, and is read before it is cleared. The caller has to pay
    // out what is returned here, since nothing else still holds the amount.
    int64_t bounty = hero.money();
    hero.set_hero_state(state);
    hero.clear_money();
    hero.clear_dest_player_id();
    hero.clear_capture_postion();
    hero.clear_hero_captured_state();
    return bounty;
}

void payBounty(World& world, int64_t userId, int64_t cash) {
    // Without a bounty there is neither a change nor a message about resources.
    if (!cash) return;
    changeResources(upToDate(world, userId), {.cash = double(cash)});
    tellResources(world, userId, {{rules::RES_NUM::cash, cash}});
}

void thankRescuer(World& world, const Player& owner, Player& rescuer, int64_t bounty) {
    // Owners who free their own commander get the bounty back, and hear of it only if there was
    // one. Only for the commander of another player does a bounty count as earned.
    if (idOf(rescuer) == idOf(owner)) {
        if (bounty) sendMail(world, idOf(owner), MailKind::bountyRefunded);
    } else if (bounty) {
        sendMail(world, idOf(rescuer), MailKind::bountyForFreeing, {nameOf(owner), bounty});
        sendMail(world, idOf(owner), MailKind::commanderFreedForBounty, {nameOf(rescuer), bounty});
        tellDeed(world, rescuer, {Deed::earnedBounty, 0, bounty});
    } else {
        sendMail(world, idOf(owner), MailKind::commanderFreed, {nameOf(rescuer)});
    }
}

void remember(const World& world, Player& captor, const Player& owner, const msg::PrisonHero& dead) {
    auto& history = *captor.MutableExtension(state::prison)->mutable_executed();
    // The first entry is the oldest. It makes room before the new one is added, so the list does
    // not grow past its capacity: with room for 3, a b c becomes b c d.
    if (history.size() >= rules::constant(rules::Constant::executeListCapacity)) history.erase(history.begin());
    auto& entry = *history.Add();
    entry.set_alliance_name(owner.game().user_info().user_alliance_info().name());
    entry.set_hero_name(dead.hero_name());
    entry.set_hero_level(dead.hero_level());
    entry.set_hero_id(dead.hero_id());
    entry.set_behead_time(int64_t(world.now()));
}

// The earliest release among the captor's prisoners, or 0 if there are none. It works with
// releaseDue, which frees everyone whose time has come, including a release at exactly this
// moment.
double nextRelease(const Player& captor) {
    const auto& cells = prisonersOf(captor);
    return cells.empty() ? 0 : double(std::ranges::min_element(cells, {}, &msg::PrisonHero::to_release_time)->to_release_time());
}

void releaseDue(World& world, Player& captor) {
    // No rescuer is given, so a bounty goes back to the owner.
    for (int64_t ownerId : ownersWhere(captor, [&](auto& prisoner) { return double(prisoner.to_release_time()) <= world.now(); }))
        setFree(world, captor, ownerId);
}

const Timer releases{nextRelease, releaseDue};

// Removes prisoners whose owner no longer exists, and sends commanders home whom nobody holds.
const OnOpen mend{[](World& world) {
    // Repairs both directions of the link between captor and owner: records whose owner is gone
    // are removed, then commanders marked as caught are checked for a captor with a matching
    // record. Such a commander is at home at once, without the march that setFree starts.
    for (const auto& [id, player] : world.all()) {
        for (int64_t ownerId : ownersWhere(player, [&](auto& prisoner) { return !world.findPlayer(prisoner.player_id()); }))
            openCell(*world.editPlayer(id), ownerId);
        const auto& hero = player.game().hero_syns();
        if (hero.hero_state() != rules::HERO_CAUGHT) continue;
        const Player* captor = world.findPlayer(hero.dest_player_id());
        if (!captor || std::ranges::count(prisonersOf(*captor), id, &msg::PrisonHero::player_id) == 0)
            endCaptivity(commanderOf(*world.editPlayer(id)), rules::HERO_IN_HOME);
    }
}};

}  // namespace

const msg::Rows<msg::PrisonHero>& prisonersOf(const Player& captor) { return captor.GetExtension(state::prison).prisoner(); }

int bestPrisonerLevel(const Player& captor) {
    int level = 0;
    for (const auto& prisoner : prisonersOf(captor)) level = std::max(level, prisoner.hero_level());
    return level;
}

bool holdsBounty(const Player& captor) {
    return std::ranges::any_of(prisonersOf(captor), [](auto& prisoner) { return prisoner.bounty() > 0; });
}

// Null if this captor does not hold the commander. The pointer is good only until the record is
// removed.
msg::PrisonHero* findPrisoner(Player& captor, int64_t ownerId) {
    auto found = std::ranges::find(cellsOf(captor), ownerId, &msg::PrisonHero::player_id);
    return found == cellsOf(captor).end() ? nullptr : &*found;
}

// The commander leaves from the last recorded place of captivity and is on a march until home,
// hence HERO_MARCH. The bounty goes to the rescuer, or back to the owner if rescuerId is 0.
void setFree(World& world, Player& captor, int64_t ownerId, int64_t rescuerId) {
    msg::PrisonHero prisoner = openCell(captor, ownerId);
    Player& owner = upToDate(world, ownerId);
    int64_t bounty = endCaptivity(commanderOf(owner), rules::HERO_MARCH);
    tellOwner(world, owner);
    startRelease(world, owner, prisoner.world_postion());
    payBounty(world, rescuerId ? rescuerId : ownerId, bounty);
    if (rescuerId) thankRescuer(world, owner, upToDate(world, rescuerId), bounty);
}

// Does not look at to_execute_time, so it is for the caller to decide that the execution may take
// place. The bounty returns to the owner, as nobody has earned it.
void execute(World& world, Player& captor, int64_t ownerId) {
    msg::PrisonHero prisoner = openCell(captor, ownerId);
    Player& owner = upToDate(world, ownerId);
    payBounty(world, ownerId, endCaptivity(commanderOf(owner), rules::HERO_KILLED));
    commanderOf(owner).set_died_time(int64_t(world.now()));
    // Worked out after the commander has been marked as killed, so that the power reflects the new
    // state.
    owner.mutable_game()->mutable_user_info()->set_power(powerOf(owner));
    msg::UserNotifyMessageResp news;
    news.mutable_executed_player_info()->set_name(nameOf(captor));
    news.mutable_executed_player_info()->set_alliance_abbr(captor.game().user_info().user_alliance_info().abbr());
    tellOwner(world, owner, news);

    remember(world, captor, owner, prisoner);
    // Only a captor with a monument gets the blessing. How much longer it lasts depends on the
    // level the commander had when captured, taken from the copy of the record.
    if (std::ranges::count(captor.game().buildings(), rules::BUILDING_ID_MONUMENT, &msg::BuildingRecord::config_id))
        rules::lengthenBlessing(*captor.mutable_game()->mutable_memorial_buffer(),
                                rules::getPrisonTime(prisoner.hero_level()).executeBuffDuration, int64_t(world.now()));
    tellDeed(world, captor, {Deed::executed, 0, 1, prisoner.hero_level()});
    tellDeed(world, owner, {Deed::wasExecuted});
}

}  // namespace server
