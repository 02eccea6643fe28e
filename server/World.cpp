#include "server/World.h"

#include <google/protobuf/text_format.h>
#include <time.h>

#include <fstream>
#include <iostream>
#include <sstream>

#include "rules/Kingdoms.h"
#include "server/Beginner.h"
#include "server/Economy.h"

namespace server {

namespace {

std::vector<const Upkeep*>& upkeeps() {
    static std::vector<const Upkeep*> list;
    return list;
}

// Goes on evenly when somebody sets the clock of this machine, as the game's own does.
double deviceTime() {
    auto read = [](clockid_t clock) {
        timespec time{};
        ::clock_gettime(clock, &time);
        return double(time.tv_sec) + double(time.tv_nsec) * 1e-9;
    };
    static const double begun = read(CLOCK_REALTIME) - read(CLOCK_BOOTTIME);
    return begun + read(CLOCK_BOOTTIME);
}

}  // namespace

Upkeep::Upkeep(double (*due)(const Player&), void (*settle)(World&, Player&)) : due(due), settle(settle) {
    upkeeps().push_back(this);
}

World::World(const std::string& folder) : journal(folder) {
    journal.read([this](const state::Change& change) {
        for (const Player& player : change.players()) players[player.game().user_info().id()] = player;
        if (change.has_world()) shared = change.world();
    });
    for (auto& [id, player] : players) plan(id);
    // A new world begins in the summer of 2016, when the offers of the store are on sale.
    if (shared.has_clock()) difference = shared.clock();
    else setNow(1467374400);
}

// --- time

double World::now() const { return steered ? stopped : deviceTime() + difference; }

void World::setNow(double epoch) {
    stopped = epoch;
    difference = epoch - deviceTime();
    common().set_clock(difference);
    commit();
}

void World::steer() {
    stopped = now();
    steered = true;
}

void World::settle() {
    // The earliest first, so that what one player's event changes is there for the next.
    for (double until = now(); !moments.empty() && moments.begin()->first <= until;) {
        auto [moment, userId] = *moments.begin();
        Player& first = *player(userId);
        produce(first, moment);
        for (const Upkeep* upkeep : upkeeps())
            if (double due = upkeep->due(first); due > 0 && due <= moment) upkeep->settle(*this, first);
        commit();
    }
}

void World::pass(double seconds) {
    double end = now() + seconds;
    while (!moments.empty() && moments.begin()->first <= end) {
        stopped = std::max(stopped, moments.begin()->first);
        settle();
    }
    stopped = end;
}

void World::plan(int64_t userId) {
    if (auto old = planned.find(userId); old != planned.end()) {
        moments.erase({old->second, userId});
        planned.erase(old);
    }
    auto player = players.find(userId);
    if (player == players.end()) return;
    double next = 0;
    for (const Upkeep* upkeep : upkeeps())
        if (double due = upkeep->due(player->second); due > 0 && (next == 0 || due < next)) next = due;
    if (next == 0) return;
    planned[userId] = next;
    moments.insert({next, userId});
}

// --- changes

void World::touch(int64_t userId) {
    if (before.contains(userId)) return;
    auto found = players.find(userId);
    before[userId] = found == players.end() ? std::nullopt : std::optional(found->second);
}

Player* World::player(int64_t userId) {
    auto found = players.find(userId);
    if (found == players.end()) return nullptr;
    touch(userId);
    return &found->second;
}

state::World& World::common() {
    if (!sharedBefore) sharedBefore = shared;
    return shared;
}

void World::commit() {
    state::Change change;
    for (auto& [id, old] : before) {
        *change.add_players() = players[id];
        plan(id);
    }
    if (sharedBefore) *change.mutable_world() = shared;
    if (change.players_size() || change.has_world()) journal.write(change);
    before.clear();
    sharedBefore.reset();
    for (Push& push : std::exchange(pushes, {}))
        if (deliver) deliver(push.userId, push.notifyId, std::move(push.body));
    if (!journal.isLong()) return;
    state::Change everything;
    for (auto& [id, player] : players) *everything.add_players() = player;
    *everything.mutable_world() = shared;
    journal.restart(everything);
}

void World::rollBack() {
    for (auto& [id, old] : before) {
        if (old) players[id] = std::move(*old);
        else players.erase(id);
    }
    if (sharedBefore) shared = std::move(*sharedBefore);
    before.clear();
    sharedBefore.reset();
    pushes.clear();
}

void World::push(int64_t userId, int notifyId, const google::protobuf::MessageLite& message) {
    pushes.push_back({userId, notifyId, message.SerializeAsString()});
}

// --- players

int64_t World::newBuildingId() {
    common().set_last_building_id(shared.last_building_id() + 1);
    return shared.last_building_id();
}

int64_t World::newId(int kingdom) {
    int64_t id = kingdom * rules::USERS_OF_A_SERVER + 1;
    while (players.contains(id)) ++id;
    touch(id);
    return id;
}

Player& World::create() {
    int64_t id = newId(1);
    Player& player = players[id];
    player.mutable_game()->mutable_user_info()->set_id(id);
    beginner(player);
    complete(player);
    return player;
}

Player& World::move(int64_t userId, int kingdom) {
    int64_t id = newId(kingdom);
    Player& old = *player(userId);
    Player& moved = players[id] = old;
    old.clear_account();
    moved.mutable_game()->mutable_user_info()->set_id(id);
    moved.mutable_game()->mutable_user_info()->mutable_position()->set_d(kingdom);
    return moved;
}

// What follows from the rest of a player need not be written down.
void World::complete(Player& player) {
    auto& info = *player.mutable_game()->mutable_user_info();
    for (auto& building : *player.mutable_game()->mutable_buildings()) {
        if (!building.has_id()) building.set_id(newBuildingId());
        else if (building.id() > shared.last_building_id()) common().set_last_building_id(building.id());
    }
    if (!info.has_position()) info.mutable_position()->set_d(rules::getServerIdByUserId(info.id()));
    if (!info.has_power()) info.set_power(powerOf(player));
    if (!info.has_sync_time()) info.set_sync_time(int64_t(now()));
}

int64_t World::take(const Player& prepared) {
    int64_t id = prepared.game().user_info().id();
    if (!id) return 0;
    touch(id);
    Player& player = players[id];
    player.Clear();
    if (prepared.game().buildings().empty()) {  // has just come, and may differ from others in what the file says
        player.mutable_game()->mutable_user_info()->set_id(id);
        beginner(player);
    }
    player.MergeFrom(prepared);
    player.clear_others();
    player.clear_world();
    complete(player);
    for (const Player& other : prepared.others())
        if (!take(other)) return 0;
    return id;
}

int64_t World::load(const std::string& textFile) {
    std::stringstream text;
    text << std::ifstream(textFile).rdbuf();
    Player prepared;
    int64_t id = google::protobuf::TextFormat::ParseFromString(text.str(), &prepared) ? take(prepared) : 0;
    if (!id) {
        std::cerr << textFile << ": no player, or one without an id\n";
        rollBack();
        return 0;
    }
    if (prepared.has_world()) common().MergeFrom(prepared.world());
    commit();
    return id;
}

}  // namespace server
