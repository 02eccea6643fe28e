/*
 * Keeps the world in memory and saves it change by change. Whatever is fetched for editing is
 * first copied to `before`, `recordsBefore` or `sharedBefore`; these copies tell `commit` what to
 * write and plan anew, and `rollBack` what to restore. `settle` takes the earliest entry of
 * `moments`, runs its timer in a transaction of its own, and relies on the commit to plan the next
 * one. Pushes wait in a list until their change is saved.
 */
#include "server/World.h"

#include <iostream>
#include <stdexcept>
#include <utility>

#include "rules/Guide.h"
#include "rules/Kingdoms.h"
#include "rules/Random.h"
#include "server/Beginner.h"
#include "server/Economy.h"
#include "server/Fixture.h"
#include "server/storage/Storage.h"

namespace server {

namespace {

// The list is a static inside a function because timers register while global constants are being
// constructed, in no fixed order between source files. An event names its timer by the index here.
std::vector<const Timer*>& timers() {
    static std::vector<const Timer*> list;
    return list;
}

// Holds the timers of all record types together; `plan` picks those that match the key's type.
std::vector<const RecordTimer*>& recordTimers() {
    static std::vector<const RecordTimer*> list;
    return list;
}

constexpr std::string_view TYPE_PREFIX = "type.googleapis.com/";

// Parses a serialized message. Returns nullptr if this server does not know the type.
std::unique_ptr<google::protobuf::Message> unpack(const std::string& type, const std::string& bytes) {
    using namespace google::protobuf;
    const Descriptor* known = DescriptorPool::generated_pool()->FindMessageTypeByName(type);
    if (!known) return nullptr;
    std::unique_ptr<Message> message(MessageFactory::generated_factory()->GetPrototype(known)->New());
    message->ParseFromString(bytes);
    return message;
}

// Whether the player has moved to another kingdom. Until the next commit, only the id is left, which no other player gets.
bool hasLeft(const Player& player) { return !player.game().user_info().has_position(); }

}  // namespace

// The list keeps this address, so a timer must outlive every world and stay where it is.
Timer::Timer(double (*due)(const Player&), void (*settle)(World&, Player&)) : due(due), settle(settle) {
    timers().push_back(this);
}

void RecordTimer::enter() { recordTimers().push_back(this); }

World::World(const std::string& folder) : storage(std::make_unique<Storage>(folder)) {
    for (const Row& row : storage->read()) {
        if (row.type == Player::descriptor()->full_name()) players[row.id].ParseFromString(row.message);
        else if (row.type == state::World::descriptor()->full_name()) shared.ParseFromString(row.message);
        else if (Record record = unpack(row.type, row.message)) records[{row.type, row.id}] = std::move(record);
    }
    // Nothing has been touched yet, so no commit would plan the events of what was just loaded.
    for (auto& [id, player] : players) plan({"", id});
    for (auto& [key, record] : records) plan(key);
    // A new world begins in the summer of 2016, when the offers of the store are on sale.
    if (shared.has_moment()) clock.restore(shared);
    else setNow(1467374400);
    // If a listener throws, its changes are undone and reported, and the world opens nevertheless.
    transaction("opening the world", [this] {
        OnOpen::tell(*this);
        return true;
    });
}

// Saves the clock, even if nothing has changed.
World::~World() {
    // Drops what an unfinished request has left, which the next commit would otherwise save.
    rollBack();
    transaction("the end", [this] {
        // Called for its side effect: it sets `sharedBefore`, without which `write` returns early
        // if no row has changed.
        common();
        return true;
    });
}

// --- time

double World::now() const { return settling ? *settling : clock.now(); }

// Commits everything else that is pending, too, and throws if it cannot be saved.
void World::setNow(double epoch) {
    clock.set(epoch);
    common();
    commit();
}

void World::useManualClock() { clock.useManualClock(); }

bool World::hasSlept() const {
    constexpr double BUSY = 30;  // seconds; an event this late has waited for a sleeping computer or a stopped server
    // For an event planned for 1000, a `settle` that began at 1030 is still on time, and one at
    // 1031 is late.
    return settling && wakes - *settling > BUSY;
}

bool World::settle() {
    // An event has called this function. The outer loop will reach whatever is due.
    if (settling) return true;
    // Handles the earliest event first, so that later ones see its changes.
    constexpr int ENDLESS = 1000;
    constexpr double LATER = 3600;
    // Counts by time and event together, so a timer that moves on to a later time starts again
    // from 1. Only one that stays due at the same moment reaches the limit.
    std::map<std::pair<double, Event>, int> turns;
    // `until` is fixed at the start: what becomes due while the loop runs waits for the next call.
    for (double until = wakes = now(); !moments.empty() && moments.begin()->first <= until;) {
        // A copy, since planning during the commit erases this entry from `moments`.
        auto first = *moments.begin();
        const auto& [moment, event] = first;
        settling = moment;
        // `transaction` returns false for a faulty event as well as for a failed disk; this
        // counter tells them apart.
        int refusals = storage->refusals();
        bool happened = transaction("event of " + event.first.first + " " + std::to_string(event.first.second), [&] {
            if (++turns[first] > ENDLESS) throw std::logic_error("it is due again and again");
            // Must be gone before the commit plans this timer again, or `plan` would hold the next
            // event back to the old retry time.
            postponed.erase(event);
            happen(event, moment);
            return true;
        });
        settling.reset();
        if (happened) continue;
        // The failed commit has not reached its planning, so the event is still in `moments` and
        // the next call tries it again.
        if (storage->refusals() != refusals) return false;  // the disk has failed: later events must wait
        // Puts a faulty event off by an hour, so that it does not block the others: if this call
        // began at 5000, it is tried again at 8600.
        postponed[event] = until + LATER;
        plan(event.first);
    }
    return true;
}

void World::happen(const Event& event, double moment) {
    const auto& [key, number] = event;
    auto isDue = [moment](double due) { return due > 0 && due <= moment; };
    if (key.first.empty()) {
        Player& first = *editPlayer(key.second);
        // Brings production up to this moment before the timer changes anything. As this may alter
        // the player, `due` is asked again below.
        produce(first, moment);
        if (const Timer& timer = *timers()[number]; isDue(timer.due(first))) timer.settle(*this, first);
        return;
    }
    // Needed even if the timer has nothing to do: the commit plans only what was touched, and an
    // outdated event would otherwise stay first in `moments`.
    touch(key);
    const RecordTimer& timer = *recordTimers()[number];
    if (auto record = records.find(key); record != records.end() && isDue(timer.due(*record->second)))
        timer.settle(*this, key.second);
}

void World::advance(double seconds) {
    double end = now() + seconds;
    while (!moments.empty() && moments.begin()->first <= end) {
        // Steps from event to event: from 100, advancing by 50 with events at 120 and 140 stops at
        // both and ends at 150. `max` keeps an overdue event from turning the clock back.
        clock.set(std::max(now(), moments.begin()->first));
        if (!settle()) break;
    }
    clock.set(end);
}

// Plans all timers of a player or record anew. If it no longer exists, the time is 0, which just
// removes the old events.
void World::plan(const Key& key) {
    if (key.first.empty()) {
        auto found = players.find(key.second);
        for (size_t i = 0; i < timers().size(); ++i)
            plan({key, i}, [&] { return found == players.end() ? 0 : timers()[i]->due(found->second); });
        return;
    }
    auto found = records.find(key);
    for (size_t i = 0; i < recordTimers().size(); ++i)
        if (recordTimers()[i]->type()->full_name() == key.first)
            plan({key, i}, [&] { return found == records.end() ? 0 : recordTimers()[i]->due(*found->second); });
}

void World::plan(const Event& event, const std::function<double()>& due) {
    // `planned` and `moments` must change together: an entry of `moments` can be found only by its
    // old time, which `planned` knows.
    if (auto old = planned.find(event); old != planned.end()) {
        moments.erase({old->second, event});
        planned.erase(old);
    }
    double next = 0;
    try {
        next = due();
    } catch (const std::exception& error) {  // damaged data: no event is planned
        std::cerr << "plan of " << event.first.first << " " << event.first.second << ": " << error.what() << "\n";
    }
    if (next <= 0) return;
    if (auto later = postponed.find(event); later != postponed.end()) next = std::max(next, later->second);
    planned[event] = next;
    moments.insert({next, event});
}

// --- changes

void World::touch(int64_t userId) {
    // Only the first copy counts, since a later one would already contain changes. An empty entry
    // marks a player who did not exist.
    if (before.contains(userId)) return;
    auto found = players.find(userId);
    before[userId] = found == players.end() ? std::nullopt : std::optional(found->second);
}

// Follows several moves: with 5 to 7 and 7 to 9, both 5 and 7 lead to 9. The entries must not form
// a circle, or this would never end.
int64_t World::idNow(int64_t userId) const {
    const auto& moved = shared.moved();
    for (auto next = moved.find(userId); next != moved.end(); next = moved.find(userId)) userId = next->second;
    return userId;
}

Found<Player> World::editPlayer(int64_t userId) {
    auto found = players.find(idNow(userId));
    if (found == players.end()) return {nullptr, userId};
    touch(found->first);
    return {&found->second, userId};
}

Found<const Player> World::findPlayer(int64_t userId) const {
    auto found = players.find(idNow(userId));
    return {found == players.end() ? nullptr : &found->second, userId};
}

void World::touch(const Key& key) {
    // A null pointer stays in the map if the record did not exist; `rollBack` then erases it.
    auto [old, isNew] = recordsBefore.try_emplace(key);
    auto found = records.find(key);
    if (!isNew || found == records.end()) return;
    old->second.reset(found->second->New());
    old->second->CopyFrom(*found->second);
}

// The result may point into `before`, so it is valid only until the next commit or rollback.
const Player& World::asBefore(const Player& player) const {
    auto found = before.find(player.game().user_info().id());
    return found != before.end() && found->second ? *found->second : player;
}

google::protobuf::Message& World::editRecord(const google::protobuf::Message& kind, int64_t id) {
    Key key{kind.GetDescriptor()->full_name(), id};
    // Must precede `records[key]`, which adds a null pointer for a new record; `touch` would take
    // that for an existing one and dereference it.
    touch(key);
    Record& record = records[key];
    if (!record) record.reset(kind.New());
    return *record;
}

void World::eraseRecord(const Key& key) {
    if (!records.contains(key)) return;
    touch(key);
    records.erase(key);
}

// The counters are part of the shared state, so a rollback takes numbers back, and they are given
// out again.
int64_t World::next(const std::string& counter) { return ++(*common().mutable_counters())[counter]; }

double World::random() { return rules::randomOf(seed(), uint64_t(next("chance"))); }

state::World& World::common() {
    if (!sharedBefore) sharedBefore = shared;
    return shared;
}

// The outer loop repeats until everyone in `before` has been told. If the listener for player 5
// edits player 3, the inner loop has already passed 3, and the next round tells it. Nobody is told
// twice, even if changed again later.
void World::commit() {
    // Listeners may change further players.
    for (std::set<int64_t> told; told.size() < before.size();)
        for (auto& [id, old] : before)
            if (told.insert(id).second) OnChange::tell(*this, old ? &*old : nullptr, players[id]);

    // Throws if saving fails. The copies are still there at this point, so the caller can roll
    // back; plans and pushes follow only after success.
    write();
    for (auto& [id, old] : before) {
        // The row has just been written as erased. The player goes before `plan`, which then
        // removes their events.
        if (hasLeft(players[id])) players.erase(id);
        plan({"", id});
    }
    for (auto& [key, old] : recordsBefore) plan(key);
    before.clear();
    recordsBefore.clear();
    sharedBefore.reset();
    // The list is emptied first, so that a commit during `deliver` cannot send the same pushes
    // again.
    for (Push& push : std::exchange(pushes, {}))
        if (deliver) deliver(push.userId, push.notifyId, std::move(push.body));
}

// Writes the changes with clock and counters. These are written twice, since no world can be loaded without them.
void World::write() {
    std::vector<Row> rows;
    // A null message marks the row as erased.
    auto add = [&](const std::string& type, int64_t id, const google::protobuf::Message* message) {
        rows.push_back({type, id, message ? message->SerializeAsString() : "", !message});
    };
    for (auto& [id, old] : before) add(Player::descriptor()->full_name(), id, hasLeft(players[id]) ? nullptr : &players[id]);
    for (auto& [key, old] : recordsBefore) {
        auto found = records.find(key);
        add(key.first, key.second, found == records.end() ? nullptr : found->second.get());
    }
    if (rows.empty() && !sharedBefore) return;
    clock.save(shared);
    shared.set_changes(shared.changes() + 1);
    for (int twin : {0, 1}) add(shared.GetDescriptor()->full_name(), twin, &shared);
    storage->write(rows);
}

// The commit is inside the `try`, so a failed write is undone like a failed deed. Changes that
// were pending before the call share its fate.
bool World::transaction(const std::string& name, const std::function<bool()>& deed) {
    try {
        if (deed()) {
            commit();
            return true;
        }
    } catch (const Storage::Refused&) {  // already reported
    } catch (const std::exception& error) {
        std::cerr << name << ": " << error.what() << "\n";
    }
    rollBack();
    return false;
}

// Planned events need no undoing, because `commit` replaces them only after a successful write.
void World::rollBack() {
    for (auto& [id, old] : before) {
        if (old) players[id] = std::move(*old);
        else players.erase(id);
    }
    // No old copy means that the change created the record. One that was erased gets its copy back
    // as a new object, so earlier pointers to it stay invalid.
    for (auto& [key, old] : recordsBefore) {
        if (!old) records.erase(key);
        else if (Record& record = records[key]) record->CopyFrom(*old);  // in place, since callers may still hold a pointer to it
        else record = std::move(old);
    }
    if (sharedBefore) shared = std::move(*sharedBefore);
    before.clear();
    recordsBefore.clear();
    sharedBefore.reset();
    pushes.clear();
}

void World::push(int64_t userId, int notifyId, const google::protobuf::MessageLite& message) {
    // Serialized at once: the push shows the state at this call, not at the commit.
    pushes.push_back({userId, notifyId, message.SerializeAsString()});
}

// --- players

int64_t World::newBuildingId() {
    common().set_last_building_id(shared.last_building_id() + 1);
    return shared.last_building_id();
}

// Skips former ids, too, since lookups by them lead to players who have moved away.
int64_t World::newId(int kingdom) {
    int64_t id = kingdom * rules::USERS_OF_A_SERVER + 1;
    while (players.contains(id) || shared.moved().contains(id)) ++id;
    // Done while the id is still free, so that a rollback removes the new player.
    touch(id);
    return id;
}

Player& World::create(int kingdom) {
    int64_t id = newId(kingdom);
    Player& player = players[id];
    player.mutable_game()->mutable_user_info()->set_id(id);
    setUpNewPlayer(player);
    player.mutable_game()->mutable_user_info()->set_fresh_state(rules::TUTORIAL_NOT_STARTED);
    complete(player);
    OnArrival::tell(*this, player);
    return player;
}

Player& World::move(int64_t userId, int kingdom) {
    Player& old = *editPlayer(userId);
    // The caller may have used a former id; from here on the current one is needed.
    userId = old.game().user_info().id();
    // A player who returns to a kingdom gets their former id there, which old messages still name.
    int64_t id = 0;
    for (const auto& [was, is] : shared.moved())
        if (rules::getServerIdByUserId(was) == kingdom && idNow(was) == userId) id = was;
    // Without this, a return would close a circle: after a move from 5 to 7, the way back adds 7
    // to 5, and `idNow` would run for ever if 5 to 7 remained.
    if (id) common().mutable_moved()->erase(id);
    else id = newId(kingdom);
    touch(id);
    Player& moved = players[id] = old;
    // The copy above keeps the account, so it belongs to the moved player alone.
    old.clear_account();
    moved.mutable_game()->mutable_user_info()->set_id(id);
    moved.mutable_game()->mutable_user_info()->mutable_position()->set_d(kingdom);
    // Listeners need both players in full, so the old one is cleared afterwards. Until the entry
    // in `moved` is made, the old id still finds the old player.
    OnMove::tell(*this, old, moved);
    // Leaves no position, by which `hasLeft` recognizes the player at the next commit.
    old.Clear();
    old.mutable_game()->mutable_user_info()->set_id(userId);
    (*common().mutable_moved())[userId] = id;
    return moved;
}

// Fills in missing fields that can be computed, so that text files need not have them.
void World::complete(Player& player) {
    auto& info = *player.mutable_game()->mutable_user_info();
    for (auto& building : *player.mutable_game()->mutable_buildings()) {
        // A given id raises the last one: if that is 30 and a building has 40, the next new
        // building gets 41.
        if (!building.has_id()) building.set_id(newBuildingId());
        else if (building.id() > shared.last_building_id()) common().set_last_building_id(building.id());
    }
    // Not only for convenience: a player without a position would be taken for one who has left,
    // and erased at the commit.
    if (!info.has_position()) info.mutable_position()->set_d(rules::getServerIdByUserId(info.id()));
    if (!info.has_power()) info.set_power(powerOf(player));
    if (!info.has_sync_time()) info.set_sync_time(int64_t(now()));
}

int64_t World::take(const Player& prepared) {
    int64_t id = prepared.game().user_info().id();
    if (!id) throw std::runtime_error("a player has no id");
    touch(id);
    // The id gets a player of its own again, so it must no longer lead to another one.
    if (shared.moved().contains(id)) common().mutable_moved()->erase(id);
    Player& player = players[id];
    player.Clear();
    // A file may state only how a player differs from a new one.
    if (prepared.game().buildings().empty() || !prepared.game().user_info().has_name()) {
        player.mutable_game()->mutable_user_info()->set_id(id);
        setUpNewPlayer(player);
    }
    overlay(player, prepared);
    // `load` takes these into the world as separate entries, and they must not be saved again
    // inside the player.
    player.clear_others();
    player.clear_records();
    complete(player);
    return id;
}

int64_t World::load(const std::string& textFile) {
    try {
        Player prepared = readFixture(textFile);
        for (const auto& record : prepared.records()) {
            std::string type = record.value().type_url().substr(TYPE_PREFIX.size());
            auto message = unpack(type, record.value().value());
            if (!message) throw std::runtime_error("there are no records of the type " + type);
            editRecord(*message, record.id()).CopyFrom(*message);
        }
        // Everyone is taken in before the first arrival is told, so that listeners find all
        // players and records of the file. The first id is that of the file's main player.
        std::vector<int64_t> ids{take(prepared)};
        for (const Player& other : prepared.others()) ids.push_back(take(other));
        for (int64_t id : ids) OnArrival::tell(*this, *editPlayer(id));
        commit();
        return ids.front();
    } catch (const std::exception& error) {
        std::cerr << textFile << ": " << error.what() << "\n";
        // A file is loaded as a whole or not at all.
        rollBack();
        return 0;
    }
}

}  // namespace server
