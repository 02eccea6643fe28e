#include "server/World.h"

#include <fcntl.h>
#include <google/protobuf/text_format.h>
#include <unistd.h>

#include <chrono>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <sstream>

#include "server/Beginner.h"
#include "server/Economy.h"

namespace server {

namespace {

constexpr int64_t FIRST_USER = (1 << 20) + 1;    // of the first kingdom

std::vector<const Upkeep*>& upkeeps() {
    static std::vector<const Upkeep*> list;
    return list;
}

double deviceTime() { return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count(); }

std::string content(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    std::stringstream text;
    text << file.rdbuf();
    return text.str();
}

double dueOf(const Player& player) {
    double next = 0;
    for (const Upkeep* upkeep : upkeeps())
        if (double due = upkeep->due(player); due > 0 && (next == 0 || due < next)) next = due;
    return next;
}

}  // namespace

Upkeep::Upkeep(double (*due)(const Player&), void (*settle)(World&, Player&)) : due(due), settle(settle) { upkeeps().push_back(this); }

World::World(std::string folder) : folder(std::move(folder)) {
    std::filesystem::create_directories(this->folder);
    common.ParseFromString(content(this->folder + "/world"));
    // A new world begins in the summer of 2016, when the offers of the store are on sale.
    if (common.has_clock()) difference = common.clock();
    else setNow(1467374400);
    for (auto& entry : std::filesystem::directory_iterator(this->folder)) {
        Player player;
        if (entry.path().extension() != ".player") continue;
        if (player.ParseFromString(content(entry.path().string()))) players[player.game().user_info().id()] = player;
        else std::cerr << entry.path().string() << ": damaged; this player is left out\n";
    }
}

// --- time

double World::now() const { return steered ? stopped : deviceTime() + difference; }

void World::setNow(double epoch) {
    if (steered) {
        stopped = epoch;
        return;
    }
    difference = epoch - deviceTime();
    common.set_clock(difference);
    write("world", common);
}

void World::steer() {
    stopped = now();
    steered = true;
}

double World::nextDue() const {
    double next = 0;
    for (auto& [id, player] : players)
        if (double due = dueOf(player); due > 0 && (next == 0 || due < next)) next = due;
    return next;
}

void World::settle() {
    // The earliest first, so that what one player's event changes is there for the next.
    for (double until = now();;) {
        Player* first = nullptr;
        double earliest = until;
        for (auto& [id, player] : players)
            if (double due = dueOf(player); due > 0 && due <= earliest) earliest = due, first = &player;
        if (!first) return;
        produce(*first, earliest);
        for (const Upkeep* upkeep : upkeeps())
            if (double due = upkeep->due(*first); due > 0 && due <= earliest) upkeep->settle(*this, *first);
        keep(*first);
    }
}

void World::pass(double seconds) {
    double end = now() + seconds;
    for (double due; (due = nextDue()) > 0 && due <= end;) {
        if (due > stopped) stopped = due;
        settle();
    }
    stopped = end;
}

// --- players

Player* World::player(int64_t userId) {
    auto found = players.find(userId);
    return found == players.end() ? nullptr : &found->second;
}

int64_t World::newBuildingId() {
    common.set_last_building_id(common.last_building_id() + 1);
    write("world", common);
    return common.last_building_id();
}

Player& World::create() {
    int64_t id = FIRST_USER;
    while (players.contains(id)) ++id;
    Player& player = players[id];
    player.mutable_game()->mutable_user_info()->set_id(id);
    beginner(player);
    complete(player);
    keep(player);
    return player;
}

// What follows from the rest of a player need not be written down.
void World::complete(Player& player) {
    auto& info = *player.mutable_game()->mutable_user_info();
    for (auto& building : *player.mutable_game()->mutable_buildings())
        if (!building.has_id()) building.set_id(newBuildingId());
    if (!info.has_power()) info.set_power(powerOf(player));
    if (!info.has_sync_time()) info.set_sync_time(int64_t(now()));
}

int64_t World::load(const std::string& textFile) {
    Player player;
    if (!google::protobuf::TextFormat::ParseFromString(content(textFile), &player) || !player.game().user_info().id()) {
        std::cerr << textFile << ": no player\n";
        return 0;
    }
    int64_t id = player.game().user_info().id();
    if (player.game().buildings().empty()) {    // has just come, and may differ from others in what the file says
        Player whole;
        whole.mutable_game()->mutable_user_info()->set_id(id);
        beginner(whole);
        whole.MergeFrom(player);
        player = whole;
    }
    complete(player);
    players[id] = player;
    keep(player);
    return id;
}

// --- files

std::string World::path(int64_t userId) const { return std::to_string(userId) + ".player"; }
void World::keep(const Player& player) { write(path(player.game().user_info().id()), player); }

void World::write(const std::string& file, const google::protobuf::MessageLite& message) const {
    std::string whole = folder + "/" + file, part = whole + ".new", bytes = message.SerializeAsString();
    int fd = ::open(part.c_str(), O_WRONLY | O_CREAT | O_TRUNC, 0600);
    bool written = fd >= 0 && ::write(fd, bytes.data(), bytes.size()) == ssize_t(bytes.size());
    if (fd >= 0) ::close(fd);
    if (!written || ::rename(part.c_str(), whole.c_str()) != 0) std::cerr << whole << ": cannot be written\n";
}

void World::push(int64_t userId, int notifyId, const google::protobuf::MessageLite& message) {
    if (deliver) deliver(userId, notifyId, message.SerializeAsString());
}

}  // namespace server
