/*
 * Keeps the score of each event window in an EventRun record and hands out its prizes. score()
 * finds or starts the record, adds the points to the player's entry and perhaps the alliance's,
 * pays the targets just reached and sorts the entries again. A timer later settles the record
 * twice: first it pays the ranks, relying on that order, and after a delay it erases the record.
 * Entries carry their own kingdom, because the rules of an event are looked up in the tables of
 * the entrant's kingdom.
 */
#include "server/events/Runs.h"

#include <algorithm>

#include "rules/Buildings.h"
#include "rules/Dates.h"
#include "server/Alliance.h"
#include "server/Mail.h"
#include "server/Players.h"
#include "server/Statistics.h"
#include "server/Stocks.h"
#include "server/quests/Quests.h"

namespace server {

using rules::EntrantKind, state::Entrant, state::EventRun;

namespace {

// Packs start, kind and event into one number: start 5000, kind 2 and event 7 give 5000207. Keys
// stay distinct as long as kinds are below 10 and event ids below 100.
int64_t keyOf(EventKind kind, const EventWindow& window) { return window.startTime * 1000 + kind * 100 + window.eventId; }

rules::Event eventOf(const EventRun& run, int kingdom) { return {EventKind(run.kind()), run.event_id(), eventTablesOf(kingdom)}; }
const auto& entrantsOf(const EventRun& run, EntrantKind entrants) {
    return entrants == EntrantKind::solo ? run.players() : run.alliances();
}

// Only entrants that have reached a target are ranked: a few points must not win for lack of competitors.
bool isRanked(const Entrant& entrant) { return entrant.targets_paid() > 0; }

// Takes the last row whose development the alliance's power reaches, so rows must rise in both
// number and development. An alliance below the first row still gets level 1.
int levelOfAlliance(const World& world, const Player& member) {
    int64_t power = allianceInfo(world, allianceOf(member)).power();
    int level = 1;
    for (const auto& [number, row] : eventTablesOf(kingdomOf(member)).tarAlliancePara)
        if (row.development <= power) level = number;
    return level;
}

// --- rewards

struct Letters {
    int target, rank;
};
Letters lettersOf(int kind, EntrantKind entrants) {
    using namespace MailKind;
    if (kind == HELL_EVENT) return {hellEventReward, hellEventRanking};
    if (kind == SOLO_EVENT) return {soloEventReward, soloEventRanking};
    if (kind == ALLIANCE_EVENT) return {allianceEventReward, allianceEventRanking};
    return entrants == EntrantKind::solo ? Letters{kingdomEventReward, kingdomEventRanking}
                                         : Letters{kingdomEventAllianceReward, kingdomEventAllianceRanking};
}

// Alliances receive the prize as gift chests and each member a letter; a player gets the items
// directly and a letter that lists them. An empty prize sends no letter either.
void pay(World& world, EntrantKind entrants, int64_t id, const rules::Prize& prize, int letter, MailParameters parameters = {}) {
    if (prize.empty()) return;
    if (entrants == EntrantKind::alliance) {
        for (const auto& [chest, count] : prize) giveAllianceGifts(world, id, chest, int(count));
        for (const Player* member : membersOf(world, id)) sendMail(world, idOf(*member), letter, parameters);
    } else if (Player* player = world.editPlayer(id)) {
        std::vector<rules::Bean> items;
        for (const auto& [item, count] : prize) items.push_back({rules::Bean::item, item, count});
        giveRewards(world, *player, items);
        sendMail(world, id, letter, parameters.rewards(prize));
    }
}

void payTargets(World& world, const EventRun& run, EntrantKind entrants, Entrant& entrant) {
    auto targets = eventOf(run, entrant.kingdom()).targets(entrants, entrant.level());
    // One gain can pass several targets: with targets at 100, 500 and 2000, 600 points pay the
    // first two and leave targets_paid at 2. The next call goes on from there, so no target is
    // paid twice.
    for (int next = entrant.targets_paid(); next < int(targets.size()) && targets[next].points <= entrant.points(); ++next) {
        entrant.set_targets_paid(next + 1);
        pay(world, entrants, entrant.id(), targets[next].prize, lettersOf(run.kind(), entrants).target);
    }
}

void payRanks(World& world, const EventRun& run) {
    for (EntrantKind entrants : {EntrantKind::solo, EntrantKind::alliance}) {
        std::map<int, int> betterAtHome;  // by kingdom
        // The entries are already sorted by points, so counting them gives the ranks. For entrants
        // of kingdoms 1, 2 and 1 the overall ranks are 1, 2, 3 and those at home 1, 1, 2. Equal
        // points still get different ranks.
        for (int better = 0; const Entrant& entrant : entrantsOf(run, entrants)) {
            if (!isRanked(entrant)) continue;
            rules::Event event = eventOf(run, entrant.kingdom());
            int overall = ++better, atHome = ++betterAtHome[entrant.kingdom()];
            int rank = event.row().of(entrants).global() ? overall : atHome;
            // Players have entries even in events for alliances only, so this check keeps them
            // from being paid there.
            if (event.row().has(entrants))
                pay(world, entrants, entrant.id(), event.prizeOfRank(entrants, rank), lettersOf(run.kind(), entrants).rank,
                    {rank});
        }
    }
}

// Returns how many seconds scores are kept after the event: more than any pause between two events of this kind.
int64_t keptFor(const EventRun& run) { return (run.kind() == KINGDOM_EVENT ? 28 : 2) * rules::DAY; }

// Due twice: at the end of the event, and again once the ranks are paid and the scores have been
// kept long enough.
double due(const EventRun& run) { return double(run.end_time() + (run.ranks_paid() ? keptFor(run) : 0)); }

void settle(World& world, int64_t id) {
    auto& run = world.edit<EventRun>(id);
    if (run.ranks_paid()) return world.erase<EventRun>(id);
    // Set before paying, so that score() refuses points that the prizes themselves might bring.
    run.set_ranks_paid(true);
    payRanks(world, run);
}
const RecordTimer endOfEvents{due, settle};

// --- scoring

void addPoints(World& world, EventRun& run, EntrantKind entrants, const Player& player, int64_t points) {
    // Works on a copy, which payTargets also changes; both the points and targets_paid reach the
    // record only when the copy is stored below.
    Entrant entrant = standingOf(world, run, entrants, player);
    entrant.set_points(entrant.points() + points);
    // Splits a player's points by the alliance they belonged to when earning them, so a later
    // change of alliance does not move old points.
    if (entrants == EntrantKind::solo) (*entrant.mutable_contributed())[allianceOf(player)] += points;
    const auto& info = player.game().user_info();
    entrant.set_name(entrants == EntrantKind::solo ? info.name() : info.user_alliance_info().name());
    entrant.set_abbr(info.user_alliance_info().abbr());
    payTargets(world, run, entrants, entrant);

    auto& all = entrants == EntrantKind::solo ? *run.mutable_players() : *run.mutable_alliances();
    auto found = std::ranges::find(all, entrant.id(), &Entrant::id);
    *(found == all.end() ? all.Add() : &*found) = entrant;
    // A stable sort leaves an entrant who draws level behind the one who had those points first.
    std::stable_sort(all.begin(), all.end(), [](const Entrant& a, const Entrant& b) { return a.points() > b.points(); });
}

// Players who move keep their points, and compete in the new kingdom if it holds the event.
const OnMove pointsFollow{[](World& world, Player& was, Player& is) {
    for (auto [id, run] : world.each<EventRun>()) {
        auto scored = std::ranges::find(run->players(), idOf(was), &Entrant::id);
        if (scored == run->players().end()) continue;
        // Only the id and perhaps the kingdom change; points, level and paid targets stay, so a
        // move earns no target again. Entries of alliances are not touched.
        Entrant& entrant = *world.edit<EventRun>(id).mutable_players(int(scored - run->players().begin()));
        entrant.set_id(idOf(is));
        if (eventOf(*run, kingdomOf(is))) entrant.set_kingdom(kingdomOf(is));
    }
}};

}  // namespace

const EventRun& runOf(const World& world, EventKind kind, const EventWindow& window) {
    const auto run = world.find<EventRun>(keyOf(kind, window));
    return run ? *run : EventRun::default_instance();
}

// Returns a copy, so changes to it do not reach the run. The level is set only in a new entry:
// once stored, it stays as it was at the first points, and the targets do not shift when the
// stronghold or alliance grows.
Entrant standingOf(const World& world, const EventRun& run, EntrantKind entrants, const Player& player) {
    int64_t id = entrants == EntrantKind::solo ? idOf(player) : allianceOf(player);
    for (const Entrant& entrant : entrantsOf(run, entrants))
        if (entrant.id() == id) return entrant;
    Entrant entrant;
    entrant.set_id(id);
    entrant.set_kingdom(kingdomOf(player));
    entrant.set_level(entrants == EntrantKind::solo ? std::max(1, maxLevel(player, rules::BUILDING_ID_STRONG_HOLD))
                                                    : levelOfAlliance(world, player));
    return entrant;
}

// The pointers lead into the run, so use them before it changes. In a global ranking entrants of
// other kingdoms appear too.
std::vector<const Entrant*> boardOf(const EventRun& run, EntrantKind entrants, int kingdom) {
    std::vector<const Entrant*> board;
    rules::Event event = eventOf(run, kingdom);
    if (!event || !event.row().has(entrants)) return board;
    for (const Entrant& entrant : entrantsOf(run, entrants))
        if (isRanked(entrant) && (event.row().of(entrants).global() || entrant.kingdom() == kingdom)) board.push_back(&entrant);
    return board;
}

void score(World& world, Player& player, EventKind kind, const EventWindow& window, int64_t points) {
    auto& run = world.edit<EventRun>(keyOf(kind, window));
    // Points that arrive after the ranks are paid are dropped, as they could no longer change a
    // prize.
    if (run.ranks_paid()) return;
    run.set_kind(kind);
    run.set_event_id(window.eventId);
    run.set_end_time(std::max(run.end_time(), window.endTime));

    constexpr int questSubjects[] = {3, 2, 1, 4};  // for kingdom, alliance, solo and hell events
    // No points yet means that this is the player's first gain in this run, so taking part counts
    // once. It must be checked before addPoints.
    if (!standingOf(world, run, EntrantKind::solo, player).points()) {
        countForQuests(player, rules::Goal::eventParticipated, questSubjects[kind - KINGDOM_EVENT]);
        countStatistic(player, "SOLO_EVENT_PARTICIPATED");
    }
    // The player's entry grows even if only alliances compete; it records what each member
    // contributed.
    addPoints(world, run, EntrantKind::solo, player, points);
    if (allianceOf(player) && eventOf(run, kingdomOf(player)).row().has(EntrantKind::alliance))
        addPoints(world, run, EntrantKind::alliance, player, points);
}

}  // namespace server
